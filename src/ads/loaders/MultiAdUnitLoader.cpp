/*
 * Starts one loading coroutine for each ad format and picks which of two banner loaders is used.
 * The banner loop can start later than the others: StartBannerLoader is tried at the start and
 * again whenever HasBannerAd is asked. When the chosen loader reports a new banner,
 * NewBannerLoaded shows it if banners are meant to be on the screen.
 */
#include "ads/loaders/MultiAdUnitLoader.h"

#include "ads/records/AdKeys.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::AdvertisementService {

using namespace Corvane;
using Configuration::IOptions;

static ILog& Logger() { return LogFactory::CreateFor<MultiAdUnitLoader>(LogTag); }

// The braces fill LoaderServices in the order of its fields, which differs from the order of the
// parameters.
MultiAdUnitLoader::MultiAdUnitLoader(Ref<ICoroutineRunner> coroutineRunner, NetworkReachabilityService& reachability,
                                     ICommonAdSettings& adSettings, Every<IAdNetwork> adNetworks,
                                     IOptions<AdOptionalSettings>& optionalSettings, IAdServiceStatus& adServiceStatus,
                                     Named<"repeated_requests_config", IOptions<bool>> repeatedRequests)
    : coroutineRunner(coroutineRunner),
      services{adSettings, std::move(adNetworks), reachability, optionalSettings, adServiceStatus, *repeatedRequests} {}

void MultiAdUnitLoader::StartAdvertisingLoader() {
    const AdOptionalSettings& settings = services.optionalSettings.Value();
    bannerLoader = &backupBannerLoader;
    if (settings.BannerLoaderMode == BannerLoaderMode::automatic) bannerLoader = &automaticBannerLoader;
    // Subscribed before the loop starts, so that the first banner is not missed.
    bannerLoader->BannerLoaded.Add(this, &MultiAdUnitLoader::NewBannerLoaded);

    if (settings.IsUnfinished())
        Logger().Error("Advertisement remote {0} setup not corrected", AdKeys::RemoteAdOptionalSettings.ToString());

    StartBannerLoader();
    coroutineRunner->StartCoroutine(interstitialLoader.StartLoader());
    coroutineRunner->StartCoroutine(rewardLoader.StartLoader());
    coroutineRunner->StartCoroutine(rewardedInterstitialLoader.StartLoader());
}

void MultiAdUnitLoader::StartBannerLoader() {
    // While banners are disabled, && skips the exchange and the flag stays false, so a later call
    // can still start the loop. Once set, it prevents a second one.
    if (IsBannerLoaderEnable && !std::exchange(isBannerLoaderStarted, true))
        coroutineRunner->StartCoroutine(bannerLoader->StartLoader());
}

bool MultiAdUnitLoader::HasBannerAd() {
    // Null until StartAdvertisingLoader has chosen a loader.
    if (!bannerLoader) return false;
    StartBannerLoader();
    return bannerLoader->HasAdvertisement();
}

void MultiAdUnitLoader::NewBannerLoaded() {
    Logger().Debug("Multi loader has been notified of a new banner, banner {0} showing", IsBannerAdShowing);
    if (!IsBannerAdShowing || Banner()->IsShowing()) return;
    Logger().Debug("Multi loader show new banner");
    Banner()->Show();
}

} // namespace Orvel::ToolKit::AdvertisementService
