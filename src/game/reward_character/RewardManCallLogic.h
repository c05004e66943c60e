#pragma once
#include "ads/events/IAdvertisementEventsService.h"
#include "ads/service/IAdService.h"
#include "framework/vizu_services/InternetConnectionService.h"
#include "game/reward_character/RewardMan.h"

namespace Orvel::Yumbalo {

class CustomerController;
class IGameplayModel;
class LevelLoader;

/// Sends the friend with the gift into a level: once a customer has been satisfied, while there is an ad to offer, and
/// no more after a reward.
class RewardManCallLogic final : public Corvane::Component {
    FIELDS(RewardManCallLogic, RewardManTemplate, MaxCallsForLevelCount, TimeForShow)
public:
    void Construct(LevelLoader& levelLoader, Ads::IAdService& adService, Ads::IAdvertisementEventsService& adEvents,
                   Corvane::Ref<CustomerController> customerController, IGameplayModel& gameplayModel,
                   Template::Vizu::InternetConnectionService& internetConnectionService);

protected:
    void Update() override;

private:
    bool HasAdToOffer();
    bool CanWorkOnThatLevel() const;
    void CallRewardMan();
    void SetCanWork();
    void SetCannotWork();
    void SetWasSatisfied() { wasOneSatisfied = true; }
    void RemoveRewardMan();

    Corvane::Ref<RewardMan> RewardManTemplate;
    int MaxCallsForLevelCount = 2;
    float TimeForShow = 20; // between two visits, also of different levels; only seconds in which it could come count

    Corvane::Injected<Ads::IAdService> adService;
    Corvane::Injected<IGameplayModel> gameplayModel;
    Corvane::Injected<Template::Vizu::InternetConnectionService> internetConnectionService;

    Corvane::Ref<RewardMan> rewardManInstance;
    float timeFromLastShow = 0;
    // In this level:
    int showedAmount = 0;
    bool rewardCalled = false, wasOneSatisfied = false;
};

} // namespace Orvel::Yumbalo
