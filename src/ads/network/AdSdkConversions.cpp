/*
 * Translates between the toolkit's terms and those of the network: banner positions and sizes on
 * the way out, error messages on the way back.
 */
#include "ads/network/AdSdkConversions.h"

#include "corvane/core/Trim.h"
#include "framework/extensions/StringExtensions.h"

namespace Orvel::ToolKit::AdvertisementService {

using namespace Corvane;

Sdk::AdPosition ToAdSdkAdPosition(BannerPosition self) {
    if (self < BannerPosition::Top || self > BannerPosition::Center)
        throw OutOfRange("self: the network has no banner position " + EnumText(self));
    // The number is kept as it is, so both enums must list the positions from Top to Center in the
    // same order.
    return Sdk::AdPosition(self);
}

Sdk::AdSize ToAdSdkAdSize(const BannerSize& self) {
    using Kind = Sdk::AdSize::Kind;
    // The adaptive flag wins: BannerType isn't looked at then, and only here does the width count.
    if (self.isAdaptiveBannerSize) return {Kind::AnchoredAdaptive, self.Width};
    switch (self.BannerType) {
    case BannerAdSize::Banner: return {Kind::Banner};
    case BannerAdSize::MediumRectangle: return {Kind::MediumRectangle};
    case BannerAdSize::IABBanner: return {Kind::IABBanner};
    case BannerAdSize::Leaderboard: return {Kind::Leaderboard};
    case BannerAdSize::SmartBanner: return {Kind::SmartBanner};
    default: throw OutOfRange("self: the network has no banner size " + EnumText(self.BannerType));
    }
}

std::string ToAnalyticsString(const Sdk::AdError& error) {
    constexpr std::size_t longest = 100;
    std::string line = Template::Vizu::Truncate(error.message, longest);
    // Breaks become spaces before the trim, so "\nNo fill\n" ends as "No fill".
    std::ranges::replace(line, '\n', ' ');
    std::ranges::replace(line, '\t', ' ');
    return std::string(Trim(line));
}

} // namespace Orvel::ToolKit::AdvertisementService
