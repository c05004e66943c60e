/*
 * Sets up a conveyor from its template with a real model and recorded sounds. Tests change the
 * settings through belts, call Begin to configure first the model and then the conveyors, and read
 * plates and available food back.
 */
#pragma once
#include "game/GameFixture.h"
#include "game/conveyor/ConveyorManager.h"
#include "game/levels/GameplayModel.h"

#include <deque>

namespace Orvel::Yumbalo {

/// Writes down what is to be heard.
struct BeltSounds : Silence {
    std::string heard;
    void PlaySound(Ref<AudioClip> clip, AudioGroupName, bool) override { heard += clip->name + " "; }
    void StopAllSounds() override { heard += "silence "; }
    void StopLevelSounds() override { heard += "stop "; }
};

/// The belts as the game has them.
class BeltTest : public GameTest {
protected:
    BeltTest() {
        belts.bottomFoodSet = &Set({"burger", "pizza", "taco", "fries"});
        // Handed to Copy so that the manager gets its model and sounds while the copy is being
        // made.
        auto construct = [this](SceneObject& copy) {
            manager = copy.Get<ConveyorManager>();
            manager->Construct(model, audio);
        };
        world.Copy(Assets::Get<SceneObject>("templates/Conveyor"), nullptr, construct);
    }
    // The world must end here, while the model, sounds and food sets that its objects use still
    // exist.
    ~BeltTest() override { EndWorld(); }

    /// Dishes that the test keeps.
    FoodSet& Set(std::initializer_list<const char*> dishes) {
        FoodSet& set = sets.emplace_back();
        for (const char* dish : dishes) set.foodItems.push_back(&Art(dish));
        return set;
    }
    void Begin() {
        model.Configure(level);
        manager->ConfigureConveyors();
    }
    /// The lower belt with this speed and distance.
    void Begin(float speed, float distance = 1) {
        belts.bottomSpeed = speed;
        belts.bottomDistanceBetweenDishes = distance;
        Begin();
    }
    const std::vector<Ref<FoodItem>>& Plates() { return manager->BottomLine().FoodLine().Plates(); }
    const std::vector<std::string>& Available() { return model.CurrentlyAvailableFood(); }
    static float X(const FoodItem& plate) { return plate.GetTransform().Position().x; }

    // A deque, because the settings keep pointers to the sets and emplace_back leaves earlier
    // elements where they are.
    std::deque<FoodSet> sets;
    LevelSettings level;
    ConveyorSettings& belts = level.conveyorConfig;
    GameplayModel model{{}};
    BeltSounds audio;
    Ref<ConveyorManager> manager;
};

} // namespace Orvel::Yumbalo
