/*
 * Lets tests drive the remote configuration by hand, without a cloud or real sessions.
 * ConfigurationTest binds a session source and the preferences source; a test then adds providers,
 * fills their values, calls Load and decides with Report when a provider is ready or broken.
 * Values are kept as text and converted when read.
 */
#pragma once
#include "corvane/core/Register.h"
#include "foundation/services/IUserSessionEvents.h"
#include "services/DataFolderFixture.h"
#include "services/remote_config/ConfigurationDiBuilder.h"
#include "services/remote_config/RemoteConfiguration.h"

#include <deque>
#include <map>

namespace Orvel::ToolKit::Configuration {

/// Reports when the test says so.
struct ProviderByHand final : IRemoteConfigProvider {
    ProviderByHand(Source source, ProviderType type) : source(source), type(type) {}
    // The state is set before Updated is raised, so that a listener that asks for it already sees
    // the new one.
    void Report(ProviderState newState) {
        state = newState;
        Updated(*this);
    }

    Source source;
    ProviderType type;
    ProviderState state = ProviderState::Undefine;
    std::map<std::string, std::string> values;

private:
    Source GetSource() const override { return source; }
    std::string_view Name() const override { return "ProviderByHand"; }
    ProviderType GetProviderType() const override { return type; }
    ProviderState GetProviderState() const override { return state; }
    IServiceStateChangeToken<ProviderState>& StateChangeToken() override { throw Corvane::NotSupported("no token"); }
    // Finishes without touching the state; a provider stays Undefine until the test calls Report.
    Corvane::Task<> Initialize() override { return {}; }
    std::vector<std::string> GetKeys() const override {
        auto keys = std::views::keys(values);
        return {keys.begin(), keys.end()};
    }
    bool HasValue(const AnalyticsKey& key) const override { return values.contains(key.ToString()); }
    // Throws when the key is absent, so HasValue has to be asked first. The typed getters go
    // through here and share this rule.
    std::string GetString(const AnalyticsKey& key) const override { return values.at(key.ToString()); }
    int GetInteger(const AnalyticsKey& key) const override { return FromText<int>(GetString(key)); }
    float GetFloat(const AnalyticsKey& key) const override { return FromText<float>(GetString(key)); }
    bool GetBool(const AnalyticsKey& key) const override { return FromText<bool>(GetString(key)); }
    void ReadText(const AnalyticsKey& key, const TextReader& reader) const override { reader.read(GetString(key)); }
};

struct SessionsByHand final : Corvane::Component, IUserSessionEvents, ISessionInfo {
    FIELDS(SessionsByHand)
    std::string GetSessionId() const override { return "1"; }
};

/// A remote configuration whose providers the test binds before it calls Load.
class ConfigurationTest : public DataFolderTest {
protected:
    ConfigurationTest() {
        Corvane::Register<SessionsByHand>();
        sessions = &Make<SessionsByHand>();
        Services().Bind<IUserSessionEvents>().FromInstance(*sessions);
        builder.ConfigurePreferencesRemoteConfig();
    }
    // Ends the world while sessions and providers still exist, since members are destroyed only
    // after this body.
    ~ConfigurationTest() override { EndWorld(); }

    // The order of the calls matters: providers added earlier are asked earlier.
    ProviderByHand& AddProvider(Source source = Source::CloudRemoteConfig, ProviderType type = ProviderType::Remote) {
        Services().Bind<IRemoteConfigProvider>().FromInstance(providers.emplace_back(source, type));
        return providers.back();
    }
    static IRemoteConfiguration& Remote() { return Services().Resolve<IRemoteConfiguration>(); }
    static Corvane::Task<> Load() { return Services().Resolve<RemoteConfiguration>().Load(); }
    void ChangeSession() { sessions->OnUpdateSession(*sessions); }

    // Initialized before the constructor's body runs, which already uses it.
    ConfigurationDiBuilder builder = BindConfigurationSource(Services());

private:
    SessionsByHand* sessions;
    // A deque, because adding at its end leaves earlier elements in place: the container and the
    // tests hold references to them.
    std::deque<ProviderByHand> providers;
};

} // namespace Orvel::ToolKit::Configuration
