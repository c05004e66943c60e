/*
 * Joins three parts behind the one interface that the loaders see: the factory makes the ads, the
 * settings name the units, and the initializer starts the network and knows its status. Settings
 * and initializer belong to this object, while the factory is only referred to and must outlive
 * it.
 */
#pragma once
#include "ads/network/AdSdkSettings.h"
#include "ads/network/IAdNetwork.h"
#include "ads/network/SdkInitializer.h"

namespace Orvel::ToolKit::AdvertisementService {

/// Makes an IAdSdk into what the loaders expect.
class AdSdkNetwork final : public IAdNetwork {
public:
    static constexpr const char* NetworkAlias = "adsdk";
    // Turns the network's millionths into whole currency: 2,500,000 micros are 2.5.
    static constexpr double MicrosDivider = 1'000'000;

    AdSdkNetwork(Sdk::IAdSdk& sdk, IAdvertisementFactory& factory, Configuration::IOptions<AdSdkAdIds>& ids)
        : factory(factory),
          settings(ids),
          initializer(sdk) {}

    std::string Alias() const override { return NetworkAlias; }
    NetworkStatus Status() const override { return initializer.Status(); }
    /// The task also follows the answers to all later calls.
    std::shared_ptr<LoadingTask> Initialize(const ICommonAdSettings& adSettings) override;
    IAdvertisementFactory& AdvertisementFactory() override { return factory; }
    IAdUnitConfiguration& AdUnitConfiguration() override { return settings; }

private:
    IAdvertisementFactory& factory;
    AdSdkSettings settings;
    SdkInitializer initializer;
};

} // namespace Orvel::ToolKit::AdvertisementService
