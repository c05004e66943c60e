#pragma once
#include "ads/events/AdEventArgs.h"
#include "corvane/core/EnumNames.h"
#include "services/analytics/KeptEvent.h"

namespace Orvel::ToolKit::AdvertisementService {

/// The formats as analytics call them.
enum class AdFormatType { banner, inter, reward, rewardedInterstitial };
ENUM_NAMES(AdFormatType, banner, inter, reward, rewardedInterstitial)

/// What analytics are told about an ad. The classes below only make it.
struct AdAnalyticEvent : Analytics::KeptEvent {
    using KeptEvent::KeptEvent;
};
using IAdAnalyticEvent = AdAnalyticEvent;

struct AdClick : AdAnalyticEvent {
    AdClick(const AdEventArgs& args, AdFormatType format);
};
struct AdImpression : AdAnalyticEvent {
    AdImpression(const AdEventArgs& args, AdFormatType format, int impressionCounter);
};
struct AdImpressionRevenue : AdAnalyticEvent {
    AdImpressionRevenue(const RevenueAdEventArgs& args, AdFormatType format);
};
/// The network's answer to a request, good or bad.
struct AdMatchedRequest : AdAnalyticEvent {
    AdMatchedRequest(const AdLoadingEventArgs& args, AdFormatType format);
};
struct AdReward : AdAnalyticEvent {
    AdReward();
};
struct AdRewardedInterstitial : AdAnalyticEvent {
    AdRewardedInterstitial();
};

} // namespace Orvel::ToolKit::AdvertisementService
