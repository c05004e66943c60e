#pragma once
#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/core/Container.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Camera.h"
#include "corvane/input/Input.h"
#include "corvane/system/Preferences.h"
#include "framework/vizu_services/KeyValuePrefsService.h"
#include "game/GameTypes.h"
#include "game/analytics/MiniGameEventData.h"
#include "game/conveyor/DragNDropInput.h"
#include "game/game_ui/GameUI.h"
#include "game/game_ui/VictoryScreen.h"
#include "game/levels/GameStatisticsModel.h"
#include "game/levels/GameplayModel.h"
#include "game/levels/LevelConfigurator.h"
#include "game/levels/LevelLoader.h"
#include "game/levels/LevelSkinManager.h"
#include "game/settings/SettingsPopupView.h"
#include "game/tutorial/TutorialHelper.h"
#include "game/views/DefaultViewFactory.h"

namespace Orvel::Yumbalo {

/// Writes down what the interface asks of others.
struct Witness : IAudioManager, IVibrationManager, IAdvertisementProvider {
    std::vector<std::string> seen;
    std::vector<std::string> Take() { return std::exchange(seen, {}); }

    void PlaySound(Corvane::Ref<Corvane::AudioClip> clip, AudioGroupName, bool) override { seen.push_back(clip->name); }
    void CoinVibration() override { seen.push_back("vibration"); }
    void ShowBanner() override { seen.push_back("banner shown"); }
    void HideBanner() override { seen.push_back("banner hidden"); }

    void PlayMusic(Corvane::Ref<Corvane::AudioClip>) override {}
    void UpdateSound() override {}
    void UpdateMusic() override {}
    void StopAllSounds() override {}
    void StopLevelSounds() override {}
    void CorrectVibration() override {}
    void IncorrectVibration() override {}
    void UpdateSettings() override {}
};

/// Levels without customers and belts.
struct EmptyLevels : LevelLoader {
    using LevelLoader::LevelLoader;
    GameStatisticsModel* statistics = nullptr;
    std::vector<int> loaded;

    void LoadLevel(int gameLevel) override {
        loaded.push_back(gameLevel);
        statistics->StartNewLevel({});
        if (loaded.size() > 1) OnLevelChange();
    }
    void StartNextLevel() override {
        statistics->SaveProgress();
        LoadLevel(statistics->currentLevel);
    }
};

/// The interface as it is in the game.
class GameInterfaceTest : public ContentTest {
protected:
    GameInterfaceTest() {
        Corvane::Content::AddFolder(ORVEL_CONTENT);
        Corvane::Content::AddFolder(ORVEL_ASSETS);
        Corvane::Preferences::Open(folder);
        RegisterGameTypes();
        atlas.emplace();
        levels.emplace(Corvane::Named<"Levels", LevelContainer>{}, configurator, nullptr, statistics, level, witness,
                       nullptr, finishData, startData, continueData);
        levels->statistics = &statistics;

        Corvane::SceneObject& camera = world.Create("Camera");
        camera.tag = "MainCamera";
        camera.Add<Corvane::Camera>().orthographicSize = 6.8f;

        Corvane::Container& container = *world.container;
        container.Bind<Witness>().To<IAudioManager, IVibrationManager, IAdvertisementProvider>().FromInstance(witness);
        container.Bind<GameplayModel>().To<IGameplayModel>().FromInstance(level);
        container.Bind<EmptyLevels>().To<LevelLoader>().FromInstance(*levels);
        container.Bind<GameStatisticsModel>().FromInstance(statistics);
        container.Bind<MiniGameFinishEventData>().FromInstance(finishData);
        container.Bind<OpenWinScreenEventData>().FromInstance(openData);
        container.Bind<CloseWinScreenEventData>().FromInstance(closeData);
        container.Bind<DragNDropInput>().To<DragNDropInput, Corvane::ITickable>().FromInstance(input);
        container.Bind<Corvane::Opener>().FromInstance(opener);
        container.Bind<KeyValuePrefsService>().To<IPrefsService>();
        BindSettings(container);
        container.Bind<ButtonLocker>();
        container.Bind<CanvasStorage>().FromTemplate(
            Corvane::Assets::Get<Corvane::SceneObject>("templates/CanvasStorage"));
        container.Bind<DefaultViewFactory>();
    }

    ~GameInterfaceTest() override { EndWorld(); }

    /// The scene begins.
    void Open(const char* interfaceTemplate = "templates/GameInterface") {
        root = &world.container->Copy(Corvane::Assets::Get<Corvane::SceneObject>(interfaceTemplate));
        ui = root->Get<GameUI>();
        victory = root->GetInChildren<VictoryScreen>(Corvane::Search::InactiveToo);
        levels->LoadLevel(0);
        ui->StartLevel();
    }
    /// An object of the interface, or null while it is hidden.
    Corvane::SceneObject* Find(const char* path) { return world.FindByPath(path); }
    /// A finger taps on the screen, whose corners are (0, 0) and (1, 1).
    void Tap(Corvane::Vector2 place) {
        using Kind = Corvane::DeviceEvent::Kind;
        for (Kind kind : {Kind::TouchBegan, Kind::TouchEnded}) {
            Corvane::Input::Feed({kind, 1, {place.x, 1 - place.y}, {}});
            Run(0.01f);
        }
    }
    /// A finger taps on an object of the interface.
    void Press(const char* path) {
        Corvane::SceneObject* object = Find(path);
        ASSERT_TRUE(object) << path;
        Tap(Corvane::Camera::Main()->WorldToViewportPoint(object->GetTransform().Position()));
    }
    /// From the opening to the time when the blinds are open.
    void Play(const char* interfaceTemplate = "templates/GameInterface") {
        Open(interfaceTemplate);
        Run(0.1f);
        Press("Play");
        Run(1.7f);
    }

    using KeyValuePrefsService = Template::Vizu::KeyValuePrefsService;
    using ButtonLocker = Template::Vizu::ButtonLocker;
    using CanvasStorage = Template::Vizu::CanvasStorage;

    std::optional<Corvane::Atlas> atlas;
    Witness witness;
    Corvane::Opener opener{""};
    GameplayModel level{{}};
    GameStatisticsModel statistics;
    MiniGameStartEventData startData{level};
    MiniGameFinishEventData finishData{level};
    MiniGameContinueEventData continueData;
    OpenWinScreenEventData openData;
    CloseWinScreenEventData closeData;
    LevelConfigurator configurator{nullptr, nullptr, nullptr};
    std::optional<EmptyLevels> levels;
    DragNDropInput input;

    Corvane::Ref<Corvane::SceneObject> root;
    Corvane::Ref<GameUI> ui;
    Corvane::Ref<VictoryScreen> victory;
};

} // namespace Orvel::Yumbalo
