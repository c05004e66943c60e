/*
 * Builds the store-specific event names of cross-promotion and hands events to the analytics
 * service. The string functions wrap the key functions, and the test forms only add the test mark
 * to the ordinary key, so one function settles how all four are built. SendEvent can log an event
 * before it tracks it, but the log has no say in whether the event goes out.
 */
#include "cross_promo/service/CPAnalytics.h"

#include "services/analytics/AnalyticsService.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion::CPAnalytics {

using Analytics::Parameters;
using Corvane::Format;

AnalyticsKey CreateStoreSpecificAnalyticsKey(std::string_view action) {
    return ZtkAnalyticsKey(ServiceTopic, action, true);
}
AnalyticsKey CreateTestStoreSpecificAnalyticsKey(std::string_view action) {
    return CreateStoreSpecificAnalyticsKey(action).MarkAsTest();
}
std::string CreateStoreSpecificKey(std::string_view action) {
    return CreateStoreSpecificAnalyticsKey(action).ToString();
}
std::string CreateTestStoreSpecificKey(std::string_view action) {
    return CreateTestStoreSpecificAnalyticsKey(action).ToString();
}

static void LogEvent(const std::string& name, const Parameters& parameters) {
    ILog& log = LogFactory::Create({"Orvel::ToolKit::CrossPromotion::CPAnalytics"});
    if (name.empty()) return log.Error("can't send anything, because event name is empty.");
    if (parameters.Size() == 0)
        return log.Error("can't send anything, because there are no parameters to work with. Event name: {0}", name);

    std::string text = Format("custom event = '{0}', {1} parameter(s): ", name, parameters.Size());
    for (const auto& [key, value] : parameters)
        text += Format("\n     * parameter = '{0}', value = '{1}'", key, value.ToText());
    log.Info(text);
}

void SendEvent(const std::string& eventName, const Parameters& parameters, bool canLog) {
    if (canLog) LogEvent(eventName, parameters);
    // The same two conditions as in LogEvent, tested again because LogEvent reports no result and
    // runs only with canLog.
    if (!eventName.empty() && parameters.Size() > 0) Analytics::AnalyticsService::TrackEvent(eventName, parameters);
}

} // namespace Orvel::ToolKit::CrossPromotion::CPAnalytics
