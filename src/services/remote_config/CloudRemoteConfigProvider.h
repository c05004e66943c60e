#pragma once
#include "foundation/services/IUserSessionEvents.h"
#include "services/cloud/CloudState.h"
#include "services/reachability/INetworkService.h"
#include "services/remote_config/ConfigurationDiBuilder.h"
#include "services/remote_config/IRemoteConfigProvider.h"

namespace Orvel::ToolKit::Configuration {

struct ProviderConfigurations {
    std::chrono::seconds FetchTime = std::chrono::hours(12); // what was fetched needn't be fetched again for so long
    std::chrono::duration<double> ThrottledTimeout = std::chrono::seconds(4); // of game time

    std::string ToString() const;
};

/// The provider's state: Named<"cloud_remote_state", IServiceStateChangeToken<ProviderState>>.
class CloudRemoteConfigStateChangeToken final : public ProviderStateToken {};

/// The values of the maker's server. It is Initialized while the cloud has any, fresh or from an earlier launch; else
/// asking it for one throws. A value that isn't of the wanted type is an error line, and 0, false or no record.
class CloudRemoteConfigProvider final : public IRemoteConfigProvider {
public:
    CloudRemoteConfigProvider(CloudRemoteConfigStateChangeToken& changeToken,
                              Corvane::Named<"cloud", IServiceStateChangeToken<Cloud::CloudState>> cloudState,
                              ProviderConfigurations& providerConfigurations, Network::INetworkService& networkService,
                              Corvane::Ref<IUserSessionEvents> sessionEvents, Cloud::ICloud& cloud);

    /// Fetches, activates and raises Updated, whatever the cloud does. It waits for the fetch no longer than the
    /// ThrottledTimeout, and not at all without a network. Each new session does the same.
    Corvane::Task<> Initialize() override;

    Source GetSource() const override { return Source::CloudRemoteConfig; }
    std::string_view Name() const override { return "CloudRemoteConfigProvider"; }
    ProviderType GetProviderType() const override { return ProviderType::Remote; }
    ProviderState GetProviderState() const override { return changeToken.ServiceState(); }
    IServiceStateChangeToken<ProviderState>& StateChangeToken() override { return changeToken; }

    std::vector<std::string> GetKeys() const override;
    bool HasValue(const AnalyticsKey& key) const override;
    std::string GetString(const AnalyticsKey& key) const override;
    int GetInteger(const AnalyticsKey& key) const override;
    /// Commas stand between thousands, so 1,5 is 15.
    float GetFloat(const AnalyticsKey& key) const override;
    bool GetBool(const AnalyticsKey& key) const override;

private:
    /// One initialization. The fetch and the timeout race for it, and the winner takes it to its end.
    struct Run {
        Corvane::DateTime startTime = Corvane::DateTime::UtcNow();
        bool isClaimed = false;
        bool Claim() { return !std::exchange(isClaimed, true); }
    };

    Corvane::Task<> InitializeNextFrame();
    Corvane::Task<> InitializeCloudRemotes(std::shared_ptr<Run> run);
    Corvane::Task<> ThrottledDelay(std::shared_ptr<Run> run);
    Corvane::Task<> RequestInstallationToken(std::shared_ptr<Run> run);
    Corvane::Task<Corvane::TaskStatus> Fetch();
    void LogFetchTaskStatus(Corvane::TaskStatus status, const Run& run) const;
    Corvane::Task<> FetchComplete();
    Corvane::Task<> ActivateIfPossible();
    void EndInitialization();
    void TakeKeys();
    void SetState(ProviderState state);
    bool HasInternetConnection() const;

    void RefuseUnlessInitialized() const;
    void ReadText(const AnalyticsKey& key, const TextReader& reader) const override;
    template<class T> T Read(const AnalyticsKey& key, T (*convert)(std::string_view)) const;

    CloudRemoteConfigStateChangeToken& changeToken;
    IServiceStateChangeToken<Cloud::CloudState>& cloudStateChangeToken;
    const ProviderConfigurations providerConfigurations;
    Network::INetworkService& networkService;
    Cloud::ICloud& cloud;
    std::vector<std::string> keys; // as the last initialization found them
};

/// It needs the cloud, its session listener and the network service.
ConfigurationDiBuilder& BindCloudRemoteProvider(ConfigurationDiBuilder& builder,
                                                ProviderConfigurations providerConfigurations = {});

} // namespace Orvel::ToolKit::Configuration
