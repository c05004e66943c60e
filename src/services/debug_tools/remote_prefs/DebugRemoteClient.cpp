/*
 * Keeps the overrides as texts in one storage per world and converts them anew at each typed read.
 * Readiness comes from outside: ProviderConfigurator listens to the main provider's token and then
 * sets the debug token to Initialized, the token that the client's Initialize waits on. The client
 * in turn reports each change of that token as an update of itself.
 */
#include "services/debug_tools/remote_prefs/DebugRemoteClient.h"

#include "corvane/core/PerWorld.h"
#include "foundation/services/InjectExtensions.h"
#include "services/prefs/LocalStorage.h"

#include <cstdio>

namespace Orvel::ToolKit::DebugConsole {

using namespace Corvane;
using namespace Configuration;

namespace {

// A type of its own, by which PerWorld can tell this storage from others and make it without
// arguments.
struct Overrides : Prefs::LocalStorage {
    Overrides() : LocalStorage("remote_editor", true) {}
};
Prefs::LocalStorage& Storage() { return PerWorld<Overrides>(); }

/// A failure is printed on its way, so that the developer sees the slip even if a caller swallows it.
template<class Conversion> auto Convert(const std::string& text, Conversion convert) {
    try {
        return convert(text);
    } catch (const std::exception& error) {
        std::puts(error.what());
        // Passes on the same exception, so callers can still catch it by its type.
        throw;
    }
}

} // namespace

DebugRemoteClient::DebugRemoteClient(DebugRemoteClientStateChangeToken& debugChangeToken) : token(debugChangeToken) {
    token.Subscribe(this, [this](const std::string&, ProviderState) { Updated(*this); });
}

void DebugRemoteClient::SetValue(const std::string& key, std::string value) { Storage().SetBy(key, std::move(value)); }
void DebugRemoteClient::DeleteKey(const std::string& key) { Storage().DeleteKey(key); }
void DebugRemoteClient::Reset() { Storage().Reset(); }

OrderedMap<std::string, std::string> DebugRemoteClient::GetKeysValues() const {
    OrderedMap<std::string, std::string> all;
    // The keys come from the same storage, so each lookup is expected to find a text.
    for (const std::string& key : GetKeys()) all[key] = *Storage().GetBy(key);
    return all;
}

std::vector<std::string> DebugRemoteClient::GetKeys() const { return Storage().Keys(); }

// The store is left out of the lookup, so keys that differ only in it share one override.
bool DebugRemoteClient::HasValue(const AnalyticsKey& key) const { return Storage().HasKey(key.ToStringWithoutStore()); }

std::string DebugRemoteClient::GetString(const AnalyticsKey& key) const {
    if (std::optional<std::string> text = Storage().GetBy(key.ToStringWithoutStore())) return *text;
    // There is no default to fall back on; HasValue tells beforehand whether a key has an
    // override.
    throw NotSupported("there is no override for " + key.ToString());
}

int DebugRemoteClient::GetInteger(const AnalyticsKey& key) const { return Convert(GetString(key), FromText<int>); }
float DebugRemoteClient::GetFloat(const AnalyticsKey& key) const { return Convert(GetString(key), FromText<float>); }
bool DebugRemoteClient::GetBool(const AnalyticsKey& key) const { return Convert(GetString(key), FromText<bool>); }

void DebugRemoteClient::ReadText(const AnalyticsKey& key, const TextReader& reader) const {
    Convert(GetString(key), [&](const std::string& text) {
        // Checked inside the conversion, so that this error is printed too. A missing override
        // throws in GetString, before Convert begins, and isn't printed.
        if (reader.isRecord)
            throw Error("the override of " + key.ToString() + " can't be a " + std::string(reader.type));
        reader.read(text);
    });
}

void ProviderConfigurator::Initialize() {
    // The reported state is not looked at, and each later one sets Initialized again.
    remoteProviderStateChangeToken.Subscribe(
        this, [this](const std::string&, ProviderState) { token.SetState(ProviderState::Initialized); });
}

ConfigurationDiBuilder& BindDebugRemoteProvider(ConfigurationDiBuilder& builder, std::string mainProviderTokenId) {
    Container& container = builder.Container;
    auto& token =
        BindServiceStateChangeToken<DebugRemoteClientStateChangeToken>(container, "mc_debug_config_provide_state");
    container.Bind<DebugRemoteClient>().To<IRemoteConfigProvider, IConfigurationProvider, IDebugRemoteClient>();
    // The id is copied because the parameter is gone when the factory runs. The container and the
    // token are reached by reference and must still exist then. The main token is resolved only at
    // that time, so it may be bound after this call.
    container.Bind<ProviderConfigurator>().To<IInitializable>().FromFactory([&, mainProviderTokenId](const Asker&) {
        return ProviderConfigurator(container.Resolve<ProviderConfigurator::MainToken>(mainProviderTokenId), token);
    });
    return builder;
}

} // namespace Orvel::ToolKit::DebugConsole
