/*
 * Builds the analytics events for ads: each constructor maps what it is given to named parameters
 * and passes them, with a key, to the shared base. The derived types add no fields of their own.
 * The quoted names are part of what is reported, so renaming one changes the data and not just the
 * code.
 */
#include "ads/analytics/AdAnalyticEvents.h"

namespace Orvel::ToolKit::AdvertisementService {

// Measures up to the moment stamped in the record, not up to now, so a late report doesn't
// lengthen it. A request at 10.0 s and an event at 12.5 s give 2500.
static float MillisecondsSinceRequest(const AdEventArgs& args) {
    return float(args.RealtimeSinceStartup.SecondsSince(args.TimeFromRequest) * 1000);
}

// Takes its key from ZtkAnalyticsKey, while the other events here use AppAnalyticsKey; a shared
// helper would have to keep that difference.
AdClick::AdClick(const AdEventArgs& args, AdFormatType format)
    : AdAnalyticEvent(ZtkAnalyticsKey("ad", "click"), {{"format", format},
                                                       {"unit_id", args.AdId},
                                                       {"impression_id", args.UniqueId},
                                                       {"source", args.NetworkName}}) {}

AdImpression::AdImpression(const AdEventArgs& args, AdFormatType format, int impressionCounter)
    : AdAnalyticEvent(AppAnalyticsKey("ad", "impression"), {{"format", format},
                                                            {"unit_id", args.AdId},
                                                            {"number_impression", impressionCounter},
                                                            {"impression_id", args.UniqueId},
                                                            {"source", args.NetworkName},
                                                            {"time", MillisecondsSinceRequest(args)}}) {}

// The record holds the revenue as a double; narrowing it to float keeps about seven significant
// digits.
AdImpressionRevenue::AdImpressionRevenue(const RevenueAdEventArgs& args, AdFormatType format)
    : AdAnalyticEvent(AppAnalyticsKey("ad", "impression_rev"), {{"value", float(args.Revenue)},
                                                                {"unit_id", args.AdId},
                                                                {"precision", args.Precision},
                                                                {"impression_id", args.UniqueId},
                                                                {"source", args.NetworkName},
                                                                {"country_code", args.CountryCode},
                                                                {"currency", args.CurrencyCode},
                                                                {"format", format}}) {}

// Serves loads and failures alike: "answer" carries the record's message, so "success" or the
// reason tells them apart.
AdMatchedRequest::AdMatchedRequest(const AdLoadingEventArgs& args, AdFormatType format)
    : AdAnalyticEvent(AppAnalyticsKey("ad", "matchedRequest"), {{"format", format},
                                                                {"unit_id", args.AdId},
                                                                {"answer", args.Message},
                                                                {"number_request", args.NumberRequest},
                                                                {"source", args.NetworkName},
                                                                {"mediator", nullptr},
                                                                {"time", MillisecondsSinceRequest(args)}}) {}

AdReward::AdReward() : AdAnalyticEvent(AppAnalyticsKey("ad", "reward"), {{"received", true}}) {}

AdRewardedInterstitial::AdRewardedInterstitial()
    : AdAnalyticEvent(AppAnalyticsKey("ad", "rewardedInterstitial"), {{"received", true}}) {}

} // namespace Orvel::ToolKit::AdvertisementService
