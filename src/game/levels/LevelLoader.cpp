/*
 * Takes a level from a counter to running play. The counter picks a record, which goes to the
 * skins, the gameplay model and the statistics before the configurator builds the level from them.
 * The two events come last, so their handlers find the level in place.
 */
#include "game/levels/LevelLoader.h"

#include "game/analytics/MiniGameEventData.h"
#include "game/audio/IAudioManager.h"
#include "game/levels/GameStatisticsModel.h"
#include "game/levels/LevelConfigurator.h"
#include "game/levels/LevelSkinManager.h"
#include "game/tutorial/TutorialHelper.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

LevelLoader::LevelLoader(Named<"Levels", LevelContainer> levels, LevelConfigurator& configurator,
                         Ref<LevelSkinManager> skinManager, GameStatisticsModel& statisticsModel,
                         IGameplayModel& gameplayModel, IAudioManager& audioManager, Ref<TutorialHelper> tutorialHelper,
                         MiniGameFinishEventData& finishData, MiniGameStartEventData& startData,
                         MiniGameContinueEventData& continueData)
    : levels(levels.Get()),
      configurator(configurator),
      skinManager(skinManager),
      statisticsModel(statisticsModel),
      gameplayModel(gameplayModel),
      audioManager(audioManager),
      tutorialHelper(tutorialHelper),
      finishData(finishData),
      startData(startData),
      continueData(continueData) {}

void LevelLoader::LoadLevel(int gameLevel) {
    // With 20 levels, counter 19 gives index 19, 20 gives 20 % 10 + 10 = 10, and 25 gives 15.
    const LevelSettings& level = *levels->levels[std::size_t(LevelIndex(gameLevel, int(levels->levels.size())))];
    const CustomerSettings& customers = level.customerConfig;
    finishData.CountLevel();
    continueData.CountLevel();
    startData.CountLevel();

    skinManager->SetBackgroundArt(level.generalConfig.backgroundIndex);
    skinManager->SetConveyorArt(level.generalConfig.conveyorArtIndex);
    gameplayModel.Configure(level);
    statisticsModel.StartNewLevel(customers);
    configurator.ConfigureLevel();
    tutorialHelper->StartLevel();
    audioManager.UpdateSound();
    audioManager.UpdateMusic();
    gameplayModel.SetPaused(false);

    int partsPerDish = level.generalConfig.bossLevel ? 3 : 1;
    // With 3 customers per row, 2 plates each and 2 rows this is 12, or 36 on a boss level. The
    // random ranges of the settings don't enter into it.
    startData.allTasks =
        customers.customersPerRowCount * customers.platesPerCustomer * customers.customerRows * partsPerDish;
    // The exchange sets the flag and yields its old value, so the first load skips OnLevelChange.
    if (std::exchange(hasLoaded, true)) OnLevelChange();
    OnLevelStart();
    // Set after both events: a handler that asks for PlayedTimeOnLevel still gets the time of the
    // load before.
    playedTimeOnLevel = DateTime::UtcNow();
}

void LevelLoader::StartNextLevel() {
    tutorialHelper->EndLevel();
    statisticsModel.SaveProgress();
    // The number is read after SaveProgress, so a change made by saving counts for this load.
    LoadLevel(statisticsModel.currentLevel);
}

} // namespace Orvel::Yumbalo
