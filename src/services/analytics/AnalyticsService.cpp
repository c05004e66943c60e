/*
 * Gives code without injection a way to the hub, through one pointer per world.
 * AnalyticsServiceApi sets that pointer when built, and forwards its own events straight to the
 * hub it was given. The free functions read the pointer for each event, so a new hub counts from
 * the next one on.
 */
#include "services/analytics/AnalyticsService.h"

#include "corvane/core/PerWorld.h"
#include "services/analytics/AnalyticsDistributionHub.h"
#include "services/logging/LogFactory.h"

#include <mutex>

namespace Orvel::ToolKit::Analytics {

namespace {

struct Facade {
    std::atomic<IAnalyticsDistributionHub*> api = nullptr;
};

// The mutex covers only the lookup in PerWorld. Callers use the reference after its release, which
// is why the pointer is atomic.
std::atomic<IAnalyticsDistributionHub*>& Api() {
    static std::mutex lock;
    std::lock_guard hold(lock);
    return Corvane::PerWorld<Facade>().api;
}

void Track(const auto&... event) {
    // Read once, so that the test and the call see the same hub even if SetInstance runs between
    // them.
    if (IAnalyticsDistributionHub* api = Api()) return api->TrackEventInClients(event...);
    LogFactory::Create({"Orvel::ToolKit::Analytics::AnalyticsService"})
        .Error("AnalyticsService TrackEvent fail.\r\nBefore using analytics service initialize it\r\n"
               "More details see at README.md");
}

} // namespace

AnalyticsServiceApi::AnalyticsServiceApi(IAnalyticsDistributionHub& analyticsDistributionHub)
    : analyticsDistributionHub(analyticsDistributionHub) {
    AnalyticsService::SetInstance(&analyticsDistributionHub);
}

AnalyticsServiceApi::~AnalyticsServiceApi() {
    // If a second service has meanwhile set hub B, the end of the first, with hub A, leaves B in
    // place.
    if (Api() == &analyticsDistributionHub) AnalyticsService::SetInstance(nullptr);
}

void AnalyticsServiceApi::TrackEvent(const IAnalyticsEvent& event) {
    analyticsDistributionHub.TrackEventInClients(event);
}
void AnalyticsServiceApi::TrackEvent(const AnalyticsKey& event, const Parameters& parameters) {
    analyticsDistributionHub.TrackEventInClients(event, parameters);
}

void AnalyticsService::TrackEvent(const IAnalyticsEvent& event) { Track(event); }
void AnalyticsService::TrackEvent(const EventName& event, const Parameters& parameters) { Track(event, parameters); }
void AnalyticsService::TrackEvent(const EventName& event, const std::string& keyName, const Value& value) {
    TrackEvent(event, {{keyName, value.AsText()}});
}
void AnalyticsService::SetInstance(IAnalyticsDistributionHub* api) { Api() = api; }

} // namespace Orvel::ToolKit::Analytics
