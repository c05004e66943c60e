/*
 * Looks twice a second whether a banner may be shown, then shows it and ends. Banners that load
 * later are the business of AdvertisementProvider.
 */
#include "game/ads_glue/BannerAdCaller.h"

#include "game/ads_glue/AdvertisementProvider.h"
#include "game/levels/IGameplayModel.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

// Must have run before Start, whose routine checks these three at once.
void BannerAdCaller::Construct(AdvertisementProvider& provider, IGameplayModel& model,
                               InternetConnectionService& connection) {
    advertisementProvider = &provider;
    gameplayModel = &model;
    internetConnectionService = &connection;
}

Routine BannerAdCaller::ShowFirstBanner() {
    while (!CanShow()) co_yield Seconds(0.5f);
    advertisementProvider->MeasureBanner();
    advertisementProvider->ShowBanner();
}

bool BannerAdCaller::CanShow() {
    // All three must hold at the same check; without a connection the other two aren't asked.
    return internetConnectionService->State() == ConnectionState::Enabled && advertisementProvider->HasBannerAd() &&
           !gameplayModel->IsPaused(); // time goes on under the victory screen, which wants none
}

} // namespace Orvel::Yumbalo
