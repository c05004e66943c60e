#pragma once
#include "corvane/core/OrderedMap.h"
#include "services/remote_config/ConfigurationDiBuilder.h"
#include "services/remote_config/IRemoteConfigProvider.h"

namespace Orvel::ToolKit::DebugConsole {

/// A developer's own values for keys of the remote configuration. Each change is saved at once, in the file
/// remote_editor.bytes of the data folder.
class IDebugRemoteClient {
public:
    virtual ~IDebugRemoteClient() = default;

    /// An empty key is ignored.
    virtual void SetValue(const std::string& key, std::string value) = 0;
    virtual void DeleteKey(const std::string& key) = 0;
    /// Deletes all.
    virtual void Reset() = 0;
    virtual Corvane::OrderedMap<std::string, std::string> GetKeysValues() const = 0;
};

class DebugRemoteClientStateChangeToken final : public Configuration::ProviderStateToken {};

/// Serves these overrides. One that isn't of the wanted type throws, and so does any that is asked for as a record.
class DebugRemoteClient final : public Configuration::IRemoteConfigProvider, public IDebugRemoteClient {
    using ProviderState = Configuration::ProviderState;
    using ProviderType = Configuration::ProviderType;

public:
    explicit DebugRemoteClient(DebugRemoteClientStateChangeToken& debugChangeToken);

    void SetValue(const std::string& key, std::string value) override;
    void DeleteKey(const std::string& key) override;
    void Reset() override;
    Corvane::OrderedMap<std::string, std::string> GetKeysValues() const override;

    Configuration::Source GetSource() const override { return Configuration::Source::DebugClient; }
    std::string_view Name() const override { return "DebugRemoteClient"; }
    ProviderType GetProviderType() const override { return ProviderType::DefaultSettingsRepository; }
    ProviderState GetProviderState() const override { return token.ServiceState(); }
    IServiceStateChangeToken<ProviderState>& StateChangeToken() override { return token; }
    Corvane::Task<> Initialize() override { return token.WaitInitialization(); }

    std::vector<std::string> GetKeys() const override;
    bool HasValue(const AnalyticsKey& key) const override;
    std::string GetString(const AnalyticsKey& key) const override;
    int GetInteger(const AnalyticsKey& key) const override;
    float GetFloat(const AnalyticsKey& key) const override;
    bool GetBool(const AnalyticsKey& key) const override;

private:
    void ReadText(const AnalyticsKey& key, const Configuration::TextReader& reader) const override;

    DebugRemoteClientStateChangeToken& token;
};

/// Makes the overrides ready as soon as the main provider tells its first state, whichever that is. Any earlier, and
/// the configuration would go on without that provider.
class ProviderConfigurator final : public Corvane::IInitializable {
public:
    using MainToken = IServiceStateChangeToken<Configuration::ProviderState>;
    ProviderConfigurator(MainToken& remoteProviderStateChangeToken, DebugRemoteClientStateChangeToken& token)
        : remoteProviderStateChangeToken(remoteProviderStateChangeToken),
          token(token) {}
    void Initialize() override;

private:
    MainToken& remoteProviderStateChangeToken;
    DebugRemoteClientStateChangeToken& token;
};

/// Call it before the main provider is bound, so that the overrides win.
Configuration::ConfigurationDiBuilder& BindDebugRemoteProvider(Configuration::ConfigurationDiBuilder& builder,
                                                               std::string mainProviderTokenId);

} // namespace Orvel::ToolKit::DebugConsole
