#pragma once
#include "menus/parental_gate/ParentalGateEvents.h"

/// What is reported of each gate.
namespace Orvel::ToolKit::StandardMenus::ParentalGateAnalytics {

/// Who has asked, and the challenge and design that are shown.
void SendOpenEvent(const ParentalGateEventArgs& gate);
/// The attempts and the ending; and the age, if a year of birth has passed.
void SendCloseEvent(const ParentalGateEventArgs& gate);

} // namespace Orvel::ToolKit::StandardMenus::ParentalGateAnalytics
