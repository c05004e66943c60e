#pragma once
#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/core/Container.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Camera.h"
#include "corvane/input/Input.h"
#include "corvane/system/Device.h"
#include "corvane/system/Preferences.h"
#include "corvane/ui/Button.h"
#include "framework/help_hand/HelpHand.h"
#include "game/GameTypes.h"
#include "game/StartGame.h"
#include "game/conveyor/ConveyorLine.h"
#include "game/customers/CustomerRow.h"
#include "game/game_ui/GameUI.h"
#include "game/levels/LevelLoader.h"
#include "game/tutorial/TutorialHelper.h"
#include "game/tutorial/TutorialModel.h"

namespace Orvel::Yumbalo {

/// The whole game on a first level that a test may change, played by one finger.
class TutorialTest : public ContentTest {
protected:
    TutorialTest() {
        Corvane::Screen::width = 1280;
        Corvane::Screen::height = 720;
        Corvane::ThisDevice().safeArea = {0, 0, 1280, 720};
        Corvane::Content::AddFolder(ORVEL_CONTENT);
        Corvane::Content::AddFolder(ORVEL_ASSETS);
        Corvane::Preferences::Open(folder);
        RegisterGameTypes();
        atlas.emplace();
        level = &Corvane::Assets::Get<LevelSettings>("settings/levels/Level01");
    }
    ~TutorialTest() override { EndWorld(); }

    /// Starts the game and presses the play button.
    void Play() {
        Task<> start = StartGame();
        RunUntil([&] { return !start.IsRunning(); });
        Run(0.1f);
        world.FindByPath("Play/Background")->Get<Corvane::Button>()->OnPointerClick({});
    }
    /// Runs until a condition holds, or for a minute.
    template<class Condition> void RunUntil(Condition condition) {
        for (int frame = 0; frame < 60 * 60 && !condition(); ++frame) world.Frame(1 / 60.0f);
        ASSERT_TRUE(condition());
    }
    template<class T> T& Service() { return world.ActiveScene().container->Resolve<T>(); }

    std::vector<FoodItem*> Plates() {
        std::vector<FoodItem*> plates;
        for (ConveyorLine* belt : world.FindAll<ConveyorLine>())
            for (const auto& plate : belt->FoodLine().Plates()) plates.push_back(&*plate);
        return plates;
    }
    Customer* Guest(std::size_t row = 0) { return world.FindAll<CustomerRow>()[row]->CurrentCustomer(); }

    /// The finger does this at a place of the world, and a frame passes.
    void Finger(Corvane::DeviceEvent::Kind kind, Corvane::Vector2 place) {
        Corvane::Vector3 pixels = Corvane::Camera::Main()->WorldToScreenPoint(place);
        Corvane::Input::Feed(
            {kind, 1, {pixels.x / float(Corvane::Screen::width), 1 - pixels.y / float(Corvane::Screen::height)}, {}});
        world.Frame(1 / 60.0f);
    }
    void Drag(const FoodItem& plate, Corvane::Vector2 to) {
        Finger(Corvane::DeviceEvent::Kind::TouchBegan, plate.GetTransform().Position());
        Finger(Corvane::DeviceEvent::Kind::TouchMoved, to);
    }
    void Drop(Corvane::Vector2 place) { Finger(Corvane::DeviceEvent::Kind::TouchEnded, place); }
    static Corvane::Vector2 Mouth(const Customer& guest) {
        return guest.GetTransform().Position() + Corvane::Vector3(0, 2);
    }

    template<class T = void> using Task = Corvane::Task<T>;
    std::optional<Corvane::Atlas> atlas;
    Corvane::Ref<LevelSettings> level;
};

} // namespace Orvel::Yumbalo
