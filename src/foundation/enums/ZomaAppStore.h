#pragma once
#include "corvane/core/EnumNames.h"

namespace Orvel::ToolKit {

/// Where an application is published. The names are parts of asset names.
enum class ZomaAppStore { std = 1, apple = 2, google = 3, amazon = 5, appletv = 4, huawei = 6, windows = 7, osx = 8 };
ENUM_NAMES(ZomaAppStore, std, apple, google, amazon, appletv, huawei, windows, osx)

/// Where a link to a store was followed from.
enum class ZomaAppReferalsSource { Push = 0, Cross = 1, Other = 5 };
ENUM_NAMES(ZomaAppReferalsSource, Push, Cross, Other)

} // namespace Orvel::ToolKit
