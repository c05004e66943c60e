/*
 * Adds the earned coins a second time when a reward comes, and has the screen count them again.
 */
#include "game/reward_character/VictoryScreenOnRewardGainedCoinIncreaser.h"

#include "game/levels/GameStatisticsModel.h"
#include "game/reward_character/OnReward.h"

namespace Orvel::Yumbalo {

void VictoryScreenOnRewardGainedCoinIncreaser::Construct(Ads::IAdvertisementEventsService& adEvents,
                                                         GameStatisticsModel& statistics) {
    gameStatisticsModel = &statistics;
    OnReward(adEvents, this, &VictoryScreenOnRewardGainedCoinIncreaser::IncreaseCoins);
}

void VictoryScreenOnRewardGainedCoinIncreaser::IncreaseCoins() {
    // The subscription also holds while this is disabled, so rewards earned during play arrive
    // here too and must not pay.
    if (!IsActiveAndEnabled()) return;
    gameStatisticsModel->AddCoins(gameStatisticsModel->coinsEarned);
    VictoryScreen->CountCoins().Forget();
}

} // namespace Orvel::Yumbalo
