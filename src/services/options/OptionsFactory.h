#pragma once
#include "services/options/Options.h"

#include <map>
#include <memory>

namespace Orvel::ToolKit::Configuration {

/// Makes options, one a key, keeps them as long as it lives, and lets them look again after each new fetch.
class OptionsFactory {
public:
    explicit OptionsFactory(IConfigurationSource& configurationSource);

    /// The option of this key, whatever its store part; the default counts only for the first who asks. Where the key
    /// belongs to an option of another type, the caller gets one of its own, which no later fetch reaches.
    template<class T> IOptions<T>& Create(const AnalyticsKey& key, T defaultValue = {}) {
        return CreateSharing<T>(key, std::make_shared<const T>(std::move(defaultValue)));
    }
    /// The same without a copy: what the caller changes in the default later, the option shows.
    template<class T> IOptions<T>& CreateSharing(const AnalyticsKey& key, std::shared_ptr<const T> defaultValue) {
        if (auto* known = dynamic_cast<IOptions<T>*>(Find(key))) return *known;
        return Register<T>(std::make_shared<Options<T>>(configurationSource, std::move(defaultValue), key));
    }
    template<class T> IOptions<T>& CreateValueTypeOption(const AnalyticsKey& key, T defaultValue) {
        return Create(key, std::move(defaultValue));
    }

    /// Keeps an option that was made elsewhere. Fetches reach it only if its key was still free.
    template<class T> IOptions<T>& Register(std::shared_ptr<IOptionsSnapshot<T>> option) {
        if (!option) throw Corvane::NullReference("Argument option is null ");
        Keep(option->Key(), option);
        return *option;
    }

private:
    IResettableOptions* Find(const AnalyticsKey& key) const;
    void Keep(const AnalyticsKey& key, std::shared_ptr<IResettableOptions> option);
    void ResetAll();

    IConfigurationSource& configurationSource;
    std::vector<std::shared_ptr<IResettableOptions>> kept;
    std::map<std::string, IResettableOptions*> cache;
};
using IOptionsFactory = OptionsFactory;

} // namespace Orvel::ToolKit::Configuration
