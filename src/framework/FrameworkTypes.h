#pragma once

namespace Orvel::Template::Vizu {

/// Makes the classes of this library known to authored data.
void RegisterFrameworkTypes();

// Its parts.
void RegisterCampaignTypes();
void RegisterMonitorTypes();
void RegisterWaitingTypes();

} // namespace Orvel::Template::Vizu
