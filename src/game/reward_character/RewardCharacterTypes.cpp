/*
 * Registers the reward character's component types and one options record with the engine in a
 * single call.
 */
#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "game/ads_glue/AdvertisementProvider.h"
#include "game/customers/CustomerController.h"
#include "game/reward_character/RewardAdCall.h"
#include "game/reward_character/RewardAdEventsHandler.h"
#include "game/reward_character/RewardManCallLogic.h"
#include "game/reward_character/VictoryScreenOnRewardGainedCoinIncreaser.h"

namespace Orvel::Yumbalo {

// RewardManOnWinScreenCall is absent because it is no Component: it has no FIELDS and gets its
// services through its constructor.
void RegisterRewardCharacterTypes() {
    Corvane::Register<RewardAdCall, RewardAdConfig, RewardAdEventsHandler, RewardMan, RewardManAnimation,
                      RewardManCallLogic, RewardManMovement, VictoryScreenOnRewardGainedCoinIncreaser>();
}

} // namespace Orvel::Yumbalo
