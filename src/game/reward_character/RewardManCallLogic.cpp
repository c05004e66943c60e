/*
 * Checks in each frame whether a visit may start, counts the waiting time, and then copies the
 * template into the scene. Level start, a satisfied customer and an earned reward arrive as events
 * that set the state Update reads. The first and the last of these also remove a visitor who is
 * still there.
 */
#include "game/reward_character/RewardManCallLogic.h"

#include "corvane/scene/World.h"
#include "game/customers/CustomerController.h"
#include "game/levels/LevelLoader.h"
#include "game/reward_character/OnReward.h"
#include "services/logging/LogFactory.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

void RewardManCallLogic::Construct(LevelLoader& levelLoader, Ads::IAdService& ads,
                                   Ads::IAdvertisementEventsService& adEvents, Ref<CustomerController> customers,
                                   IGameplayModel& model, InternetConnectionService& connection) {
    adService = &ads;
    gameplayModel = &model;
    internetConnectionService = &connection;
    levelLoader.OnLevelStart.Add(this, &RewardManCallLogic::SetCanWork);
    customers->OnSatisfied.Add(this, &RewardManCallLogic::SetWasSatisfied);
    OnReward(adEvents, this, &RewardManCallLogic::SetCannotWork);
    timeFromLastShow = TimeForShow; // the first visit needs no wait
}

void RewardManCallLogic::Update() {
    // The clock stands still while one of these fails. With 20 seconds to wait and 12 counted, a
    // pause of any length still leaves 8 to go.
    if (!HasAdToOffer() || !CanWorkOnThatLevel() || rewardManInstance) return;
    if (timeFromLastShow >= TimeForShow)
        CallRewardMan();
    else
        timeFromLastShow += Time().delta;
}

bool RewardManCallLogic::HasAdToOffer() {
    return internetConnectionService->State() == ConnectionState::Enabled &&
           adService->IsReadyAd(Ads::AdType::RewardedInterstitial);
}

bool RewardManCallLogic::CanWorkOnThatLevel() const {
    // Visits are counted as they begin: with a maximum of 2, the counts 0 and 1 let another start,
    // and 2 does not.
    return !gameplayModel->IsPaused() && !rewardCalled && showedAmount < MaxCallsForLevelCount && wasOneSatisfied;
}

void RewardManCallLogic::CallRewardMan() {
    ToolKit::LogFactory::CreateFor<RewardManCallLogic>().Info("Reward Guy Created");
    ++showedAmount;
    timeFromLastShow = 0;
    rewardManInstance = Owner().scene->container->Copy(RewardManTemplate->Owner()).Get<RewardMan>();
    rewardManInstance->Initialize();
}

void RewardManCallLogic::SetCanWork() {
    RemoveRewardMan();
    showedAmount = 0;
    rewardCalled = wasOneSatisfied = false;
}

void RewardManCallLogic::SetCannotWork() {
    RemoveRewardMan();
    rewardCalled = true;
}

void RewardManCallLogic::RemoveRewardMan() {
    // The Ref is not reset here. Update relies on it testing false once the visitor is destroyed,
    // be it by this call or by its own MoveAway.
    if (rewardManInstance) world->Destroy(&rewardManInstance->Owner());
}

} // namespace Orvel::Yumbalo
