#pragma once
#include "corvane/core/EnumNames.h"

namespace Orvel::ToolKit::StandardMenus {

/// Why the rate menu doesn't come, if it doesn't.
enum class ShowResult {
    Success = 0,
    MaxShowCountReached = 1,
    RateAppMenuFailed = 2, // it may, but can't be shown
    NoConnection = 3,
    IsAlreadyRated = 4,
    StoreOpened = 5, // nothing answers this
    ShutdownRemotely = 6,
    DisturbingNewUser = 8, // too few games for the first time
    NotEnoughGames = 9,    // too few since the last time
};
ENUM_NAMES(ShowResult, Success, MaxShowCountReached, RateAppMenuFailed, NoConnection, IsAlreadyRated, StoreOpened,
           ShutdownRemotely, DisturbingNewUser, NotEnoughGames)

} // namespace Orvel::ToolKit::StandardMenus
