/*
 * Registers the asset classes of the app configuration, and AdaptiveUIContainer with them, in a
 * single call. Plain services such as UriUtilities are not in the list; AppConfigInject binds
 * those in the container.
 */
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "services/ServicesTypes.h"
#include "services/app_config/AppSceneManager.h"
#include "services/app_config/AppSettings.h"
#include "services/app_config/BrandData.h"
#include "services/app_config/FadingParams.h"
#include "services/app_config/PrjSettings.h"
#include "services/app_config/ZomaAppAndroidKeyData.h"
#include "services/app_state/AdaptiveUIContainer.h"

namespace Orvel::ToolKit {

void RegisterAppTypes() {
    using namespace App;
    Corvane::Register<AdaptiveUIContainer, AppSettings, BackScreenParams, BrandConfigAsset, BrandConfigIosAsset,
                      FadingParams, PrjSettings, SceneSettings, ZomaAppAndroidKeyData>();
}

} // namespace Orvel::ToolKit
