#pragma once
#include "menus/rate_app/IReviewSettings.h"
#include "services/options/OptionsFactory.h"

namespace Orvel::ToolKit::StandardMenus {

class ReviewSettingsImpl final : public IReviewSettings {
public:
    /// A switch that the server gives as a number: all but 0 is on. The first number that comes stays in force;
    /// anything else is an error line.
    class OptionsIntToBool final : public Configuration::IOptions<bool> {
    public:
        OptionsIntToBool(Configuration::IConfigurationSource& configurationSource, AnalyticsKey analyticsKey,
                         bool defaultValue);

        const AnalyticsKey& Key() const override { return analyticsKey; }
        const bool& Value() override;
        const bool& DefaultValue() const override { return defaultValue; }
        bool IsDefaultValue() const override { return !value; }

    private:
        void Take(const std::string& text);

        Configuration::IConfigurationSource& configurationSource;
        const AnalyticsKey analyticsKey;
        const bool defaultValue;
        std::optional<bool> value;
        int configurationVersion = 0; // at the last look
    };

    ReviewSettingsImpl(Configuration::IConfigurationSource& configurationSource,
                       Configuration::OptionsFactory& optionsFactory);

    bool IsParentalGateEnabled() const override { return isParentalGateEnabledOptions.Value(); }
    bool IsAlwaysStoreEnabled() const override { return isAlwaysStoreEnabledOptions.Value(); }
    int MaxShowCount() const override { return maxShowCountOptions.Value(); }

private:
    mutable OptionsIntToBool isParentalGateEnabledOptions, isAlwaysStoreEnabledOptions;
    Configuration::IOptions<int>& maxShowCountOptions;
};

} // namespace Orvel::ToolKit::StandardMenus
