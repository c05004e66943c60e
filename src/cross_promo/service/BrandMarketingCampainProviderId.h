#pragma once
#include <string>
#include <string_view>

namespace Orvel::ToolKit::CrossPromotion {

/// By what a store's campaigns know each of the maker's brands.
struct BrandMarketingCampainProviderId {
    /// By the brand's name, such as "LUMORA"; for any other text that of the main brand.
    std::string CampainProviderIdByBrand(std::string_view brand) const;
};
using IBrandMarketingCampainProviderId = BrandMarketingCampainProviderId;

} // namespace Orvel::ToolKit::CrossPromotion
