#pragma once
#include "corvane/system/DateTime.h"
#include "corvane/system/Preferences.h"
#include "game/levels/IGameplayModel.h"
#include "game/settings/Settings.h"

namespace Orvel::Yumbalo {

// What the game notes while it goes on, for its analytics.

/// Whole seconds since a moment of universal time; 0 when nothing was started. All durations are counted like this, as
/// local time jumps when summer ends or the family travels.
int SecondsSince(Corvane::DateTime start);

/// The levels that were begun, in this launch and in all.
struct MiniGameCount {
    int miniGameNumber = 0;
    int miniGameNumberAll = Corvane::Preferences::GetCount("miniGameNumberAll");

    /// One more, which is stored at once.
    void CountLevel();
};

struct MiniGameStartEventData : MiniGameCount {
    explicit MiniGameStartEventData(IGameplayModel& gameplayModel) : gameplayModel(gameplayModel) {}
    int allTasks = 0; // dishes to serve, or components on a boss level
    bool IsBoss() const { return gameplayModel.IsBossLevel(); }

private:
    IGameplayModel& gameplayModel;
};

struct MiniGameFinishEventData : MiniGameCount {
    explicit MiniGameFinishEventData(IGameplayModel& gameplayModel) : gameplayModel(gameplayModel) {}
    int time = 0;
    int correct = 0, inCorrect = 0, timeout = 0; // dishes since the last report
    void ForgetDishes() { correct = inCorrect = timeout = 0; }
    bool IsBoss() const { return gameplayModel.IsBossLevel(); }

private:
    IGameplayModel& gameplayModel;
};

struct MiniGameContinueEventData : MiniGameCount {
    int time = 0;
    Corvane::DateTime startPauseTime;
};

struct OpenWinScreenEventData {
    int miniGameNumber = 0;
};

struct CloseWinScreenEventData {
    std::string type = "click";
    int time = 0;
    Corvane::DateTime openTime;
    std::string useReward;
};

struct TutorialPassedEventData {
    int tutorialNumber = 1;
    int time = 0;
    Corvane::DateTime tutorialStartTime;
};

/// The switches as they are now.
struct OpenCloseSettingsEventData {
    explicit OpenCloseSettingsEventData(IPrefsService& prefsService) : prefsService(prefsService) {}
    bool Sound() const { return IsSwitchedOn(prefsService, SettingsSound); }
    bool Music() const { return IsSwitchedOn(prefsService, SettingsMusic); }
    bool Vibration() const { return IsSwitchedOn(prefsService, SettingsVibration); }

private:
    IPrefsService& prefsService;
};

} // namespace Orvel::Yumbalo
