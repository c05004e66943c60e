/*
 * Builds a world that holds the game's interface and binds objects owned by the fixture as its
 * services, so that a test can set and read them directly. The constructor does the wiring, Open
 * copies the interface, loads level 0 and starts it, and Play goes on to press the button and wait
 * for the blinds. The interface writes into the same witness, statistics and levels that the test
 * reads afterwards. Open has to run before ui or victory is used.
 */
#pragma once
#include "corvane/platform/Opener.h"
#include "corvane/system/Preferences.h"
#include "game/GameFixture.h"
#include "game/ReadyAds.h"
#include "game/analytics/MiniGameEventData.h"
#include "game/conveyor/DragNDropInput.h"
#include "game/game_ui/GameUI.h"
#include "game/game_ui/VictoryScreen.h"
#include "game/levels/GameStatisticsModel.h"
#include "game/levels/GameplayModel.h"
#include "game/levels/LevelConfigurator.h"
#include "game/levels/LevelLoader.h"
#include "game/levels/LevelSkinManager.h"
#include "game/reward_character/RewardManOnWinScreenCall.h"
#include "game/settings/SettingsPopupView.h"
#include "game/tutorial/TutorialHelper.h"
#include "game/views/DefaultViewFactory.h"

namespace Orvel::Yumbalo {

/// Levels without customers and belts.
struct EmptyLevels : LevelLoader {
    using LevelLoader::LevelLoader;
    // Has to be set before the first LoadLevel, which uses it unchecked.
    GameStatisticsModel* statistics = nullptr;
    std::vector<int> loaded;

    void LoadLevel(int gameLevel) override {
        loaded.push_back(gameLevel);
        statistics->StartNewLevel({});
        // The first load, such as the one in Open, is no change of level; from the second on they
        // are announced.
        if (loaded.size() > 1) OnLevelChange();
    }
    void StartNextLevel() override {
        // currentLevel is read only after the saving, so an advance made by then decides what
        // loads: after level 0, loaded holds 0 and 1.
        statistics->SaveProgress();
        LoadLevel(statistics->currentLevel);
    }
};

/// The interface as it is in the game.
class GameInterfaceTest : public GameTest {
protected:
    GameInterfaceTest() {
        // Made in the body, when the members it is handed have all been built.
        levels.emplace(Named<"Levels", LevelContainer>{}, configurator, nullptr, statistics, level, witness, nullptr,
                       finishData, startData, continueData);
        levels->statistics = &statistics;

        MakeMainCamera();
        Container& container = *world.container;
        ads = &InstallServicesWithReadyAds(container);
        // One object hears both sounds and vibrations, so Take gives them in the order they came.
        container.Bind<Witness>().To<IAudioManager, IVibrationManager>().FromInstance(witness);
        container.Bind<GameplayModel>().To<IGameplayModel>().FromInstance(level);
        container.Bind<EmptyLevels>().To<LevelLoader>().FromInstance(*levels);
        container.Bind<GameStatisticsModel>().FromInstance(statistics);
        container.Bind<MiniGameFinishEventData>().FromInstance(finishData);
        container.Bind<OpenWinScreenEventData>().FromInstance(openData);
        container.Bind<CloseWinScreenEventData>().FromInstance(closeData);
        container.Bind<DragNDropInput>().To<DragNDropInput, ITickable>().FromInstance(input);
        container.Bind<Opener>().FromInstance(opener);
        container.Bind<RewardManOnWinScreenCall>();
    }

    // The world has to end while the members bound into it still live; a base destructor would run
    // only after they are gone.
    ~GameInterfaceTest() override { EndWorld(); }

    /// The scene begins.
    void Open(const char* interfaceTemplate = "templates/GameInterface") {
        root = &world.container->Copy(Assets::Get<SceneObject>(interfaceTemplate));
        ui = root->Get<GameUI>();
        // The screen is inactive until a level ends, and a plain search would miss it.
        victory = root->GetInChildren<VictoryScreen>(Search::InactiveToo);
        levels->LoadLevel(0);
        ui->StartLevel();
    }
    /// An object of the interface, or null while it is hidden.
    SceneObject* Find(const char* path) { return world.FindByPath(path); }
    /// A finger taps on an object of the interface.
    void Press(const char* path) {
        SceneObject* object = Find(path);
        // A failed ASSERT leaves only Press; the test that called it runs on.
        ASSERT_TRUE(object) << path;
        Tap(OnScreen(object->GetTransform().Position()));
    }
    /// From the opening to the time when the blinds are open.
    void Play(const char* interfaceTemplate = "templates/GameInterface") {
        Open(interfaceTemplate);
        Run(0.1f);
        Press("Play");
        Run(1.7f);
    }

    ReadyAds* ads = nullptr;
    Witness witness;
    Opener opener{""};
    GameplayModel level{{}};
    GameStatisticsModel statistics;
    // This and the next take level in their initializers, so level has to stay declared above
    // them.
    MiniGameStartEventData startData{level};
    MiniGameFinishEventData finishData{level};
    MiniGameContinueEventData continueData;
    OpenWinScreenEventData openData;
    CloseWinScreenEventData closeData;
    LevelConfigurator configurator{nullptr, nullptr, nullptr};
    // Declared below the objects it refers to, so it is destroyed before them.
    std::optional<EmptyLevels> levels;
    DragNDropInput input;

    Ref<SceneObject> root;
    Ref<GameUI> ui;
    Ref<VictoryScreen> victory;
};

} // namespace Orvel::Yumbalo
