#include "menus/rate_app/ReviewSettingsImpl.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Configuration;

ReviewSettingsImpl::ReviewSettingsImpl(IConfigurationSource& configurationSource, OptionsFactory& optionsFactory)
    : isParentalGateEnabledOptions(configurationSource, CreateAnalyticsKey("pg"), true),
      isAlwaysStoreEnabledOptions(configurationSource, CreateAnalyticsKey("moveToStore"), false),
      maxShowCountOptions(optionsFactory.CreateValueTypeOption(CreateAnalyticsKey("maxShows"), 2)) {}

ReviewSettingsImpl::OptionsIntToBool::OptionsIntToBool(IConfigurationSource& configurationSource,
                                                       AnalyticsKey analyticsKey, bool defaultValue)
    : configurationSource(configurationSource),
      analyticsKey(std::move(analyticsKey)),
      defaultValue(defaultValue) {}

const bool& ReviewSettingsImpl::OptionsIntToBool::Value() {
    if (!value && configurationVersion != configurationSource.ConfigurationVersion()) {
        // What is no number says nothing: a slip on the server must not take a gate away.
        if (configurationSource.HasValue(analyticsKey))
            if (const std::optional<int> number = configurationSource.GetValue<int>(analyticsKey)) value = *number != 0;
        configurationVersion = configurationSource.ConfigurationVersion();
    }
    return value ? *value : defaultValue;
}

} // namespace Orvel::ToolKit::StandardMenus
