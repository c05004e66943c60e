/*
 * Waits for the cloud's state, sets the cloud up, and from then on passes events to it in the form
 * it takes. Initialize only subscribes and waits; the work is done in InitializeCloudAnalytics,
 * whose SetInitialized ends that wait.
 */
#include "services/analytics/cloud/CloudAnalyticsClient.h"

namespace Orvel::ToolKit::Analytics {

using namespace Corvane;

Task<> CloudAnalyticsClient::Initialize() {
    stateChangeToken.Subscribe(
        this, [this](const std::string&, const Cloud::CloudState& state) { InitializeCloudAnalytics(state).Forget(); });
    if (!IsInitialized()) co_await WaitUntil([this] { return IsInitialized(); });
}

// The state is taken by value, so the coroutine owns its copy and doesn't depend on the callback's
// reference.
Task<> CloudAnalyticsClient::InitializeCloudAnalytics(Cloud::CloudState state) {
    if (state.DependencyStatus != Cloud::DependencyStatus::Available) {
        log.Error("Could not resolve all Cloud dependencies: {0}", state.DependencyStatus);
        // Without SetInitialized here, Initialize goes on waiting.
        co_return;
    }
    cloud.EnableAnalytics();
    cloud.SetSessionTimeout(analyticsSettings.SessionTimeoutDuration);
    log.Debug("Configuration of additional user properties");
    // They run one after another, each awaited before the next; an exception from one leaves the
    // loop and skips SetInitialized.
    for (ICloudAnalyticsConfigurator* configurator : configurators)
        co_await configurator->InitializeCloudAnalytics(stateChangeToken.ServiceState());
    log.Debug("Configuration of additional user properties is complete");
    SetInitialized();
}

void CloudAnalyticsClient::SendEvent(const AnalyticsKey& key, const Parameters& parameters) {
    cloud.LogEvent(key.ToAnalyticsString(), ToCloudFormat(parameters));
    AnalyticsClient::SendEvent(key, parameters);
}

std::vector<Cloud::Parameter> ToCloudFormat(const Parameters& parameters) {
    std::vector<Cloud::Parameter> list = ToList(parameters);
    // Only the copy in the list is changed: an empty name with a null becomes "value" with the
    // text "null".
    for (auto& [name, value] : list) {
        if (name.empty()) name = "value";
        if (std::holds_alternative<std::monostate>(value)) value = "null";
    }
    return list;
}

} // namespace Orvel::ToolKit::Analytics
