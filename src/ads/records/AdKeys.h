/*
 * Names under which the ad settings are found in the remote configuration and the local
 * preferences, and a key type for ad analytics that shares their topic.
 */
#pragma once
#include "services/keys/AnalyticsKey.h"

namespace Orvel::ToolKit::AdvertisementService {

namespace AdKeys {

inline constexpr std::string_view AnalyticsTopic = "ad";
inline AnalyticsKey CreateAnalyticsKey(std::string_view action) { return ZtkAnalyticsKey(AnalyticsTopic, action); }

// In the remote configuration.
inline const AnalyticsKey RemoteAdMainSettings = CreateAnalyticsKey("mainSettings");
inline const AnalyticsKey RemoteAdRestrictions = CreateAnalyticsKey("restrictions");
inline const AnalyticsKey RemoteAdOptionalSettings = CreateAnalyticsKey("optionalSettings");
// Unlike the keys above, this one belongs to the application's topic "an", not to "ad".
inline const AnalyticsKey InternetConnectionEventConfig = AppAnalyticsKey("an", "internetConnection");

// In the local preferences.
inline const std::string CountOfStartGame = "ad_CountOfStartGame";
// Values are stored under these names, so a renamed one no longer finds what earlier launches
// saved.
inline const std::string BannerHeightInPixels = "ad_bannerHeightInPixels";
inline const std::string BannerWidthInPixels = "ad_bannerWidthInPixels";

} // namespace AdKeys

struct AdvertisementAnalyticsKey : ZtkAnalyticsKey {
    explicit AdvertisementAnalyticsKey(std::string_view action) : ZtkAnalyticsKey(AdKeys::AnalyticsTopic, action) {}
};

} // namespace Orvel::ToolKit::AdvertisementService
