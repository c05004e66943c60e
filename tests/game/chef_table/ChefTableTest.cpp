/*
 * Plays boss levels in which dropped plates turn into a dish that flies to the boss. BeginWithBoss
 * sets the level up, starts it and waits for the order, so the tests that use it begin with a dish
 * on the table. From there Drop feeds components in by name, and the tests read the model's
 * expected food, the receipt's marks and the results. Two tests work without a level: one reads a
 * dish from written content, the other fills a copied template by hand.
 */
#include "game/customers/GuestFixture.h"

#include <set>

using namespace Corvane;
using namespace Orvel::Yumbalo;
using testing::Contains;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {

class ChefTableTest : public CounterTest {
protected:
    /// A boss who has ordered a burger.
    void BeginWithBoss(float patience = 60) {
        level.generalConfig.bossLevel = true;
        level.customerConfig.customerPatience = patience;
        // Two dishes for one boss let the tests check that a second order follows the first, and
        // that none follows the second.
        level.customerConfig.platesPerCustomer = 2;
        bossDishes.foodItems = {&Art("burger")};
        level.conveyorConfig.topFoodSet = &bossDishes;
        Begin({"bread", "steak", "cheese", "tomato"});
        WaitForOrders();
    }
    ChefDish* Dish() { return world.Find<ChefDish>(); }
    // Looks the dish up anew on each call and uses it unchecked, so a dish must be on the table:
    // Dish() is null once one has been served or missed.
    bool Drop(const char* component) { return Dish()->TryTakeItem(Plate(component)); }
    bool ShowsReceipt() { return world.FindByPath("Receipt"); }
    /// A + for each mark on the receipt that is lit, a - for the others.
    std::string Marks() {
        std::string marks;
        // A mark counts as lit when FindByPath finds it, so the string follows the order of the
        // places: steak alone, the second component, gives "-+-".
        for (const char* part : {"Component1/Mark", "Component2/Mark", "Component3/Mark"})
            marks += world.FindByPath(part) ? '+' : '-';
        return marks;
    }
};

TEST_F(ChefTableTest, ThreeComponentsBecomeTheDishOfTheBoss) {
    BeginWithBoss();
    EXPECT_THAT(model.CurrentlyExpectedFood(), UnorderedElementsAre("bread", "steak", "cheese"));
    EXPECT_TRUE(ShowsReceipt());
    EXPECT_TRUE(Drop("steak"));
    EXPECT_THAT(model.CurrentlyExpectedFood(), UnorderedElementsAre("bread", "cheese"));
    EXPECT_EQ(Marks(), "-+-");
    EXPECT_FALSE(Drop("steak")) << "it is there already";
    EXPECT_FALSE(Drop("tomato"));
    Run(1.5f);
    EXPECT_TRUE(Guest(0)->Animator().IsAngry());
    EXPECT_TRUE(Drop("bread"));
    EXPECT_TRUE(Drop("cheese"));
    EXPECT_FALSE(Drop("bread")) << "it flies to the boss";
    EXPECT_EQ(Marks(), "++-") << "the last one lights none";
    // The dish counts as served when its flight ends and not at the third drop, so the result is
    // read after 0.4 seconds.
    Run(0.4f);
    EXPECT_EQ(results.correct, 1);
    EXPECT_EQ(Dish(), nullptr);
    EXPECT_FALSE(ShowsReceipt());
    EXPECT_THAT(model.CurrentlyExpectedFood(), IsEmpty());
    WaitForOrders();
    EXPECT_NE(Dish(), nullptr);
}

TEST_F(ChefTableTest, ADishWithoutThreePlacesIsRefusedWhenRead) {
    WriteContent("Toast.json", R"({"name": "Toast", "template": "templates/ChefDish", "components": [
        {"type": "ChefDish", "components": [null, null]}]})");
    EXPECT_THAT([] { Assets::Get<ChefDish>("Toast"); }, testing::ThrowsMessage<Error>(testing::AllOf(
                                                            testing::HasSubstr("Toast"), testing::HasSubstr("three"))));
}

TEST_F(ChefTableTest, ADishCollectsItsActivePlacesAnew) {
    BeginWithBoss();
    const auto places = Dish()->Components();
    // Places with an inactive owner are left out when the dish collects again, and the others keep
    // their order.
    places[1]->Owner().SetActive(false);
    Dish()->CollectComponents();
    EXPECT_EQ(Dish()->Components(), (std::vector{places[0], places[2]}));
}

TEST_F(ChefTableTest, ADishThatIsCaughtWhileItFliesArrivesAllTheSame) {
    BeginWithBoss();
    for (const char* component : {"bread", "steak", "cheese"}) {
        EXPECT_FALSE(Dish()->Item().IsDraggable);
        Drop(component);
    }
    ASSERT_TRUE(Dish()->Item().IsDraggable);
    Dish()->Item().StartDrag();
    // The drag takes 0.1 of the 0.4 seconds, so the dish must arrive on time although it was held
    // for a while.
    Run(0.1f);
    Dish()->Item().StopDrag();
    Run(0.3f);
    EXPECT_EQ(results.correct, 1);
    EXPECT_EQ(Dish(), nullptr);
}

TEST_F(ChefTableTest, ADishThatIsMissedWhileItFliesIsGone) {
    BeginWithBoss(10);
    // Starts at the full patience, so that RunUntil can't stop before the first change is
    // reported.
    float left = 10;
    Guest(0)->OnPatienceChange.Add(&*table, [&](float patience, float) { left = patience; });
    Drop("bread");
    Drop("steak");
    // With less than 0.15 left, patience runs out while the dish is still in the air, which makes
    // it a timeout and not a correct dish.
    RunUntil([&] { return left < 0.15f; });
    Drop("cheese");
    Run(0.5f);
    EXPECT_EQ(results.timeout, 1);
    EXPECT_EQ(results.correct, 0);
    EXPECT_EQ(Dish(), nullptr);

    WaitForOrders();
    Drop("bread");
    RunUntil([&] { return results.timeout == 2; });
    Run(2);
    EXPECT_EQ(results.timeout, 2);
    EXPECT_EQ(Dish(), nullptr) << "the boss has had its last dish";
    EXPECT_THAT(model.CurrentlyExpectedFood(), IsEmpty());
}

TEST_F(ChefTableTest, OneComponentFillsAllPlacesThatAreForIt) {
    model.Configure(level);
    ChefDish& dish = *world.Copy(Assets::Get<SceneObject>("templates/dishes/Burger")).Get<ChefDish>();
    // Places 0 and 2 both want egg now, and place 1 keeps its steak. This has to happen before
    // Initialize, after which the model expects these components.
    for (std::size_t place : {0u, 2u}) dish.Components()[place]->Owner().Get<SpriteRenderer>()->sprite = &Art("egg");
    dish.Initialize(model);
    std::string story;
    dish.OnCorrectComponent.Add(&dish, [&](int first) { story += std::to_string(first); });
    dish.OnDishComplete.Add(&dish, [&] { story += " complete"; });
    EXPECT_TRUE(dish.TryTakeItem(Plate("egg")));
    EXPECT_THAT(model.CurrentlyExpectedFood(), UnorderedElementsAre("steak"));
    EXPECT_TRUE(dish.TryTakeItem(Plate("steak")));
    // One egg fills two places but is reported once, with the index of the first. The steak
    // completes the dish and is reported as that alone, hence "0 complete".
    EXPECT_EQ(story, "0 complete");
}

TEST_F(ChefTableTest, BossesOrderOnlyWhatTheBeltsHaveTheComponentsFor) {
    BeginWithBoss();
    int count = 0;
    for (const Ref<LevelSettings>& each : Assets::Get<LevelContainer>("settings/Levels").levels) {
        if (!each->generalConfig.bossLevel) continue;
        for (const Ref<Sprite>& ordered : each->conveyorConfig.topFoodSet->foodItems) {
            table->CreateDish(ordered->name, *Guest(0));
            world.Frame(0);
            EXPECT_EQ(Dish()->Dish().name, ordered->name) << "the boss would refuse it";
            std::set<std::string> names;
            for (const Ref<DishComponent>& component : Dish()->Components()) {
                names.insert(component->ComponentName());
                EXPECT_THAT(each->conveyorConfig.bottomFoodSet->foodItems, Contains(&component->ArtSprite()))
                    << each->name << ", " << ordered->name;
            }
            // A set drops duplicates, so three names mean that no component occurs twice in a
            // dish.
            EXPECT_EQ(names.size(), 3u) << ordered->name;
            ++count;
        }
    }
    // Keeps the test from passing emptily if the loops find no boss levels or no orders.
    EXPECT_GE(count, 16);
}

} // namespace
