/*
 * Connects occasions in the scene with analytics: Construct attaches the handlers, and each later
 * builds an event from its record and tracks it. Most records are only read here. The exceptions
 * are the dish counts, cleared after their report, and the times of a pause, which this class
 * writes itself.
 */
#include "game/analytics/GameEventsForAnalyticSender.h"

#include "game/analytics/GameEvents.h"
#include "game/game_ui/GameUI.h"
#include "game/game_ui/VictoryScreen.h"
#include "game/levels/LevelLoader.h"
#include "game/tutorial/TutorialHelper.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

// Keeps a reference to the record and builds the report only when the occasion comes, so that it
// has the values of that moment. The record must therefore live as long as the handler.
template<class Report, class Record> void GameEventsForAnalyticSender::SendOn(Event<>& occasion, Record& record) {
    occasion.Add(this, [this, &record] { analyticsService->TrackEvent(Report(record)); });
}

void GameEventsForAnalyticSender::Construct(ToolKit::Analytics::IAnalyticsService& analytics,
                                            MiniGameFinishEventData& finishData, MiniGameStartEventData& startData,
                                            LevelLoader& levelLoader, IGameplayModel& gameplayModel,
                                            CloseWinScreenEventData& closeData, MiniGameContinueEventData& continueData,
                                            OpenWinScreenEventData& openData, OpenCloseSettingsEventData& settingsData,
                                            TutorialPassedEventData& tutorialData, Ref<GameUI> gameUI,
                                            Ref<TutorialHelper> tutorialHelper) {
    // Both are set before anything is attached, as the handlers use them.
    analyticsService = &analytics;
    miniGameContinueEventData = &continueData;

    SendOn<MiniGameFinishEvent>(VictoryScreen->OnMiniGameFinish, finishData);
    // Relies on handlers running in the order they were added. Attached before the line above, it
    // would make each report say 0 dishes.
    VictoryScreen->OnMiniGameFinish.Add(this, [&finishData] { finishData.ForgetDishes(); }); // once they are reported
    SendOn<CloseWinScreenEvent>(VictoryScreen->OnClose, closeData);
    SendOn<OpenWinScreenEvent>(VictoryScreen->OnOpen, openData);
    SendOn<MiniGameStartEvent>(levelLoader.OnLevelStart, startData);
    gameplayModel.OnPause.Add(this, &GameEventsForAnalyticSender::SendEventOnPause);
    SendOn<OpenSettingsMenuEvent>(gameUI->SettingsViewOpened, settingsData);
    SendOn<CloseSettingsMenuEvent>(gameUI->SettingsViewClosed, settingsData);
    SendOn<TutorialPassedEvent>(tutorialHelper->TutorialPassed, tutorialData);
}

// The beginning of a pause only notes the time, and its end sends the event: from 12:00:00 to
// 12:00:07 gives 7.
void GameEventsForAnalyticSender::SendEventOnPause(bool onPause) {
    MiniGameContinueEventData& pause = *miniGameContinueEventData;
    if (onPause) {
        // Universal time, because SecondsSince compares it with UtcNow.
        pause.startPauseTime = DateTime::UtcNow();
        return;
    }
    pause.time = SecondsSince(pause.startPauseTime);
    analyticsService->TrackEvent(MiniGameContinueEvent(pause));
}

} // namespace Orvel::Yumbalo
