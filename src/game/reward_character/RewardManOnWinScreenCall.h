#pragma once
#include "ads/events/IAdvertisementEventsService.h"
#include "ads/service/IAdService.h"
#include "corvane/scene/SceneObject.h"

namespace Orvel::Yumbalo {

class IGameplayModel;
class LevelLoader;
struct CloseWinScreenEventData;

/// One reward a level: after it the level's customers pay double, and the friend with the gift stays away from the
/// victory screen. It has to be made before the first level starts.
class RewardManOnWinScreenCall final {
public:
    RewardManOnWinScreenCall(LevelLoader& levelLoader, Ads::IAdvertisementEventsService& adEvents,
                             Ads::IAdServiceStatus& adServiceStatus, Ads::IAdService& adService,
                             IGameplayModel& gameplayModel, CloseWinScreenEventData& closeWinScreenEventData);

    /// The victory screen opens. Activates its character if there is a reward to offer, until that is earned.
    void SetActive(Corvane::SceneObject& character);

private:
    void SetShouldCall();
    void SetShouldNotCall();

    Ads::IAdServiceStatus& adServiceStatus;
    Ads::IAdService& adService;
    IGameplayModel& gameplayModel;
    CloseWinScreenEventData& closeWinScreenEventData;
    Corvane::Ref<Corvane::SceneObject> rewardMan;
    bool shouldCall = false;
};

} // namespace Orvel::Yumbalo
