/*
 * Keeps a flag that opens at level start and closes when a reward of either format is earned. The
 * flag helps decide whether the victory screen's character is activated, and its two setters keep
 * the gameplay model in step with it.
 */
#include "game/reward_character/RewardManOnWinScreenCall.h"

#include "game/analytics/MiniGameEventData.h"
#include "game/levels/IGameplayModel.h"
#include "game/levels/LevelLoader.h"
#include "game/reward_character/OnReward.h"

namespace Orvel::Yumbalo {

RewardManOnWinScreenCall::RewardManOnWinScreenCall(LevelLoader& levelLoader, Ads::IAdvertisementEventsService& adEvents,
                                                   Ads::IAdServiceStatus& adServiceStatus, Ads::IAdService& adService,
                                                   IGameplayModel& gameplayModel,
                                                   CloseWinScreenEventData& closeWinScreenEventData)
    : adServiceStatus(adServiceStatus),
      adService(adService),
      gameplayModel(gameplayModel),
      closeWinScreenEventData(closeWinScreenEventData) {
    levelLoader.OnLevelStart.Add(this, &RewardManOnWinScreenCall::SetShouldCall);
    OnReward(adEvents, this, &RewardManOnWinScreenCall::SetShouldNotCall);
}

void RewardManOnWinScreenCall::SetActive(Corvane::SceneObject& character) {
    // Kept even if the character is not activated now, so that a later reward can still hide it.
    rewardMan = &character;
    if (shouldCall && adService.IsReadyAd(Ads::AdType::RewardedInterstitial) && adServiceStatus.IsEnabled())
        character.SetActive(true);
}

void RewardManOnWinScreenCall::SetShouldCall() {
    shouldCall = true;
    gameplayModel.SetRewardSeenOnLevel(false);
    // Otherwise a tap from the level before would be reported for this one.
    closeWinScreenEventData.useReward.clear();
}

void RewardManOnWinScreenCall::SetShouldNotCall() {
    shouldCall = false;
    gameplayModel.SetRewardSeenOnLevel(true);
    // Empty until a victory screen has first opened; a reward earned before that changes only the
    // flags.
    if (rewardMan) rewardMan->SetActive(false);
}

} // namespace Orvel::Yumbalo
