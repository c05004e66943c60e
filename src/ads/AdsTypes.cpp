#include "ads/AdsTypes.h"

#include "ads/artboard/BannerArtboard.h"
#include "ads/records/AdRemotes.h"
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"

namespace Orvel::ToolKit {

void RegisterAdsTypes() {
    using namespace Ads;
    Corvane::Register<MainSettings, AdRestrictions, AdOptionalSettings, InternetConnectionEventConfig>();
    Corvane::Register<Template::Vizu::BannerArtboard>();
}

} // namespace Orvel::ToolKit
