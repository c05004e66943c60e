/*
 * Sets up the real ad service in a test world and steps it through time. The constructor registers
 * and binds, so a test can still change `network`, `server.values` and `adsSwitch` before Start,
 * which makes the service, initializes it and then reports the configuration. After that RunTo
 * turns frames of 1/64 second, and the outcome is read from `network` and `reports`. RunTo(1)
 * stops at 1.5, so what belongs to second 1 has had its time.
 */
#pragma once
#include "ads/AdsTypes.h"
#include "ads/NetworkByHand.h"
#include "ads/service/AdServiceBuilder.h"
#include "foundation/threading/CorvaneDispatcher.h"
#include "services/analytics/IAnalyticsService.h"
#include "services/analytics/usage/ZtkSomeAnalytics.h"
#include "services/reachability/NetworkService.h"
#include "services/remote_config/ConfigurationFixture.h"

namespace Orvel::ToolKit::AdvertisementService {

/// The real service and its loaders over a network that the test plays. All formats are on, but have no units yet.
/// The loaders begin in second 1.
class AdServiceFixture : public Configuration::ConfigurationTest {
protected:
    /// Notes events as "name a=1 b=x".
    struct Reports final : Analytics::IAnalyticsService {
        // Goes through the other overload, so an event object and a plain key with parameters
        // leave the same kind of line.
        void TrackEvent(const Analytics::IAnalyticsEvent& event) override {
            TrackEvent(event.Key(), event.ToDictionary());
        }
        void TrackEvent(const AnalyticsKey& key, const Analytics::Parameters& parameters) override {
            std::string& line = lines.emplace_back(key.ToAnalyticsString());
            for (const auto& [name, value] : parameters) line += " " + name + "=" + value.ToText();
        }
        std::vector<std::string> lines;
    };
    struct Switch final : IAdServiceStatus {
        // Reads the flag at each call, so a test can turn it in the middle of a run.
        bool IsEnabled() const override { return isOn; }
        bool isOn = true;
    };
    struct Nowhere final : Analytics::ICountryAnalyzer {
        ZomaAppCountryCode UserCountry() const override { return {}; }
        Corvane::Task<ZomaAppCountryCode> GetUserCountry() override { co_return UserCountry(); }
    };

    AdServiceFixture() {
        RegisterAdsTypes();
        BindCorvaneDispatcher(Services());
        Network::BindNetworkService(Services());
        Services().Bind<Nowhere>().To<Analytics::ICountryAnalyzer>();
        Services().Bind<Analytics::ZtkSomeAnalytics>();
        Services().Bind<Analytics::IAnalyticsService>().FromInstance(reports);
        Services().Bind<IAdNetwork>().FromInstance(network);
        DiAdService(Services())
            .BindAdService()
            .RegisterAdServiceStatus(adsSwitch)
            .RegisterDisplayOptions(nullptr)
            .ConfigureAdService({.Interstitial = true, .Reward = true, .Banner = true, .RewardedInterstitial = true});
    }
    // Has to end the world while the bound `reports`, `network` and `adsSwitch` still exist; a
    // destructor's body runs before its members go.
    ~AdServiceFixture() override { EndWorld(); }

    static IAdService& Service() { return Services().Resolve<IAdService>(); }

    /// The service is made, and the remote configuration comes.
    void Start() {
        Services().BuildEagerServices();
        Service();
        Services().Initialize();
        Load().Forget();
        server.Report(Configuration::ProviderState::Initialized);
    }
    /// Plays on to the middle of this second.
    static void RunTo(int second) {
        while (Corvane::Time().unscaled < second + 0.5) Corvane::world->Frame(1 / 64.0f);
    }

    // Added while the members are set up, so the provider is there before the constructor's first
    // binding.
    Configuration::ProviderByHand& server = AddProvider();
    NetworkByHand network;
    Reports reports;
    Switch adsSwitch;
};

} // namespace Orvel::ToolKit::AdvertisementService
