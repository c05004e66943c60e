#pragma once

namespace Orvel::Yumbalo {

/// Makes the game's classes, and those of all that it stands on, known to authored data.
void RegisterGameTypes();

// Its parts: each folder lists its own classes.
void RegisterAdsGlueTypes();
void RegisterAnalyticsTypes();
void RegisterAppFlowTypes();
void RegisterChefTableTypes();
void RegisterConveyorTypes();
void RegisterCrossPromoGlueTypes();
void RegisterCustomerTypes();
void RegisterGameUITypes();
void RegisterHapticsTypes();
void RegisterInstallerTypes();
void RegisterLevelTypes();
void RegisterMeetingTypes();
void RegisterPrivacyTypes();
void RegisterRewardCharacterTypes();
void RegisterSettingsTypes();
void RegisterTutorialTypes();
void RegisterViewTypes();

} // namespace Orvel::Yumbalo
