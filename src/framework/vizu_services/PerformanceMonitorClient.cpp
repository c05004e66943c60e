/*
 * Passes analytics events, messages and moments on to the performance monitor, and starts that
 * monitor from a scene. The name in activeMoment is the state that the moment methods share: it is
 * set when a moment begins and cleared when it ends. A new moment therefore begins only after the
 * former one has ended.
 */
#include "framework/vizu_services/PerformanceMonitorClient.h"

#include "services/analytics/AnalyticsClient.h"
#include "services/logging/LogFactory.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;
using ToolKit::AnalyticsKey, ToolKit::Analytics::Parameters;

constexpr std::string_view ClientName = NameOf<PerformanceMonitorClient>();

void PerformanceMonitorClient::TrackEvent(const AnalyticsKey& key, const Parameters& parameters) {
    monitor.LogInfo(key.ToString(), parameters);
    ToolKit::LogFactory::CreateFor<PerformanceMonitorClient>().Debug(
        [&] { return ToolKit::Analytics::DescribeEvent(ClientName, key.ToString(), parameters); });
}

void PerformanceMonitorClient::StartMoment(const std::string& name) {
    // With "A" open, starting "B" writes the end of "A" and then the beginning of "B", while
    // starting "A" again writes nothing.
    if (activeMoment == name) return;
    EndActiveMoment();
    activeMoment = name;
    monitor.StartMoment(name);
}

void PerformanceMonitorClient::EndMoment(const std::string& name) {
    if (!activeMoment.empty() && activeMoment == name) return EndActiveMoment();
    Log(LogLevel::Warning, Format(R"([{0}] {1}: Failed to end moment "{2}" due to it is not an active moment.)",
                                  ClientName, "EndMoment", name));
}

void PerformanceMonitorClient::EndActiveMoment() {
    // The exchange clears the name before the monitor is called. The old text lives in a temporary
    // until that call returns, so the view that the monitor gets stays valid.
    if (!activeMoment.empty()) monitor.EndMoment(std::exchange(activeMoment, {}));
}

// Construct must have set the monitor by now, since it is used at once.
void PerformanceMonitorInitializer::Wake() {
    monitor->Start(EnableIntegrationTesting);
    monitor->LogBreadcrumb("PerformanceMonitorInitializer::Wake the monitor is started");
}

void PerformanceMonitorInitializer::Start() { monitor->LogBreadcrumb("PerformanceMonitorInitializer::Start"); }

void BindPerformanceMonitor(Container& container) {
    container.Bind<PerformanceMonitor>().NonLazy(); // so that no launch leaves the lines of the one before
    container.Bind<PerformanceMonitorClient>();
}

} // namespace Orvel::Template::Vizu
