/*
 * Gathers the registration of classes into a single call, which StartGame makes before it asks for
 * its first asset. The modules of the toolkit and the framework come first, then the game's own
 * folders, each of which lists its classes in a function of its own.
 */
#include "game/GameTypes.h"

#include "ads/AdsTypes.h"
#include "cross_promo/CrossPromoTypes.h"
#include "foundation/FoundationTypes.h"
#include "framework/FrameworkTypes.h"
#include "media/MediaTypes.h"
#include "menus/MenusTypes.h"
#include "scenario/ScenarioTypes.h"
#include "services/ServicesTypes.h"
#include "storage/StorageTypes.h"

namespace Orvel::Yumbalo {

void RegisterGameTypes() {
    ToolKit::RegisterFoundationTypes();
    ToolKit::RegisterServicesTypes();
    ToolKit::RegisterStorageTypes();
    ToolKit::RegisterMediaTypes();
    ToolKit::RegisterScenarioTypes();
    ToolKit::RegisterMenusTypes();
    Template::Vizu::RegisterFrameworkTypes();
    ToolKit::RegisterAdsTypes();
    ToolKit::RegisterCrossPromoTypes();
    // From here on the functions are those declared in GameTypes.h. A new folder needs both a
    // declaration there and a call here.
    RegisterAdsGlueTypes();
    RegisterAnalyticsTypes();
    RegisterAppFlowTypes();
    RegisterChefTableTypes();
    RegisterConveyorTypes();
    RegisterCrossPromoGlueTypes();
    RegisterCustomerTypes();
    RegisterGameUITypes();
    RegisterHapticsTypes();
    RegisterInstallerTypes();
    RegisterLevelTypes();
    RegisterMeetingTypes();
    RegisterPrivacyTypes();
    RegisterRewardCharacterTypes();
    RegisterSettingsTypes();
    RegisterTutorialTypes();
    RegisterViewTypes();
}

} // namespace Orvel::Yumbalo
