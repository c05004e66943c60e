#pragma once
#include "services/remote_config/IRemoteConfigProvider.h"

namespace Orvel::ToolKit::Configuration {

/// What options read. Main thread only.
class IConfigurationSource {
public:
    virtual ~IConfigurationSource() = default;

    /// New values have been taken in after a change of session.
    Corvane::Event<> SourceFetched;
    /// Begins at 0, and grows whenever a provider reports.
    virtual int ConfigurationVersion() const = 0;

    /// False while the configuration isn't initialized.
    bool HasValue(const AnalyticsKey& key) const { return ProviderOf(key, Source::NoSource); }

    /// The value of the first provider that has the key, which `source` gets to know. Throws when none has it, but for
    /// the key "zero_zero_zero", which then gives zero.
    template<class T> std::optional<T> GetValue(const AnalyticsKey& key, Source* source = nullptr) const {
        const IRemoteConfigProvider* provider = ProviderOf(key, Source::NoSource);
        if (source) *source = provider ? provider->GetSource() : Source::NoSource;
        if (provider) return provider->GetValue<T>(key);
        if (key == AnalyticsKey("zero", "zero", "zero")) return T{};
        throw Corvane::OutOfRange("Configuration key: " + key.ToString() + " not found from config providers");
    }

protected:
    /// The first one in use, of this source, that has the key now; or null.
    virtual const IRemoteConfigProvider* ProviderOf(const AnalyticsKey& key, Source targetSource) const = 0;
};

} // namespace Orvel::ToolKit::Configuration
