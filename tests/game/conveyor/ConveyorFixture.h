#pragma once
#include "corvane/EngineFixture.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/scene/World.h"
#include "corvane/system/Device.h"
#include "game/GameTypes.h"
#include "game/audio/IAudioManager.h"
#include "game/conveyor/ConveyorManager.h"
#include "game/levels/GameplayModel.h"

/// Writes down what is to be heard.
struct BeltSounds : Orvel::Yumbalo::IAudioManager {
    std::string heard;

    void PlaySound(Corvane::Ref<Corvane::AudioClip> clip, Orvel::Yumbalo::AudioGroupName, bool) override {
        heard += clip->name + " ";
    }
    void PlayMusic(Corvane::Ref<Corvane::AudioClip>) override {}
    void UpdateSound() override {}
    void UpdateMusic() override {}
    void StopAllSounds() override { heard += "silence "; }
    void StopLevelSounds() override { heard += "stop "; }
};

/// The belts as the game has them, on a screen of 16 by 9.
class BeltTest : public EngineTest {
protected:
    using FoodItem = Orvel::Yumbalo::FoodItem;
    using FoodSet = Orvel::Yumbalo::FoodSet;

    BeltTest() {
        Corvane::ThisDevice().safeArea = {0, 0, 1280, 720};
        Corvane::Content::AddFolder(ORVEL_ASSETS);
        Corvane::Content::AddFolder(ORVEL_CONTENT);
        Orvel::Yumbalo::RegisterGameTypes();
        atlas.emplace();
        belts.bottomFoodSet = &Set({"burger", "pizza", "taco", "fries"});
        auto construct = [this](Corvane::SceneObject& copy) {
            manager = copy.Get<Orvel::Yumbalo::ConveyorManager>();
            manager->Construct(model, audio);
        };
        world.Copy(Corvane::Assets::Get<Corvane::SceneObject>("templates/Conveyor"), nullptr, construct);
    }
    ~BeltTest() override {
        for (Corvane::Object* asset : assets) world.Destroy(asset);
        world.Frame(0);
    }

    /// Dishes that the test keeps.
    FoodSet& Set(std::initializer_list<const char*> dishes) {
        auto& set = New<FoodSet>();
        for (const char* dish : dishes) set.foodItems.push_back(&Corvane::Assets::Get<Corvane::Sprite>(dish));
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
    const std::vector<Corvane::Ref<FoodItem>>& Plates() { return manager->BottomLine().FoodLine().Plates(); }
    const std::vector<std::string>& Available() { return model.CurrentlyAvailableFood(); }
    static float X(const FoodItem& plate) { return plate.GetTransform().Position().x; }

    template<class T> T& New() {
        T* asset = Corvane::Build<T>();
        assets.push_back(asset);
        return *asset;
    }
    std::vector<Corvane::Object*> assets;
    Orvel::Yumbalo::LevelSettings& level = New<Orvel::Yumbalo::LevelSettings>();
    Orvel::Yumbalo::ConveyorSettings& belts = level.conveyorConfig;
    Orvel::Yumbalo::GameplayModel model{{}};
    BeltSounds audio;
    std::optional<Corvane::Atlas> atlas;
    Corvane::Ref<Orvel::Yumbalo::ConveyorManager> manager;
};
