#pragma once
#include "corvane/assets/Assets.h"
#include "corvane/core/OrderedMap.h"
#include "services/remote_config/ConfigurationDiBuilder.h"
#include "services/remote_config/IRemoteConfigProvider.h"

namespace Orvel::ToolKit::Configuration {

/// What a settings asset with default values offers: the text of each value by its key.
class IDefaultRemoteStorage {
public:
    virtual ~IDefaultRemoteStorage() = default;
    virtual Corvane::OrderedMap<std::string, std::optional<std::string>> Storage() const = 0;
};

struct AssetProviderConfig {
    std::string AssetPath; // the address of that asset
};

class AssetConfigProviderStateToken final : public ProviderStateToken {};

/// Serves the values of a settings asset, from its making on. It is never broken: an asset that is missing or can't be
/// read is an error line and no keys. A value that isn't of the wanted type throws.
class AssetConfigProviderBase : public IRemoteConfigProvider {
public:
    virtual bool IsEnabled() const { return true; }

    Source GetSource() const override { return Source::DefaultConfig; }
    std::string_view Name() const override { return "AssetConfigProvider"; }
    ProviderType GetProviderType() const override { return ProviderType::Undefine; }
    ProviderState GetProviderState() const override { return assetProviderStateToken.ServiceState(); }
    IServiceStateChangeToken<ProviderState>& StateChangeToken() override { return assetProviderStateToken; }
    Corvane::Task<> Initialize() final;

    std::vector<std::string> GetKeys() const override;
    bool HasValue(const AnalyticsKey& key) const override;
    std::string GetString(const AnalyticsKey& key) const override;
    int GetInteger(const AnalyticsKey& key) const override { return FromText<int>(GetString(key)); }
    float GetFloat(const AnalyticsKey& key) const override { return FromText<float>(GetString(key)); }
    bool GetBool(const AnalyticsKey& key) const override { return FromText<bool>(GetString(key)); }

protected:
    using GetAsset = const IDefaultRemoteStorage& (*)(const std::string& address);
    AssetConfigProviderBase(AssetProviderConfig providerConfig, GetAsset getAsset);

private:
    void ReadText(const AnalyticsKey& key, const TextReader& reader) const override { reader.read(GetString(key)); }
    void ReadAsset();

    const AssetProviderConfig providerConfig;
    const GetAsset getAsset;
    Corvane::OrderedMap<std::string, std::string> valueStorage;
    AssetConfigProviderStateToken assetProviderStateToken;
};

/// That for a registered class of assets.
template<std::derived_from<IDefaultRemoteStorage> T> class AssetConfigProvider : public AssetConfigProviderBase {
public:
    explicit AssetConfigProvider(const AssetProviderConfig& providerConfig)
        : AssetConfigProviderBase(providerConfig, [](const std::string& address) -> const IDefaultRemoteStorage& {
              return Corvane::Assets::Get<T>(address);
          }) {}
};

template<class T>
ConfigurationDiBuilder& BindAssetProvider(ConfigurationDiBuilder& builder, AssetProviderConfig providerConfig) {
    builder.Container.Bind<AssetConfigProvider<T>>().template To<IRemoteConfigProvider>().Single(providerConfig);
    return builder;
}

} // namespace Orvel::ToolKit::Configuration
