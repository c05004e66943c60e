/*
 * Merges several providers into one source of values. Load starts them, and each report through
 * Updated leads to CheckInitialization while the first initialization or a change of session is
 * pending. Once that has found a decision, SetInitialized picks the providers in use into
 * workingClients, which the lookups walk in binding order. Between two such picks the list stays
 * the same.
 */
#include "services/remote_config/RemoteConfiguration.h"

#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::Configuration {

using namespace Corvane;

static ILog& Logger() { return LogFactory::CreateFor<RemoteConfiguration>(LogTag); }

RemoteConfiguration::RemoteConfiguration(Every<IRemoteConfigProvider> remoteConfigsProviders,
                                         PreferencesRemoteConfigStateChangeToken& stateChangeToken,
                                         Ref<IUserSessionEvents> userSessionEvents)
    : allClients(std::move(remoteConfigsProviders)),
      stateChangeToken(stateChangeToken) {
    // Subscribed here and not in Load, so a change of session before the load counts too; the
    // first initialization then raises SourceFetched as well.
    userSessionEvents->OnUpdateSession.Add(this, &RemoteConfiguration::OnUpdateSession);
}

Task<> RemoteConfiguration::Load() {
    // A provider may answer at once and wake another, so first listen to all.
    for (IRemoteConfigProvider* provider : allClients)
        provider->Updated.Add(this, &RemoteConfiguration::OnProviderUpdated);
    for (IRemoteConfigProvider* provider : allClients) provider->Initialize().Forget();
    // This task follows the token, which SetInitialized sets, and not the tasks started above. A
    // slow provider therefore doesn't hold up the load once one bound before it is ready.
    return stateChangeToken.InitializationTask();
}

void RemoteConfiguration::OnProviderUpdated(IRemoteConfigProvider& provider) {
    ++configurationVersion;
    Logger().Debug("Finish initializing of {0} provider of state {1}", provider.Name(), provider.GetProviderState());
    if (!isInitialized || isFetchWaiting) CheckInitialization();
}

// Walks the providers in binding order until one decides. With the states Undefine, Initialized it
// waits, although the second is ready; when the first turns Broken, the second decides. With
// Broken, Undefine it waits as well.
void RemoteConfiguration::CheckInitialization() {
    for (const IRemoteConfigProvider* provider : allClients) {
        if (provider->GetProviderState() == ProviderState::Broken) continue;
        if (provider->GetProviderState() == ProviderState::Undefine) return;
        Logger().Debug("Finish initializing RemoteConfig by provider {0} thread {1}", provider->Name(), "main");
        return SetInitialized();
    }
    Logger().Warning("Finish initializing of at least one of registered IRemoteConfig clients");
    // All are broken, which still ends the initialization: workingClients becomes empty, and the
    // getters with a default return it.
    SetInitialized();
}

void RemoteConfiguration::SetInitialized() {
    // Cleared before any listener runs, so a change of session that comes during the events below
    // stays noted for the next report.
    const bool wasFetchWaiting = std::exchange(isFetchWaiting, false);
    workingClients.clear();
    bool hasRemote = false;
    for (const IRemoteConfigProvider* provider : allClients) {
        if (!provider->IsInitialized()) continue;
        // The exchange runs only for a ready Remote provider: the first finds false and is kept,
        // later ones find true and are skipped. Of Remote, Remote, DefaultSettingsRepository, all
        // ready, the first and the third are used.
        if (provider->GetProviderType() == ProviderType::Remote && std::exchange(hasRemote, true)) continue;
        workingClients.push_back(provider);
    }
    Logger().Debug("Remote services initialize finished");
    // The list and this flag are complete before the events, since listeners may read values at
    // once.
    isInitialized = true;
    if (wasFetchWaiting) SourceFetched(); // it resets the options, so not after somebody has read them
    stateChangeToken.SetState(true);
    ProgressChanged(*this, 1);
}

const IRemoteConfigProvider* RemoteConfiguration::ProviderOf(const AnalyticsKey& key, Source targetSource) const {
    for (const IRemoteConfigProvider* provider : workingClients) {
        if (targetSource != Source::NoSource && provider->GetSource() != targetSource) continue;
        // The list dates from the last pick, so the state is asked again: a provider that is no
        // longer Initialized is passed over, and the next one may answer.
        if (provider->IsInitialized() && provider->HasValue(key)) return provider;
    }
    return nullptr;
}

// Compares bits, while ProviderOf and GetKeys want the exact source. For 6, a CorvaneConfig
// provider matches here, as 2 & 6 is 2. NoSource is 0, matches nothing and gives false.
bool RemoteConfiguration::IsClientAvailableBy(Source clientSource) const {
    for (const IRemoteConfigProvider* provider : workingClients)
        if (int(provider->GetSource()) & int(clientSource)) return provider->IsInitialized();
    return false;
}

std::vector<std::string> RemoteConfiguration::GetKeys(Source source) const {
    for (const IRemoteConfigProvider* provider : workingClients)
        if (provider->GetSource() == source) return provider->GetKeys();
    Logger().Error("Service configuration incomplete, no configuration providers added: "
                   "check whether the installer binds one for {0}",
                   source);
    return {};
}

template<class T>
T RemoteConfiguration::Value(const AnalyticsKey& key, T defaultValue, Source targetSource, Source* source) const {
    const IRemoteConfigProvider* provider = ProviderOf(key, targetSource);
    if (source) *source = provider ? provider->GetSource() : Source::NoSource;
    // Only a record can come back empty, and T is bool, int, float or std::string here, so there
    // is a value to take.
    if (provider) return *provider->GetValue<T>(key);
    Logger().Debug("Source: Default, key: '{0}', value: '{1}', default: '{1}'", key.ToString(), defaultValue);
    return defaultValue;
}

bool RemoteConfiguration::GetBool(const AnalyticsKey& key, bool otherwise, Source target, Source* source) const {
    return Value(key, otherwise, target, source);
}
int RemoteConfiguration::GetInteger(const AnalyticsKey& key, int otherwise, Source target, Source* source) const {
    return Value(key, otherwise, target, source);
}
float RemoteConfiguration::GetFloat(const AnalyticsKey& key, float otherwise, Source target, Source* source) const {
    return Value(key, otherwise, target, source);
}
std::string RemoteConfiguration::GetString(const AnalyticsKey& key, std::string otherwise, Source target,
                                           Source* source) const {
    return Value(key, std::move(otherwise), target, source);
}

} // namespace Orvel::ToolKit::Configuration
