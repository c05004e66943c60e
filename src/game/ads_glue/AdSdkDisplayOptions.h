#pragma once
#include "ads/records/IAdDisplayOptions.h"

namespace Orvel::Yumbalo {

/// The banner takes the full width at the lower edge. Anywhere else it would lie on the game: BannerArtboardService
/// always makes room below, without asking for the position.
struct AdSdkDisplayOptions final : Ads::IAdDisplayOptions {
    Ads::BannerSize BannerAdSize() const override { return Ads::AdaptiveBannerSize(); }
    Ads::BannerPosition BannerPosition() const override { return Ads::BannerPosition::Bottom; }
    Corvane::Color BannerBackgroundColor() const override { return {0, 0, 0, 1}; }
};

} // namespace Orvel::Yumbalo
