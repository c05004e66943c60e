/*
 * Forwards static calls to the one configuration that Initialize has put into the Published
 * record. Each getter takes its target from Receiver, which gives null when no configuration is
 * stored or its life has ended; the caller's own default then comes back. IsInitialized reads the
 * record directly, so asking it early costs no error line.
 */
#include "services/remote_config/RemoteConfig.h"

#include "corvane/core/PerWorld.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::Configuration {

using namespace Corvane;

namespace {

struct Published {
    IRemoteConfiguration* remoteConfig = nullptr;
    OwnerLife life;
    Event<> initialized;
    Event<Source> clientInitialized;

    // The pointer isn't cleared when the configuration ends, so read it only through here: after
    // that end this gives null, not a dangling pointer.
    IRemoteConfiguration* Get() const { return life.GoesOn() ? remoteConfig : nullptr; }
};

/// Whom to ask; or null, an error line, and no source.
const IRemoteConfiguration* Receiver(Source* source = nullptr) {
    if (const IRemoteConfiguration* configuration = PerWorld<Published>().Get()) return configuration;
    LogFactory::CreateFor<RemoteConfig>(LogTag).Error("RemoteConfig has no configuration to ask, the default is used");
    // The getters return early in this case, so the caller's variable must be set here or it would
    // keep an old source.
    if (source) *source = Source::NoSource;
    return nullptr;
}

} // namespace

void RemoteConfig::Initialize(IRemoteConfiguration& remoteConfiguration) {
    Published& published = PerWorld<Published>();
    // Both fields are replaced before the subscription below. If the configuration is already
    // initialized, the action runs at once, and its listeners may already ask RemoteConfig for
    // values.
    published.life = LifeOf(&remoteConfiguration);
    published.remoteConfig = &remoteConfiguration;
    remoteConfiguration.Initialized(&published, [] { Initialized()(); });
}

bool RemoteConfig::IsInitialized() {
    const IRemoteConfiguration* configuration = PerWorld<Published>().Get();
    return configuration && configuration->IsInitialized();
}

Event<>& RemoteConfig::Initialized() { return PerWorld<Published>().initialized; }
Event<Source>& RemoteConfig::ClientInitialized() { return PerWorld<Published>().clientInitialized; }

bool RemoteConfig::IsClientAvailableBy(Source clientSource) {
    const auto* configuration = Receiver();
    return configuration && configuration->IsClientAvailableBy(clientSource);
}
std::vector<std::string> RemoteConfig::GetKeys(Source source) {
    const auto* configuration = Receiver();
    return configuration ? configuration->GetKeys(source) : std::vector<std::string>();
}
bool RemoteConfig::GetBool(const AnalyticsKey& key, bool otherwise, Source target, Source* source) {
    const auto* configuration = Receiver(source);
    return configuration ? configuration->GetBool(key, otherwise, target, source) : otherwise;
}
int RemoteConfig::GetInteger(const AnalyticsKey& key, int otherwise, Source target, Source* source) {
    const auto* configuration = Receiver(source);
    return configuration ? configuration->GetInteger(key, otherwise, target, source) : otherwise;
}
float RemoteConfig::GetFloat(const AnalyticsKey& key, float otherwise, Source target, Source* source) {
    const auto* configuration = Receiver(source);
    return configuration ? configuration->GetFloat(key, otherwise, target, source) : otherwise;
}
std::string RemoteConfig::GetString(const AnalyticsKey& key, std::string otherwise, Source target, Source* source) {
    const auto* configuration = Receiver(source);
    return configuration ? configuration->GetString(key, otherwise, target, source) : otherwise;
}

} // namespace Orvel::ToolKit::Configuration
