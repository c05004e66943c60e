#pragma once
#include "services/analytics/IAnalyticsEvent.h"

/// The events of cross-promotion: their names, and the way to send them.
namespace Orvel::ToolKit::CrossPromotion::CPAnalytics {

inline constexpr char ServiceTopic[] = "cp";

// "ztk_cp_" and the action, for the store of this build; the test forms begin with "test_".
AnalyticsKey CreateStoreSpecificAnalyticsKey(std::string_view action);
AnalyticsKey CreateTestStoreSpecificAnalyticsKey(std::string_view action);
std::string CreateStoreSpecificKey(std::string_view action);
std::string CreateTestStoreSpecificKey(std::string_view action);

inline const std::string IconEvent = CreateStoreSpecificKey("icon");
inline const std::string BannerCustomEvent = CreateStoreSpecificKey("bannerCustom"); // one banner, from an icon
inline const std::string BannerScrollEvent = CreateStoreSpecificKey("bannerScroll"); // all of them, from an icon
inline const std::string BannerAdsEvent = CreateStoreSpecificKey("bannerAds");
inline const std::string BannerInappEvent = CreateStoreSpecificKey("bannerInapp");

/// Sends nothing without a name or without parameters. With `canLog` the event, or its refusal, is logged too.
void SendEvent(const std::string& eventName, const Analytics::Parameters& parameters, bool canLog = false);

} // namespace Orvel::ToolKit::CrossPromotion::CPAnalytics
