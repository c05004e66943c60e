#pragma once

namespace Orvel::Template::Vizu {

/// Makes the classes of this library known to authored data.
void RegisterFrameworkTypes();

// Its parts: each folder lists its own classes.
void RegisterCampaignTypes();
void RegisterLayoutTypes();
void RegisterMonitorTypes();
void RegisterPopUpTypes();
void RegisterSelectTypes();
void RegisterSoundGroupsTypes();
void RegisterSurveyTypes();
void RegisterWaitingTypes();

} // namespace Orvel::Template::Vizu
