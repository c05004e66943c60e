/*
 * Checks the rules by which a GameplayModel picks dishes, pays customers and keeps their types.
 * The fixture owns the sprites, and the food sets and the model work with plain pointers to them.
 * A test fills the sets, puts them into the level's settings and calls Configure before it
 * registers food or asks for dishes. Answers that depend on chance are drawn 200 times and
 * compared as a set, so a test tells which answers are possible, not how often they come.
 */
#include "game/levels/GameplayModel.h"

#include <gmock/gmock.h>
#include <set>

using namespace Corvane;
using namespace Orvel::Yumbalo;
using testing::UnorderedElementsAre;
using Names = std::vector<std::string>;

namespace {

class GameplayModelTest : public testing::Test {
protected:
    void Fill(FoodSet& set, const Names& names) {
        for (const std::string& name : names) {
            // The vector holds owning pointers, so a sprite stays at its address when the vector
            // grows and the pointers in the food sets remain valid.
            sprites.emplace_back(new Sprite)->name = name;
            set.foodItems.push_back(sprites.back().get());
        }
    }
    /// All answers to a question that draws.
    static std::set<std::string> Draw(const std::function<Sprite*()>& ask) {
        std::set<std::string> answers;
        // With so many draws it is practically impossible that one of a few likely answers never
        // comes up.
        for (int i = 0; i < 200; ++i) {
            Sprite* dish = ask();
            // A null answer becomes "none", so a test can expect it like any other name.
            answers.insert(dish ? dish->name : "none");
        }
        return answers;
    }

    std::vector<std::unique_ptr<Sprite>> sprites;
    FoodSet top, bottom, standard;
    LevelSettings level;
    // The model is given the address of the standard set, which is therefore declared before it
    // and outlives it.
    GameplayModel model{Named<"DefaultFoodSet", FoodSet>{&standard}};
};

TEST_F(GameplayModelTest, OrdersWhatRidesLongest) {
    Fill(bottom, {"a", "b", "c", "d"});
    level.conveyorConfig.bottomFoodSet = &bottom;
    // Names stand in the order in which they came onto the belts. Dishes waited for or just had
    // drop out first, then the later half of the rest is drawn from. With a, b, c and d on the
    // belts, d waited for and c just had, a and b are left and b is the order.
    struct {
        Names onBelts, waitedFor, justHad;
        std::set<std::string> orders;
    } cases[] = {
        {{"a"}, {}, {}, {"a"}},
        {{"a", "b"}, {}, {}, {"b"}},
        {{"a", "b", "c"}, {}, {}, {"b", "c"}},
        {{"b", "a", "a"}, {}, {}, {"a"}},
        {{"a", "b", "c", "d"}, {"d"}, {"c"}, {"b"}},
        {{"a", "b", "c", "d"}, {}, {"d", "c", "b", "a"}, {"d"}}, // only three are remembered
        {{"a", "b"}, {"a"}, {"b"}, {"b"}},                       // nothing new: all of them
        {{"a", "unknown"}, {}, {}, {"a"}},
        {{"unknown"}, {}, {}, {"none"}},
        {{}, {}, {}, {"none"}},
    };
    for (const auto& each : cases) {
        auto order = [&] {
            // Each draw starts from a freshly configured model. Otherwise the order of one draw
            // would count as waited for in the next and change its answer.
            model.Configure(level);
            for (const std::string& name : each.onBelts) model.RegisterFood(name);
            for (const std::string& name : each.waitedFor) model.AddExpectedFood(name);
            for (const std::string& name : each.justHad) model.UnregisterExpectedFood(name);
            std::size_t before = model.CurrentlyExpectedFood().size();
            Sprite* dish = model.GetNewDishOrder();
            // A dish that is ordered is also noted as expected, while a null answer must leave
            // that list as it was.
            EXPECT_EQ(model.CurrentlyExpectedFood().size(), before + (dish ? 1 : 0));
            return dish;
        };
        EXPECT_EQ(Draw(order), each.orders) << testing::PrintToString(each.onBelts);
    }
}

TEST_F(GameplayModelTest, BeltsBringBackWhatIsMissing) {
    Fill(bottom, {"a", "b", "c"});
    Fill(top, {"x", "y"});
    level.conveyorConfig.bottomFoodSet = &bottom;
    model.Configure(level);
    auto request = [&](FoodSet& set) { return Draw([&] { return model.RequestNewDish(set); }); };
    EXPECT_THAT(request(bottom), UnorderedElementsAre("a", "b", "c"));
    // All three dishes are now waited for, c first and a last. Once c is on a belt, b is the one
    // that has been missing longest, so the bottom belt may bring nothing else.
    for (const char* name : {"c", "b", "a"}) model.AddExpectedFood(name);
    model.RegisterFood("c");
    EXPECT_THAT(request(bottom), UnorderedElementsAre("b"));
    // The top set holds none of the missing dishes, so its belt gets nothing until the awaited
    // food is there. After that its choice is free again.
    EXPECT_THAT(request(top), UnorderedElementsAre("none"));
    model.RegisterFood("b");
    model.RegisterFood("a");
    EXPECT_THAT(request(top), UnorderedElementsAre("x", "y"));
}

TEST_F(GameplayModelTest, BossesDoNotRepeatTheirLastThreeDishes) {
    Fill(bottom, {"egg", "milk"});
    Fill(top, {"pie", "stew", "cake", "soup"});
    level.generalConfig.bossLevel = true;
    level.conveyorConfig.bottomFoodSet = &bottom;
    level.conveyorConfig.topFoodSet = &top;
    model.Configure(level);
    Names orders;
    for (int i = 0; i < 40; ++i) orders.push_back(model.GetNewDishOrder()->name);
    // Four dishes without the last three leave just one choice. From the fifth order on, the
    // sequence must therefore repeat with a period of four.
    for (std::size_t i = 4; i < orders.size(); ++i) EXPECT_EQ(orders[i], orders[i - 4]);
    EXPECT_EQ(std::set(orders.begin(), orders.end()).size(), 4u);
    EXPECT_TRUE(model.CurrentlyExpectedFood().empty()); // the chef's table asks for the components
    EXPECT_EQ(model.BossComponentSet(), &bottom);
}

TEST_F(GameplayModelTest, BeltsWithoutASetCarryTheStandardDishes) {
    Fill(standard, {"bread"});
    Fill(top, {"x"});
    // The bottom belt has no set of its own here, so the standard one stands in for it. An order
    // for bread shows that this set is searched, and an order for x that the top set still counts.
    level.conveyorConfig.twoConveyorMode = true;
    level.conveyorConfig.topFoodSet = &top;
    for (const char* name : {"bread", "x"}) {
        model.Configure(level);
        model.RegisterFood(name);
        EXPECT_EQ(model.GetNewDishOrder()->name, name);
    }
}

TEST_F(GameplayModelTest, CustomersPayForCorrectDishes) {
    level.customerConfig.coinsForFirstPlate = 5;
    level.customerConfig.coinsForNextPlates = 3;
    Fill(standard, {"bread"});
    model.Configure(level);
    // The first plate pays 5 and each further one 3, so three dishes give 5 + 2 * 3 = 11. Zero or
    // a negative number of dishes pays nothing, and a seen reward doubles the sum.
    for (auto [dishes, coins] : {std::pair(-1, 0), {0, 0}, {1, 5}, {3, 11}}) {
        model.SetRewardSeenOnLevel(false);
        EXPECT_EQ(model.GetCoinReward(dishes), coins);
        model.SetRewardSeenOnLevel(true);
        EXPECT_EQ(model.GetCoinReward(dishes), 2 * coins);
    }

    // A range of 3 adds 0, 1 or 2 coins to the 5, so its upper end is never reached.
    level.customerConfig.coinsRandomRange = 3;
    model.SetRewardSeenOnLevel(false);
    std::set<int> rewards;
    for (int i = 0; i < 200; ++i) rewards.insert(model.GetCoinReward(1));
    EXPECT_THAT(rewards, testing::ElementsAre(5, 6, 7));
}

TEST_F(GameplayModelTest, CustomersAreKnownByTheirTemplate) {
    model.RegisterCustomer("Chef(2)");
    model.RegisterCustomer("Cat");
    model.RegisterCustomer("Chef(Clone)");
    // The part in brackets does not count. Two customers came as Chef and one leaves, whatever its
    // number, so one Chef remains beside the Cat.
    model.UnregisterCustomer("Chef(7)");
    EXPECT_THAT(model.CurrentCustomerTypes(), testing::ElementsAre("Cat", "Chef"));
}

} // namespace
