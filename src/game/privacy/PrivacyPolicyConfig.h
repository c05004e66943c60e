#pragma once
#include "services/options/OptionsFactory.h"

namespace Orvel::Yumbalo {

/// Whether the maker's server wants the privacy page before the game.
struct PrivacyPolicyConfig {
    static constexpr bool DefaultValue = false;
    static ToolKit::AnalyticsKey Key() { return ToolKit::AppAnalyticsKey("pu", "enablePrivacyBanner"); }

    explicit PrivacyPolicyConfig(ToolKit::Configuration::OptionsFactory& options)
        : Enabled(options.CreateValueTypeOption(Key(), DefaultValue)) {}

    ToolKit::Configuration::IOptions<bool>& Enabled;
};

} // namespace Orvel::Yumbalo
