#pragma once
#include "cross_promo/config/AppsCountriesStateProvider.h"
#include "services/analytics/usage/ICountryAnalyzer.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Tells whether an app may be promoted where the user is. It is bound per use: ask for Owned<AppAvailabilityService>.
class AppAvailabilityService {
public:
    AppAvailabilityService(AppsCountriesStateProvider& provider, Analytics::ICountryAnalyzer& countryAnalyzer)
        : provider(provider),
          countryAnalyzer(countryAnalyzer) {}

    /// True for an app that has no country list, false for an empty tag.
    bool IsAppAvailableInUserCountry(const std::string& appTag) const {
        if (appTag.empty()) return false;
        const AppCountriesInfo* app = provider.State().FindApp(appTag);
        return !app || app->IsAvailableInCountry(countryAnalyzer.UserCountry());
    }

private:
    AppsCountriesStateProvider& provider;
    Analytics::ICountryAnalyzer& countryAnalyzer;
};

} // namespace Orvel::ToolKit::CrossPromotion
