#pragma once
#include "corvane/core/EnumNames.h"

#include <string_view>

namespace Orvel::ToolKit::AdvertisementService {

/// The tag of this area's log lines.
inline constexpr std::string_view LogTag = "I/Ads-ToolKit";

/// A format. The values are bits, but every operation takes exactly one.
enum class AdType { None = 0, Banner = 1, Interstitial = 2, Rewarded = 4, RewardedInterstitial = 8 };
ENUM_NAMES(AdType, None, Banner, Interstitial, Rewarded, RewardedInterstitial)

/// The family of a banner's size, as the service reports it.
enum class AdSizeType { Standard, SmartBanner, Adaptive };
ENUM_NAMES(AdSizeType, Standard, SmartBanner, Adaptive)

/// The size that the network is asked for.
enum class BannerAdSize { Banner, MediumRectangle, IABBanner, Leaderboard, SmartBanner, Fixed, Adaptive };
ENUM_NAMES(BannerAdSize, Banner, MediumRectangle, IABBanner, Leaderboard, SmartBanner, Fixed, Adaptive)

enum class BannerPosition { Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight, Center };
ENUM_NAMES(BannerPosition, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight, Center)

enum class NetworkStatus { Undefine, Created, InProgressInitialization, IsReady, Broken };
ENUM_NAMES(NetworkStatus, Undefine, Created, InProgressInitialization, IsReady, Broken)

/// What content is fit for the user; the network gets the name.
enum class DigitalContentLabel { G = 3, PG = 7, T = 12 };
ENUM_NAMES(DigitalContentLabel, G, PG, T)

/// How patient the rotation of banners is. The server writes the first as "auto".
enum class BannerLoaderMode { automatic, backup, manual };
inline std::span<const Corvane::EnumName> DescribeEnum(Corvane::EnumTag<BannerLoaderMode>) {
    static constexpr Corvane::EnumName names[] = {{"auto", 0}, {"backup", 1}, {"manual", 2}};
    return names;
}

/// Why somebody looks at the connection.
enum class RequestAction {
    start,
    bannerScreen,
    bannerRequest,
    interstitialRequest,
    rewardRequest,
    rewardedInterstitialRequest,
    timer
};
ENUM_NAMES(RequestAction, start, bannerScreen, bannerRequest, interstitialRequest, rewardRequest,
           rewardedInterstitialRequest, timer)

} // namespace Orvel::ToolKit::AdvertisementService

namespace Orvel {
/// Outside the area its full name would clash with the wrapper `Vizu::AdvertisementService`.
namespace Ads = ToolKit::AdvertisementService;
} // namespace Orvel
