#pragma once
#include "corvane/core/Arguments.h"
#include "services/analytics/AnalyticsClient.h"
#include "services/analytics/cloud/CloudAnalyticsSettings.h"
#include "services/analytics/cloud/ICloudAnalyticsConfigurator.h"

namespace Orvel::ToolKit::Analytics {

/// Sends events to the cloud, once that has started and knows the user's properties. If it never starts, they stay in
/// the stash.
class CloudAnalyticsClient final : public AnalyticsClient {
public:
    CloudAnalyticsClient(Corvane::Maybe<Corvane::Named<"analytics_filter_cloud", IAnalyticsFilter>> filter,
                         Corvane::Named<"cloud", IServiceStateChangeToken<Cloud::CloudState>> stateChangeToken,
                         Corvane::Every<ICloudAnalyticsConfigurator> configurators, CloudAnalyticsSettings& settings,
                         Cloud::ICloud& cloud)
        : AnalyticsClient(this, Logging::On, filter.Get()),
          stateChangeToken(*stateChangeToken),
          configurators(std::move(configurators)),
          analyticsSettings(settings),
          cloud(cloud) {}

    /// Ends when it is initialized, which may be never.
    Corvane::Task<> Initialize() override;

private:
    Corvane::Task<> InitializeCloudAnalytics(Cloud::CloudState state);
    void SendEvent(const AnalyticsKey& key, const Parameters& parameters) override;

    IServiceStateChangeToken<Cloud::CloudState>& stateChangeToken;
    const Corvane::Every<ICloudAnalyticsConfigurator> configurators;
    const CloudAnalyticsSettings& analyticsSettings;
    Cloud::ICloud& cloud;
};

/// The cloud takes no null and no empty name: they become "null" and "value".
std::vector<Cloud::Parameter> ToCloudFormat(const Parameters& parameters);

} // namespace Orvel::ToolKit::Analytics
