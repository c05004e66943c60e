/*
 * Copies the entries of a settings asset into valueStorage and answers from that copy. The
 * constructor runs Initialize, which finishes without suspending, so the values are there once the
 * object is made. The getters for numbers and flags convert what GetString finds.
 */
#include "services/remote_config/AssetConfigProvider.h"

#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::Configuration {

using namespace Corvane;

static ILog& Logger() { return LogFactory::CreateFor<AssetConfigProviderBase>(LogTag); }

AssetConfigProviderBase::AssetConfigProviderBase(AssetProviderConfig providerConfig, GetAsset getAsset)
    : providerConfig(std::move(providerConfig)),
      getAsset(getAsset) {
    Initialize().Forget();
}

Task<> AssetConfigProviderBase::Initialize() {
    try {
        ReadAsset();
    } catch (const std::exception&) { // the launch waits for the report
        Logger().Error(std::current_exception());
    }
    // Reached after a failed read too, with the entries stored until then. A repeated call leaves
    // the state alone and raises Updated again.
    if (!IsInitialized()) assetProviderStateToken.SetState(ProviderState::Initialized);
    Updated(*this);
    return {};
}

void AssetConfigProviderBase::ReadAsset() {
    const std::string& address = providerConfig.AssetPath;
    if (!Assets::Has(address)) return Logger().Error("Default config asset '{0}.asset' not found", address);
    for (const auto& [key, value] : getAsset(address).Storage()) {
        // An empty text is a valid value; an empty key or an absent value is not.
        if (!key.empty() && value)
            valueStorage[key] = *value;
        else
            Logger().Error("Parameter incorrect [{0}, {1}]", key, value);
    }
}

std::vector<std::string> AssetConfigProviderBase::GetKeys() const {
    if (!IsEnabled()) return {};
    auto keys = std::views::keys(valueStorage);
    return {keys.begin(), keys.end()};
}

bool AssetConfigProviderBase::HasValue(const AnalyticsKey& key) const {
    return IsEnabled() && valueStorage.Contains(key.ToStringWithoutStore());
}

std::string AssetConfigProviderBase::GetString(const AnalyticsKey& key) const {
    // Being disabled throws here, whereas HasValue says false and GetKeys gives an empty list. An
    // unknown key throws OutOfRange instead.
    if (!IsInitialized() || !IsEnabled()) throw InvalidOperation("A call to a healthy service has been made");
    if (const std::string* text = valueStorage.Find(key.ToStringWithoutStore())) return *text;
    throw OutOfRange(key.ToStringWithoutStore());
}

} // namespace Orvel::ToolKit::Configuration
