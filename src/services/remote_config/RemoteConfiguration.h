#pragma once
#include "corvane/core/Arguments.h"
#include "foundation/services/IServiceLoader.h"
#include "foundation/services/IUserSessionEvents.h"
#include "services/remote_config/IRemoteConfiguration.h"

namespace Orvel::ToolKit::Configuration {

/// Whether the configuration is initialized: Named<"preferences_remote_state", IServiceStateChangeToken<bool>>.
class PreferencesRemoteConfigStateChangeToken final : public ServiceStateChangeToken<bool> {
public:
    void SetState(bool isInitialized) { SetServiceState(isInitialized); }

private:
    bool IsInitialized(const bool& state) const override { return state; }
};

/// Merges its providers in the order of their binding. The first one that isn't broken decides when it is initialized,
/// and those that are ready by then are used. One that is ready later counts only after the next change of session.
class RemoteConfiguration final : public IRemoteConfiguration, public IServiceLoader {
public:
    RemoteConfiguration(Corvane::Every<IRemoteConfigProvider> remoteConfigsProviders,
                        PreferencesRemoteConfigStateChangeToken& stateChangeToken,
                        Corvane::Ref<IUserSessionEvents> userSessionEvents);

    /// Starts all providers. It never ends when there are none.
    Corvane::Task<> Load() override;
    bool IsMandatory() const override { return true; }

    int ConfigurationVersion() const override { return configurationVersion; }
    bool IsInitialized() const override { return isInitialized; }
    bool IsClientAvailableBy(Source clientSource) const override;
    std::vector<std::string> GetKeys(Source source) const override;

private:
    bool GetBool(const AnalyticsKey&, bool, Source, Source*) const override;
    int GetInteger(const AnalyticsKey&, int, Source, Source*) const override;
    float GetFloat(const AnalyticsKey&, float, Source, Source*) const override;
    std::string GetString(const AnalyticsKey&, std::string, Source, Source*) const override;
    template<class T> T Value(const AnalyticsKey& key, T defaultValue, Source targetSource, Source* source) const;
    const IRemoteConfigProvider* ProviderOf(const AnalyticsKey& key, Source targetSource) const override;
    IServiceStateChangeToken<bool>& StateChangeToken() override { return stateChangeToken; }

    void OnUpdateSession(const ISessionInfo&) { isFetchWaiting = true; }
    void OnProviderUpdated(IRemoteConfigProvider& provider);
    void CheckInitialization();
    void SetInitialized();

    Corvane::Every<IRemoteConfigProvider> allClients;
    PreferencesRemoteConfigStateChangeToken& stateChangeToken;
    std::vector<const IRemoteConfigProvider*> workingClients;
    bool isInitialized = false, isFetchWaiting = false;
    int configurationVersion = 0;
};

} // namespace Orvel::ToolKit::Configuration
