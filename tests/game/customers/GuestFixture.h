/*
 * Sets up guests and the counter for tests, with the models held as plain members that a test can
 * read and change. Plates and rooms are copied from the game's templates, while what they depend
 * on is handed over by hand. The settings in level have to be filled in before Begin, which passes
 * them on.
 */
#pragma once
#include "game/GameFixture.h"
#include "game/analytics/MiniGameEventData.h"
#include "game/chef_table/ChefDishesManager.h"
#include "game/customers/CustomerController.h"
#include "game/game_ui/CoinCounter.h"
#include "game/game_ui/GameUI.h"
#include "game/levels/GameStatisticsModel.h"
#include "game/levels/GameplayModel.h"
#include "game/tutorial/TutorialModel.h"

namespace Orvel::Yumbalo {

/// Customers and the chef's table as the game has them, on a level that a test fills in.
class GuestTest : public GameTest {
protected:
    GuestTest() {
        // The scene gets a container of its own, with nothing in it but the results that the
        // guests report to.
        world.ActiveScene().container = std::make_unique<Container>();
        Services().Bind<MiniGameFinishEventData>().FromInstance(results);
        // No spread, so that a test can count on the exact patience it sets.
        level.customerConfig.patienceRandomRange = 0;
        // Only the address is kept here; Begin fills the set later.
        level.conveyorConfig.bottomFoodSet = &dishes;
    }
    // Ends the world while the models below still exist, since its objects refer to them.
    ~GuestTest() override { EndWorld(); }

    Container& Services() { return *world.ActiveScene().container; }
    FoodItem& Plate(const std::string& dish) {
        auto& plate = *world.Copy(Assets::Get<SceneObject>("templates/Plate")).Get<FoodItem>();
        plate.Initialize(&Art(dish), false);
        return plate;
    }

    Witness witness;
    // Declared before the model, which takes the address of dishes, as the results and the
    // tutorial in turn take the model.
    FoodSet dishes, bossDishes;
    LevelSettings level;
    GameplayModel model{Named<"DefaultFoodSet", FoodSet>{&dishes}};
    MiniGameFinishEventData results{model};
    GameStatisticsModel statistics;
    TutorialModel tutorial{model};
};

/// With the whole counter.
class CounterTest : public GuestTest {
protected:
    CounterTest() {
        // The interface has tests of its own, so here it is switched off.
        WriteContent("Room.json", R"({ "name": "Room", "children": [
            { "name": "Interface", "active": false, "components": [{ "type": "GameUI" }, { "type": "CoinCounter", "id": "coins", "coinReceived": "coin" }] },
            { "name": "Table", "template": "templates/ChefTable" },
            { "name": "Guests", "template": "templates/CustomerController",
              "components": [{ "type": "CustomerController", "coinCounter": "#coins" }] }]})");
        SceneObject& room = world.Copy(Assets::Get<SceneObject>("Room"));
        Find<CoinCounter>(room).Construct(statistics, witness, witness);
        table = &Find<ChefDishesManager>(room);
        // The table is ready before the counter, which is given it below.
        table->Construct(model);
        counter = &Find<CustomerController>(room);
        counter->Construct(statistics, model, table, &Find<GameUI>(room), witness, tutorial, witness);
    }
    // The interface is inactive, so a plain search would not find its parts.
    template<class T> static T& Find(SceneObject& room) { return *room.GetInChildren<T>(Search::InactiveToo); }

    /// Begins the level, with one plate of each dish on the belts.
    void Begin(const std::vector<std::string>& onBelts) {
        // Adds to the set without clearing it, so a second Begin in one test keeps the earlier
        // dishes. The set has to be filled before Configure reads the level.
        for (const std::string& dish : onBelts) dishes.foodItems.push_back(&Art(dish));
        model.Configure(level);
        statistics.StartNewLevel(level.customerConfig);
        for (const std::string& dish : onBelts) model.RegisterFood(dish);
        counter->ConfigureCustomers();
        counter->StartLevel();
        table->Initialize();
    }
    // Null while the row has nobody, as between two guests.
    Customer* Guest(std::size_t row) { return counter->Rows()[row]->CurrentCustomer(); }
    // Needs a guest still to come in each row, as a row without one never meets the condition.
    void WaitForOrders() {
        RunUntil([&] {
            return std::ranges::all_of(counter->Rows(), [](auto& row) {
                return row->CurrentCustomer() && row->CurrentCustomer()->IsWaiting();
            });
        });
    }
    // Only for a guest that has ordered, since the plate is made after its current dish.
    bool Serve(Customer& guest) { return guest.TryTakeItem(Plate(guest.CurrentDish()->name)); }

    Ref<ChefDishesManager> table;
    Ref<CustomerController> counter;
};

} // namespace Orvel::Yumbalo
