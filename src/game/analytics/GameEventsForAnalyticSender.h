#pragma once
#include "corvane/scene/Component.h"
#include "game/analytics/MiniGameEventData.h"
#include "services/analytics/IAnalyticsService.h"

namespace Orvel::Yumbalo {

class GameUI;
class LevelLoader;
class TutorialHelper;
class VictoryScreen;

/// Reports what happens in the game's scene, as the events of GameEvents.h.
class GameEventsForAnalyticSender final : public Corvane::Component {
    FIELDS(GameEventsForAnalyticSender, VictoryScreen)
public:
    /// It listens from here on: the first pause begins when the interface wakes, which may be before this does.
    void Construct(ToolKit::Analytics::IAnalyticsService& analyticsService, MiniGameFinishEventData& finishData,
                   MiniGameStartEventData& startData, LevelLoader& levelLoader, IGameplayModel& gameplayModel,
                   CloseWinScreenEventData& closeData, MiniGameContinueEventData& continueData,
                   OpenWinScreenEventData& openData, OpenCloseSettingsEventData& settingsData,
                   TutorialPassedEventData& tutorialData, Corvane::Ref<GameUI> gameUI,
                   Corvane::Ref<TutorialHelper> tutorialHelper);

private:
    template<class Report, class Record> void SendOn(Corvane::Event<>& occasion, Record& record);
    void SendEventOnPause(bool onPause);

    Corvane::Ref<Yumbalo::VictoryScreen> VictoryScreen;

    Corvane::Injected<ToolKit::Analytics::IAnalyticsService> analyticsService;
    Corvane::Injected<MiniGameContinueEventData> miniGameContinueEventData;
};

} // namespace Orvel::Yumbalo
