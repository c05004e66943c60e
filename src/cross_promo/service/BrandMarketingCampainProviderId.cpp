/*
 * Turns the name of a brand into the campaign provider id held in that brand's iOS configuration.
 */
#include "cross_promo/service/BrandMarketingCampainProviderId.h"

#include "services/app_config/Brands.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace App;

std::string BrandMarketingCampainProviderId::CampainProviderIdByBrand(std::string_view brand) const {
    // Text that parses to no brand becomes ORVEL and takes the default branch, as does any brand
    // without a case here.
    switch (Corvane::ParseEnum<ZomaAppBrand>(brand).value_or(ZomaAppBrand::ORVEL)) {
    case ZomaAppBrand::LUMORA: return ConfigIosLumora().marketingCampaignProviderId;
    case ZomaAppBrand::QUISTARO: return ConfigIosQuistaro().marketingCampaignProviderId;
    case ZomaAppBrand::DRUMLO: return ConfigIosDrumlo().marketingCampaignProviderId;
    default: return ConfigIosOrvel().marketingCampaignProviderId;
    }
}

} // namespace Orvel::ToolKit::CrossPromotion
