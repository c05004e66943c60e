#pragma once
#include "framework/startup/IStartupable.h"

namespace Orvel::Yumbalo {

/// What is bound under this runs at the game's launch.
class IProjectStartupable : public Template::Vizu::IStartupable {};

} // namespace Orvel::Yumbalo
