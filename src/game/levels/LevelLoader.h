#pragma once
#include "corvane/core/Container.h"
#include "corvane/core/Event.h"
#include "corvane/system/DateTime.h"
#include "game/levels/LevelRecords.h"

namespace Orvel::Yumbalo {

class GameStatisticsModel;
class IAudioManager;
class IGameplayModel;
class LevelConfigurator;
class LevelSkinManager;
class TutorialHelper;
struct MiniGameContinueEventData;
struct MiniGameFinishEventData;
struct MiniGameStartEventData;

/// Turns the records of a level into a running one.
class LevelLoader {
public:
    LevelLoader(Corvane::Named<"Levels", LevelContainer> levels, LevelConfigurator& configurator,
                Corvane::Ref<LevelSkinManager> skinManager, GameStatisticsModel& statisticsModel,
                IGameplayModel& gameplayModel, IAudioManager& audioManager, Corvane::Ref<TutorialHelper> tutorialHelper,
                MiniGameFinishEventData& finishData, MiniGameStartEventData& startData,
                MiniGameContinueEventData& continueData);

    virtual ~LevelLoader() = default;

    Corvane::Event<> OnLevelChange; // every load but the first in the scene
    Corvane::Event<> OnLevelStart;  // every load, after OnLevelChange

    virtual void LoadLevel(int gameLevel);
    /// Saves the progress and loads the level after this one.
    virtual void StartNextLevel();
    /// Universal time at the end of the last load.
    Corvane::DateTime PlayedTimeOnLevel() const { return playedTimeOnLevel; }

private:
    Corvane::Ref<LevelContainer> levels;
    LevelConfigurator& configurator;
    Corvane::Ref<LevelSkinManager> skinManager;
    GameStatisticsModel& statisticsModel;
    IGameplayModel& gameplayModel;
    IAudioManager& audioManager;
    Corvane::Ref<TutorialHelper> tutorialHelper;
    MiniGameFinishEventData& finishData;
    MiniGameStartEventData& startData;
    MiniGameContinueEventData& continueData;
    bool hasLoaded = false; // a level before, in this scene
    Corvane::DateTime playedTimeOnLevel;
};

} // namespace Orvel::Yumbalo
