/*
 * Raises the request for help in two ways: at once when a dish is wrong, or from the tick when the
 * idle time passes its limit. A correct dish after errors ends the need. Idle time adds up only
 * after the introduction has been passed and while the game isn't paused.
 */
#include "game/tutorial/TutorialModel.h"

#include "corvane/core/Clock.h"
#include "corvane/system/Preferences.h"
#include "game/levels/IGameplayModel.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

constexpr const char* TutorialPassedKey = "TutorialPassed";
constexpr float DelayBeforeHelp = 15; // seconds without a drag

TutorialModel::TutorialModel(IGameplayModel& gameplayModel)
    : gameplayModel(gameplayModel),
      firstLevelTutorialPassed(Preferences::Get(TutorialPassedKey, 0) == 1) {}

void TutorialModel::ReceiveDish(bool correct) {
    if (!correct) {
        ++consecutiveErrors;
        OnShouldShowHelp(true);
    } else if (std::exchange(consecutiveErrors, 0) > 0) {
        timeSinceLastAction = 0;
        OnHelpReceived();
    }
}

void TutorialModel::Tick() {
    if (gameplayModel.IsPaused() || !firstLevelTutorialPassed) {
        timeSinceLastAction = 0;
        return;
    }
    timeSinceLastAction += Time().delta;
    // The time isn't reset here, so the event comes again on each tick until something sets it
    // back to 0.
    if (timeSinceLastAction > DelayBeforeHelp) OnShouldShowHelp(true);
}

void TutorialModel::TutorialShown() {
    firstLevelTutorialPassed = true;
    Preferences::Set(TutorialPassedKey, 1);
}

} // namespace Orvel::Yumbalo
