#pragma once
#include "corvane/core/EnumNames.h"

namespace Orvel::ToolKit {

/// What the application runs on. Windows and macOS are one value, and `corvaneeditor` is all that has none of its own.
enum class ZomaAppPlatform { corvaneeditor = 0, ios = 8, android = 11, wsa = 18, tvos = 31, windows = 40, osx = 40 };
ENUM_NAMES(ZomaAppPlatform, corvaneeditor, ios, android, wsa, tvos, windows, osx)

} // namespace Orvel::ToolKit
