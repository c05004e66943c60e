#pragma once
#include "menus/IStandardMenu.h"
#include "menus/parental_gate/ParentalGateEnums.h"

namespace Orvel::ToolKit::StandardMenus {

/// What has become of one gate.
struct ParentalGateEventArgs {
    std::string Source{};
    ParentalGateLogic Logic = ParentalGateLogic::None;
    std::string Design{};
    ParentalGateCloseAction CloseAction = ParentalGateCloseAction::None;
    int NumberOfAttempts = 0;
    std::optional<int> Answer{}; // the age, when a year of birth has passed the gate

    /// A line for each member.
    std::string ToString() const;
};

/// Succeed for a gate that was passed, Closed for every other ending.
using ParentalGateEvents = MenuEvents<ParentalGateEventArgs>;

} // namespace Orvel::ToolKit::StandardMenus
