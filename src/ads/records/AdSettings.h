/*
 * Gathers what the ad code asks about settings behind one interface. Most getters go to the
 * options anew at each call and keep no copy, so a changed record shows without a restart. The
 * launch count is the exception: Initialize sets it, and it then stays the same.
 */
#pragma once
#include "ads/records/AdRemotes.h"
#include "ads/records/ICommonAdSettings.h"
#include "services/analytics/usage/ZtkSomeAnalytics.h"
#include "services/options/IOptions.h"

namespace Orvel::ToolKit::AdvertisementService {

/// Answers from the server's records, the user's age and the local preferences.
class AdSettings final : public ICommonAdvertisementServiceSettings {
public:
    // Only references are kept, so the analytics and the three options must outlive this object.
    AdSettings(Analytics::ZtkSomeAnalytics& someAnalytics, Configuration::IOptions<Ads::MainSettings>& mainSettings,
               Configuration::IOptions<AdRestrictions>& restrictions,
               Configuration::IOptions<AdOptionalSettings>& optionalSettings)
        : someAnalytics(someAnalytics),
          mainSettings(mainSettings),
          restrictions(restrictions),
          optionalSettings(optionalSettings) {}

    // Call it once per launch, since each call counts up and saves.
    void Initialize() override;

    const Ads::MainSettings& MainSettings() const { return mainSettings.Value(); }
    const AdRestrictions& ADRestriction() const { return restrictions.Value(); }

    int CountOfStarts() const override { return countOfStarts; }
    bool BannerEnable() const override { return MainSettings().Banner; }
    bool InterstitialEnable() const override { return MainSettings().Interstitial; }
    bool RewardEnable() const override { return MainSettings().Reward; }
    bool RewardedInterstitialEnable() const override { return MainSettings().RewardedInterstitial; }
    std::vector<std::string> TestDeviceIds() const override { return optionalSettings.Value().TestIds; }
    bool ForChild() const override { return ADRestriction().ForChild; }
    bool ForUnderAge() const override { return ADRestriction().ForUnderAge; }
    std::string ContentRating() const override;
    // Fixed here, not taken from the server; it is also the pause before a failed network is tried
    // again.
    int DelayToCheckInternetConnection() const override { return 10; }

private:
    Analytics::ZtkSomeAnalytics& someAnalytics;
    Configuration::IOptions<Ads::MainSettings>& mainSettings;
    Configuration::IOptions<AdRestrictions>& restrictions;
    Configuration::IOptions<AdOptionalSettings>& optionalSettings;
    // Stays 0 until Initialize has run.
    int countOfStarts = 0;
};

} // namespace Orvel::ToolKit::AdvertisementService
