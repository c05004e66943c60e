#pragma once
#include "corvane/core/Container.h"
#include "corvane/core/Event.h"
#include "services/analytics/ids/IAnalyticsId.h"
#include "services/cloud/CloudState.h"

namespace Orvel::ToolKit::Analytics {

/// Learns what the cloud calls this installation, and keeps that in the local preferences, with their next save.
class CloudAnalyticsInstanceIdProvider final : public Corvane::IInitializable {
public:
    CloudAnalyticsInstanceIdProvider(Corvane::Named<"cloud", IServiceStateChangeToken<Cloud::CloudState>> token,
                                     Cloud::ICloud& cloud)
        : stateChangeToken(*token),
          cloud(cloud) {}

    /// The cloud is only asked if no id is stored, and only when its start has ended.
    void Initialize() override;
    /// Also when the cloud has failed to tell.
    bool Initialized() const { return initialized; }
    /// Empty while there is none.
    std::string AnalyticsId() const;

    Corvane::Event<const std::string&> OnInitialized;

private:
    Corvane::Task<> AskCloud();
    void Announce();

    IServiceStateChangeToken<Cloud::CloudState>& stateChangeToken;
    Cloud::ICloud& cloud;
    bool initialized = false;
};

/// That id among the others.
class CloudUserInfo final : public IAnalyticsId {
public:
    explicit CloudUserInfo(CloudAnalyticsInstanceIdProvider& provider)
        : OnInitialized(provider.OnInitialized),
          provider(provider) {}

    bool Initialized() override { return provider.Initialized(); }
    std::string AnalyticsId() override { return provider.AnalyticsId(); }

    Corvane::Event<const std::string&>& OnInitialized;

private:
    CloudAnalyticsInstanceIdProvider& provider;
};

} // namespace Orvel::ToolKit::Analytics
