#pragma once
#include "ads/records/AdEnums.h"

namespace Orvel::ToolKit::AdvertisementService {

/// One of the network's predefined sizes. It is a plain value; the class below only makes it, so it may be copied out.
struct BannerSize {
    BannerSize(BannerAdSize adSize, AdSizeType size = AdSizeType::Adaptive) : BannerType(adSize), Size(size) {}

    BannerAdSize BannerType;
    AdSizeType Size;

    bool isAdaptiveBannerSize = false; // only then the next two count
    int Width = 0, Height = 0;
};

/// A banner of a given width, to which the network finds the height.
struct AdaptiveBannerSize : BannerSize {
    static constexpr int FullWidth = -1;

    AdaptiveBannerSize() : AdaptiveBannerSize(FullWidth, 0) {}
    AdaptiveBannerSize(int width, int height, AdSizeType adSize = AdSizeType::Adaptive)
        : BannerSize(BannerAdSize::Adaptive, adSize) {
        isAdaptiveBannerSize = true;
        Width = width;
        Height = height;
    }
};

} // namespace Orvel::ToolKit::AdvertisementService
