/*
 * Finds options by key, keeps them alive and resets the findable ones whenever the source reports
 * a fetch.
 */
#include "services/options/OptionsFactory.h"

namespace Orvel::ToolKit::Configuration {

OptionsFactory::OptionsFactory(IConfigurationSource& configurationSource) : configurationSource(configurationSource) {
    configurationSource.SourceFetched.Add(this, &OptionsFactory::ResetAll);
}

IResettableOptions* OptionsFactory::Find(const AnalyticsKey& key) const {
    auto found = cache.find(key.ToStringWithoutStore());
    return found == cache.end() ? nullptr : found->second;
}

void OptionsFactory::Keep(const AnalyticsKey& key, std::shared_ptr<IResettableOptions> option) {
    // The cache only points, and `kept` owns. try_emplace leaves the first option of a key in
    // place, so references handed out earlier stay the ones that Find returns.
    cache.try_emplace(key.ToStringWithoutStore(), option.get());
    kept.push_back(std::move(option));
}

void OptionsFactory::ResetAll() {
    for (const auto& [key, option] : cache) option->Reset();
}

} // namespace Orvel::ToolKit::Configuration
