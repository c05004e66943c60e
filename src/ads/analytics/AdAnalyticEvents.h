#pragma once
#include "ads/events/AdEventArgs.h"
#include "corvane/core/EnumNames.h"
#include "services/analytics/IAnalyticsEvent.h"

namespace Orvel::ToolKit::AdvertisementService {

/// The formats as analytics call them.
enum class AdFormatType { banner, inter, reward, rewardedInterstitial };
ENUM_NAMES(AdFormatType, banner, inter, reward, rewardedInterstitial)

/// What analytics are told about an ad. The classes below only make it.
class AdAnalyticEvent : public Analytics::IAnalyticsEvent {
public:
    AnalyticsKey Key() const override { return key; }
    Analytics::Parameters ToDictionary() const override { return parameters; }

protected:
    AdAnalyticEvent(AnalyticsKey key, Analytics::Parameters parameters)
        : key(std::move(key)),
          parameters(std::move(parameters)) {}

private:
    AnalyticsKey key;
    Analytics::Parameters parameters;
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
