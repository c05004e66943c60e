/*
 * Describes the three full-screen formats as tables of member pointers and small functions, and
 * hands each table to the common loader together with a log for the concrete class. The loaders
 * add no behaviour, so passes, pauses and second requests are those of AdvertisementLoaderBase.
 */
#include "ads/loaders/FullScreenAdLoaders.h"

#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::AdvertisementService {

// The base class keeps a reference to this table, so it must have static storage. The lambdas
// capture nothing, which lets them convert to the plain function pointers of AdFormat.
constexpr AdFormat InterstitialFormat{
    .name = "IInterstitialAd",
    .isEnabled = &ICommonAdSettings::InterstitialEnable,
    .requestAction = RequestAction::interstitialRequest,
    .unitIds = &IAdUnitConfiguration::InterstitialIds,
    .create = [](auto& factory, auto& id) -> std::shared_ptr<IAd> { return factory.CreateInterstitial(id); },
    .loadConfig = [](auto& settings) { return settings.Interstitial; }};

// All entries must belong to the same format: a unit list from another one would compile just as
// well, as the member types are equal.
constexpr AdFormat RewardFormat{
    .name = "IRewardAd",
    .isEnabled = &ICommonAdSettings::RewardEnable,
    .requestAction = RequestAction::rewardRequest,
    .unitIds = &IAdUnitConfiguration::RewardIds,
    .create = [](auto& factory, auto& id) -> std::shared_ptr<IAd> { return factory.CreateReward(id); },
    .loadConfig = [](auto& settings) { return settings.Reward; }};

constexpr AdFormat RewardedInterstitialFormat{
    .name = "IRewardedInterstitialAd",
    .isEnabled = &ICommonAdSettings::RewardedInterstitialEnable,
    .requestAction = RequestAction::rewardedInterstitialRequest,
    .unitIds = &IAdUnitConfiguration::RewardedInterstitialIds,
    .create = [](auto& factory, auto& id) -> std::shared_ptr<IAd> { return factory.CreateRewardedInterstitial(id); },
    .loadConfig = [](auto& settings) { return settings.RewardedInterstitial; }};

InterstitialAdLoader::InterstitialAdLoader(const LoaderServices& services)
    : AdvertisementLoaderBase(services, InterstitialFormat, LogFactory::CreateFor<InterstitialAdLoader>(LogTag)) {}

RewardAdLoader::RewardAdLoader(const LoaderServices& services)
    : AdvertisementLoaderBase(services, RewardFormat, LogFactory::CreateFor<RewardAdLoader>(LogTag)) {}

RewardedInterstitialAdLoader::RewardedInterstitialAdLoader(const LoaderServices& services)
    : AdvertisementLoaderBase(services, RewardedInterstitialFormat,
                              LogFactory::CreateFor<RewardedInterstitialAdLoader>(LogTag)) {}

} // namespace Orvel::ToolKit::AdvertisementService
