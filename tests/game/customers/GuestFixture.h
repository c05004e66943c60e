#pragma once
#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/core/Container.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/system/Device.h"
#include "game/GameTypes.h"
#include "game/analytics/MiniGameEventData.h"
#include "game/audio/IAudioManager.h"
#include "game/audio/IVibrationManager.h"
#include "game/chef_table/ChefDishesManager.h"
#include "game/customers/CustomerController.h"
#include "game/game_ui/CoinCounter.h"
#include "game/game_ui/GameUI.h"
#include "game/levels/GameStatisticsModel.h"
#include "game/levels/GameplayModel.h"
#include "game/tutorial/TutorialModel.h"

/// Customers and the chef's table as the game has them, on a level that a test fills in.
class GuestTest : public ContentTest {
protected:
    struct Silence : Orvel::Yumbalo::IAudioManager, Orvel::Yumbalo::IVibrationManager {
        void PlaySound(Corvane::Ref<Corvane::AudioClip>, Orvel::Yumbalo::AudioGroupName, bool) override {}
        void PlayMusic(Corvane::Ref<Corvane::AudioClip>) override {}
        void UpdateSound() override {}
        void UpdateMusic() override {}
        void StopAllSounds() override {}
        void StopLevelSounds() override {}
        void CoinVibration() override {}
        void CorrectVibration() override {}
        void IncorrectVibration() override {}
        void UpdateSettings() override {}
    };

    explicit GuestTest(float screenWidth = 1280) {
        Corvane::ThisDevice().safeArea = {0, 0, screenWidth, 720};
        Corvane::Content::AddFolder(ORVEL_ASSETS);
        Corvane::Content::AddFolder(ORVEL_CONTENT);
        Orvel::Yumbalo::RegisterGameTypes();
        atlas.emplace();
        world.ActiveScene().container = std::make_unique<Corvane::Container>();
        Services().Bind<Orvel::Yumbalo::MiniGameFinishEventData>().FromInstance(results);
        level.customerConfig.patienceRandomRange = 0;
        level.conveyorConfig.bottomFoodSet = &dishes;
    }
    ~GuestTest() override { EndWorld(); }

    Corvane::Container& Services() { return *world.ActiveScene().container; }
    static Corvane::Sprite& Picture(const std::string& name) { return Corvane::Assets::Get<Corvane::Sprite>(name); }

    Orvel::Yumbalo::FoodItem& Plate(const std::string& dish) {
        auto& plate =
            *world.Copy(Corvane::Assets::Get<Corvane::SceneObject>("templates/Plate")).Get<Orvel::Yumbalo::FoodItem>();
        plate.Initialize(&Picture(dish), false);
        return plate;
    }

    /// Runs in short steps until a condition holds, or for half a minute.
    template<class Condition> void RunUntil(Condition condition) {
        for (int frame = 0; frame < 30 * 60 && !condition(); ++frame) world.Frame(1 / 60.0f);
        ASSERT_TRUE(condition());
    }

    std::optional<Corvane::Atlas> atlas;
    Silence silence;
    Orvel::Yumbalo::FoodSet dishes, bossDishes;
    Orvel::Yumbalo::LevelSettings level;
    Orvel::Yumbalo::GameplayModel model{Corvane::Named<"DefaultFoodSet", Orvel::Yumbalo::FoodSet>{&dishes}};
    Orvel::Yumbalo::MiniGameFinishEventData results{model};
    Orvel::Yumbalo::GameStatisticsModel statistics;
    Orvel::Yumbalo::TutorialModel tutorial{model};
};

/// With the whole counter.
class CounterTest : public GuestTest {
protected:
    explicit CounterTest(float screenWidth = 1280) : GuestTest(screenWidth) {
        // The interface has tests of its own, so here it is switched off.
        WriteContent("Room.json", R"({ "name": "Room", "children": [
            { "name": "Interface", "active": false, "components": [{ "type": "GameUI" }, { "type": "CoinCounter", "id": "coins" }] },
            { "name": "Table", "template": "templates/ChefTable" },
            { "name": "Guests", "template": "templates/CustomerController",
              "components": [{ "type": "CustomerController", "coinCounter": "#coins" }] }]})");
        Corvane::SceneObject& room = world.Copy(Corvane::Assets::Get<Corvane::SceneObject>("Room"));
        Find<Orvel::Yumbalo::CoinCounter>(room).Construct(statistics, silence, silence);
        table = &Find<Orvel::Yumbalo::ChefDishesManager>(room);
        table->Construct(model);
        counter = &Find<Orvel::Yumbalo::CustomerController>(room);
        counter->Construct(statistics, model, table, &Find<Orvel::Yumbalo::GameUI>(room), silence, tutorial, silence);
    }
    template<class T> static T& Find(Corvane::SceneObject& room) {
        return *room.GetInChildren<T>(Corvane::Search::InactiveToo);
    }

    /// Begins the level, with one plate of each dish on the belts.
    void Begin(const std::vector<std::string>& onBelts) {
        for (const std::string& dish : onBelts) dishes.foodItems.push_back(&Picture(dish));
        model.Configure(level);
        statistics.StartNewLevel(level.customerConfig);
        for (const std::string& dish : onBelts) model.RegisterFood(dish);
        counter->ConfigureCustomers();
        counter->StartLevel();
        table->Initialize();
    }
    Orvel::Yumbalo::Customer* Guest(std::size_t row) { return counter->Rows()[row]->CurrentCustomer(); }
    void WaitForOrders() {
        RunUntil([&] {
            return std::ranges::all_of(counter->Rows(), [](auto& row) {
                return row->CurrentCustomer() && row->CurrentCustomer()->IsWaiting();
            });
        });
    }
    bool Serve(Orvel::Yumbalo::Customer& guest) { return guest.TryTakeItem(Plate(guest.CurrentDish()->name)); }

    Corvane::Ref<Orvel::Yumbalo::ChefDishesManager> table;
    Corvane::Ref<Orvel::Yumbalo::CustomerController> counter;
};
