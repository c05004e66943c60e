#pragma once
#include "services/remote_config/IConfigurationSource.h"

namespace Orvel::ToolKit::Configuration {

/// What the maker's server says today, for who asks for single values. Main thread only.
class IRemoteConfiguration : public IConfigurationSource {
public:
    /// Whether a provider is ready, or all have failed. It stays so.
    virtual bool IsInitialized() const = 0;
    /// Calls an action once: when that is so, or now if it is already. Not after its owner has ended.
    template<class Owner> void Initialized(Owner* owner, std::function<void()> action) {
        StateChangeToken().Subscribe(owner, [action](const std::string&, bool) { action(); });
    }

    /// Whether a provider of one of these sources is in use and ready.
    virtual bool IsClientAvailableBy(Source clientSource) const = 0;
    /// The keys of the provider of this source; none, and an error line, when no such one is in use.
    virtual std::vector<std::string> GetKeys(Source source) const = 0;

    // The value of the first provider that has the key, else the default. `targetSource` asks one provider only;
    // `source` gets to know which one has answered, NoSource for the default.
    virtual bool GetBool(const AnalyticsKey& key, bool defaultValue, Source targetSource = Source::NoSource,
                         Source* source = nullptr) const = 0;
    virtual int GetInteger(const AnalyticsKey& key, int defaultValue, Source targetSource = Source::NoSource,
                           Source* source = nullptr) const = 0;
    virtual float GetFloat(const AnalyticsKey& key, float defaultValue, Source targetSource = Source::NoSource,
                           Source* source = nullptr) const = 0;
    virtual std::string GetString(const AnalyticsKey& key, std::string defaultValue,
                                  Source targetSource = Source::NoSource, Source* source = nullptr) const = 0;

private:
    virtual IServiceStateChangeToken<bool>& StateChangeToken() = 0;
};

} // namespace Orvel::ToolKit::Configuration
