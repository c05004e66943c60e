/*
 * Registers the ad components that scenes can carry. AdCaller, the common base of three of them,
 * isn't in the list.
 */
#include "game/GameTypes.h"

#include "corvane/core/Register.h"
#include "game/ads_glue/AdCallers.h"
#include "game/ads_glue/BannerAdCaller.h"
#include "game/ads_glue/SetCameraSizeDependOnBanner.h"

namespace Orvel::Yumbalo {

void RegisterAdsGlueTypes() {
    Corvane::Register<BannerAdCaller, InterstitalAdCaller, RewardAdCaller, RewardInterstitialAdCaller,
                      SetCameraSizeDependOnBanner>();
}

} // namespace Orvel::Yumbalo
