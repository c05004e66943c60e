#include "ads/AdsTypes.h"

#include "ads/artboard/AdSdkProjectSettings.h"
#include "ads/artboard/BannerArtboard.h"
#include "ads/legacy/ObsoleteAdService.h"
#include "ads/records/AdRemotes.h"
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"

namespace Orvel::ToolKit {

void RegisterAdsTypes() {
    using namespace Ads;
    Corvane::Register<MainSettings, AdRestrictions, AdOptionalSettings, InternetConnectionEventConfig>();
    Corvane::Register<Template::Vizu::AdSdkProjectSettings, Template::Vizu::BannerArtboard, ObsoleteAdService>();
}

} // namespace Orvel::ToolKit
