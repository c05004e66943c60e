#pragma once
#include "corvane/core/EnumNames.h"

namespace Orvel::ToolKit::StandardMenus {

/// Who asks for the gate. Its name chooses the challenge, and is what gets reported.
enum class ParentalGateSource { Default, Cross, Purchase, RateUs, Site, Support, Confirm, Ads };
ENUM_NAMES(ParentalGateSource, Default, Cross, Purchase, RateUs, Site, Support, Confirm, Ads)

/// The challenge.
enum class ParentalGateLogic {
    None,
    Sum,     // pick the result of a small sum
    Numbers, // type two digits that are shown as words
    Age,     // type a year of birth
    Swipe,   // trace a shape
};
ENUM_NAMES(ParentalGateLogic, None, Sum, Numbers, Age, Swipe)

enum class ParentalGateCloseAction {
    None,   // it hasn't ended yet
    Auto,   // too many wrong answers
    Manual, // somebody closed it
    Success,
};
ENUM_NAMES(ParentalGateCloseAction, None, Auto, Manual, Success)

} // namespace Orvel::ToolKit::StandardMenus
