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

/// A level that only knows its belts.
struct BeltLevel : Orvel::Yumbalo::IGameplayModel {
    Orvel::Yumbalo::ConveyorSettings belts;
    Orvel::Yumbalo::CustomerSettings customers;
    Corvane::Ref<Orvel::Yumbalo::FoodSet> components;
    bool isPaused = false, isBoss = false;
    Corvane::Sprite* wanted = nullptr; // what the next plates carry
    std::vector<std::string> available, none;

    Orvel::Yumbalo::FoodSet* DefaultFoodSet() const override { return nullptr; }
    Orvel::Yumbalo::FoodSet* BossComponentSet() const override { return components.Get(); }
    const std::vector<std::string>& CurrentlyExpectedFood() const override { return none; }
    const std::vector<std::string>& CurrentlyAvailableFood() const override { return available; }
    const std::vector<std::string>& CurrentCustomerTypes() const override { return none; }
    bool IsPaused() const override { return isPaused; }
    void SetPaused(bool paused) override { isPaused = paused; }
    bool IsBossLevel() const override { return isBoss; }
    bool WasRewardSeenOnLevel() const override { return false; }
    void SetRewardSeenOnLevel(bool) override {}
    const Orvel::Yumbalo::ConveyorSettings& ConveyorConfig() const override { return belts; }
    const Orvel::Yumbalo::CustomerSettings& CustomerConfig() const override { return customers; }
    Corvane::Sprite* GetNewDishOrder() override { return nullptr; }
    void Configure(const Orvel::Yumbalo::LevelSettings&) override { available.clear(); }
    Corvane::Sprite* RequestNewDish(const Orvel::Yumbalo::FoodSet&) override { return wanted; }
    int GetCoinReward(int) override { return 0; }
    void RegisterCustomer(const std::string&) override {}
    void UnregisterCustomer(const std::string&) override {}
    void RegisterFood(const std::string& name) override { available.push_back(name); }
    void UnregisterFood(const std::string& name) override {
        if (auto found = std::ranges::find(available, name); found != available.end()) available.erase(found);
    }
    void UnregisterExpectedFood(const std::string&) override {}
    void AddExpectedFood(const std::string&) override {}
};

/// Writes down what is to be heard.
struct Listener : Orvel::Yumbalo::IAudioManager {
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
        level.belts.bottomFoodSet = &Set({"burger", "pizza", "taco", "fries"});
        auto construct = [this](Corvane::SceneObject& copy) {
            manager = copy.Get<Orvel::Yumbalo::ConveyorManager>();
            manager->Construct(level, audio);
        };
        world.Copy(Corvane::Assets::Get<Corvane::SceneObject>("templates/Conveyor"), nullptr, construct);
    }
    ~BeltTest() override {
        for (Corvane::Object* set : sets) world.Destroy(set);
        world.Frame(0);
    }

    /// Dishes that the test keeps.
    FoodSet& Set(std::initializer_list<const char*> dishes) {
        auto* set = Corvane::Build<FoodSet>();
        for (const char* dish : dishes) set->foodItems.push_back(&Corvane::Assets::Get<Corvane::Sprite>(dish));
        sets.push_back(set);
        return *set;
    }
    void Begin() {
        level.Configure({});
        manager->ConfigureConveyors();
    }
    /// The lower belt with this speed and distance.
    void Begin(float speed, float distance = 1) {
        level.belts.bottomSpeed = speed;
        level.belts.bottomDistanceBetweenDishes = distance;
        Begin();
    }
    const std::vector<Corvane::Ref<FoodItem>>& Plates() { return manager->BottomLine().FoodLine().Plates(); }
    static float X(const FoodItem& plate) { return plate.GetTransform().Position().x; }

    BeltLevel level;
    Listener audio;
    std::optional<Corvane::Atlas> atlas;
    std::vector<Corvane::Object*> sets;
    Corvane::Ref<Orvel::Yumbalo::ConveyorManager> manager;
};
