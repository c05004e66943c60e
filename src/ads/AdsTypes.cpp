/*
 * Registers the ad library's settings, configuration and component classes with the engine in a
 * single call, so that data naming them can be resolved. It also labels layer 16 in the engine's
 * shared table of names.
 */
#include "ads/AdsTypes.h"

#include "ads/artboard/AdSdkProjectSettings.h"
#include "ads/artboard/BannerArtboard.h"
#include "ads/legacy/ObsoleteAdService.h"
#include "ads/records/AdRemotes.h"
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "corvane/scene/Layers.h"

namespace Orvel::ToolKit {

void RegisterAdsTypes() {
    using namespace Ads;
    Corvane::Layers::names[16] = "BannerArtboard"; // all that the camera of "BannerCanvas" shows
    Corvane::Register<MainSettings, AdRestrictions, AdOptionalSettings, InternetConnectionEventConfig>();
    Corvane::Register<Template::Vizu::AdSdkProjectSettings, Template::Vizu::BannerArtboard, ObsoleteAdService>();
}

} // namespace Orvel::ToolKit
