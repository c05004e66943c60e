#pragma once
#include "corvane/core/EnumNames.h"

namespace Orvel::ToolKit::CrossPromotion {

/// For whom a list of apps is meant.
enum class UserType { NotPaying = 0, PayingInThisApp = 1 };
ENUM_NAMES(UserType, NotPaying, PayingInThisApp)

} // namespace Orvel::ToolKit::CrossPromotion
