#pragma once
#include "ads/events/IAdvertisementEventsService.h"
#include "ads/records/AdEnums.h"
#include "game/game_ui/VictoryScreen.h"

namespace Orvel::Yumbalo {

/// A reward that comes while this is active pays the level's coins once more. It belongs on the victory screen itself.
class VictoryScreenOnRewardGainedCoinIncreaser final : public Corvane::Component {
    FIELDS(VictoryScreenOnRewardGainedCoinIncreaser, VictoryScreen)
public:
    void Construct(Ads::IAdvertisementEventsService& adEvents, GameStatisticsModel& gameStatisticsModel);

private:
    void IncreaseCoins();

    Corvane::Ref<Yumbalo::VictoryScreen> VictoryScreen;
    Corvane::Injected<GameStatisticsModel> gameStatisticsModel;
};

} // namespace Orvel::Yumbalo
