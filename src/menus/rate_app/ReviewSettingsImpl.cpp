/*
 * Reads three review options from the server, two of them switches written as numbers. A switch
 * looks up its key when it is asked, and only if the configuration's version has changed since its
 * last look; Take turns the text into the value. Until a number has come, the default is the
 * answer.
 */
#include "menus/rate_app/ReviewSettingsImpl.h"

#include "services/logging/LogFactory.h"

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
    // The version starts at 0, so a source still at 0 is not searched. If version 1 brings "abc",
    // one error is logged and the default stays; version 2 with "0" then sets false, and later
    // versions are no longer looked at.
    if (!value && configurationVersion != configurationSource.ConfigurationVersion()) {
        if (configurationSource.HasValue(analyticsKey)) Take(*configurationSource.GetValue<std::string>(analyticsKey));
        // Noted also when the key is missing or its text is no number; otherwise every call would
        // search, and log the error, again.
        configurationVersion = configurationSource.ConfigurationVersion();
    }
    return value ? *value : defaultValue;
}

// As a text, since a provider gives 0 for what is no number: a "true" on the server would take the gate away.
void ReviewSettingsImpl::OptionsIntToBool::Take(const std::string& text) {
    if (const std::optional<int> number = TryFromText<int>(text))
        value = *number != 0;
    else
        LogFactory::CreateFor<ReviewSettingsImpl>().Error("{0} is '{1}', which is no number, and so stays {2}",
                                                          analyticsKey.ToString(), text, defaultValue);
}

} // namespace Orvel::ToolKit::StandardMenus
