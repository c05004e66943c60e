#pragma once
#include "corvane/system/Preferences.h"
#include "corvane/ui/Button.h"
#include "framework/help_hand/HelpHand.h"
#include "game/GameFixture.h"
#include "game/StartGame.h"
#include "game/conveyor/ConveyorLine.h"
#include "game/customers/CustomerRow.h"
#include "game/game_ui/GameUI.h"
#include "game/levels/LevelLoader.h"
#include "game/tutorial/TutorialHelper.h"
#include "game/tutorial/TutorialModel.h"

namespace Orvel::Yumbalo {

/// The whole game on a first level that a test may change, played by one finger.
class TutorialTest : public GameTest {
protected:
    /// Starts the game and presses the play button.
    void Play() {
        Task<> start = StartGame();
        RunUntil([&] { return !start.IsRunning(); });
        Run(0.1f);
        world.FindByPath("Play/Background")->Get<Button>()->OnPointerClick({});
    }

    std::vector<FoodItem*> Plates() {
        std::vector<FoodItem*> plates;
        for (ConveyorLine* belt : world.FindAll<ConveyorLine>())
            for (const auto& plate : belt->FoodLine().Plates()) plates.push_back(&*plate);
        return plates;
    }
    /// The only plate that can be picked up, or null.
    FoodItem* Target() {
        std::vector<FoodItem*> plates = Plates();
        std::erase_if(plates, [](FoodItem* plate) { return !plate->IsDraggable; });
        return plates.size() == 1 ? plates[0] : nullptr;
    }
    Customer* Guest(std::size_t row = 0) { return world.FindAll<CustomerRow>()[row]->CurrentCustomer(); }

    void Drag(const FoodItem& plate, Vector2 to) {
        Touch(TouchKind::TouchBegan, OnScreen(plate.GetTransform().Position()));
        Touch(TouchKind::TouchMoved, OnScreen(to));
    }
    void Drop(Vector2 place) { Touch(TouchKind::TouchEnded, OnScreen(place)); }
    static Vector2 Mouth(const Customer& guest) { return guest.GetTransform().Position() + Vector3(0, 1); }

    Ref<LevelSettings> level = &Assets::Get<LevelSettings>("settings/levels/Level01");
};

} // namespace Orvel::Yumbalo
