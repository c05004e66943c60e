/*
 * Plays levels on the whole counter and checks what comes of them in the statistics, the model,
 * the finish event data and the witness. A test first writes its level settings, since Begin
 * configures the model and the rows from them, then waits for orders, and serves the guests or
 * lets their patience run out. Time passes only through the run calls, so the durations in them
 * are part of what is checked.
 */
#include "corvane/system/Random.h"
#include "game/customers/GuestFixture.h"

#include <set>

using namespace Corvane;
using namespace Orvel::Yumbalo;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using testing::UnorderedElementsAre;

namespace {

TEST_F(CounterTest, ALevelEndsOnceWhenTheLastGuestHasLeft) {
    level.customerConfig.customerRows = 2;
    level.customerConfig.customersPerRowCount = 1;
    Begin({"burger", "taco", "pizza"});
    WaitForOrders();
    Serve(*Guest(0));
    // The pause sets the two guests apart, so that there is a moment when one has been fed and the
    // other is still there.
    Run(0.7f);
    EXPECT_TRUE(Serve(*Guest(1)));
    RunUntil([&] { return statistics.customersSuccessfullyFed == 1; });
    EXPECT_EQ(statistics.starsEarned, 0) << "the other one hasn't left yet";
    RunUntil([&] { return statistics.customersSuccessfullyFed == 2; });
    EXPECT_EQ(statistics.starsEarned, 3);
    // Cleared so that a second ending within the next five seconds would show as new stars.
    statistics.starsEarned = 0;
    Run(5);
    EXPECT_EQ(statistics.starsEarned, 0) << "it ended twice";
}

TEST_F(CounterTest, AllCoinsArriveHoweverManyFly) {
    level.customerConfig.customerRows = 3;
    level.customerConfig.customersPerRowCount = 1;
    level.customerConfig.coinsForFirstPlate = 33;
    Begin({"burger", "taco", "pizza", "sushi"});
    WaitForOrders();
    // All three are served without a frame in between, so that their coins fly at the same time; 3
    // guests at 33 coins make the 99 below.
    for (std::size_t row : {0u, 1u, 2u}) Serve(*Guest(row));
    Run(8);
    EXPECT_EQ(statistics.coinsEarned, 99);
    EXPECT_EQ(world.FindByPath("Coin(Clone)"), nullptr) << "one still hangs in the air";
}

TEST_F(CounterTest, GuestsOrderTheirDishesOneAfterAnother) {
    level.customerConfig.platesPerCustomer = 2;
    level.customerConfig.customersPerRowCount = 2;
    level.customerConfig.customerPatience = 5;
    Begin({"burger", "taco", "pizza"});
    WaitForOrders();
    Customer& guest = *Guest(0);
    std::string first = guest.CurrentDish()->name;
    EXPECT_THAT(model.CurrentlyExpectedFood(), ElementsAre(first));
    EXPECT_THAT(model.CurrentCustomerTypes(), SizeIs(1));
    Serve(guest);
    EXPECT_THAT(model.CurrentlyExpectedFood(), IsEmpty()) << "no belt need bring it any more";
    WaitForOrders();
    EXPECT_NE(guest.CurrentDish()->name, first);
    EXPECT_THAT(model.CurrentlyExpectedFood(), ElementsAre(guest.CurrentDish()->name));

    // The patience is 5 seconds, but a missed dish stays expected a little longer: it is still
    // there after 6.4 seconds and gone after 6.6.
    Run(5 + 1.4f);
    EXPECT_THAT(model.CurrentlyExpectedFood(), SizeIs(1));
    Run(0.2f);
    EXPECT_THAT(model.CurrentlyExpectedFood(), IsEmpty()) << "it was missed";
    // One right dish of two is enough for the guest to pay. Afterwards the row's second guest
    // comes, which has to be another object.
    RunUntil([&] { return statistics.coinsEarned == 3; });
    WaitForOrders();
    EXPECT_NE(Guest(0), &guest);
    Run(2);
    EXPECT_THAT(world.FindAll<Customer>(), ElementsAre(Guest(0))) << "who has left is gone";
}

TEST_F(CounterTest, BarFaceSoundAndVibrationTellHowADishWas) {
    level.customerConfig.platesPerCustomer = 4; // nothing vibrates after the last one
    level.customerConfig.customerPatience = 4;
    Begin({"burger", "taco"});
    enum { Right, Wrong, None };
    struct {
        int served;
        const char *face, *sound, *vibration;
    } cases[] = {
        {Right, "happy", "success", "vibration for a right dish"},
        {Wrong, "sick", "failure", "vibration for a wrong dish"},
        {None, "angry", "failure", "vibration for a wrong dish"},
    };
    for (const auto& each : cases) {
        WaitForOrders();
        Customer& guest = *Guest(0);
        auto part = [&](const char* name) { return world.FindByPath(std::string("Bubble/Back/") + name); };
        EXPECT_EQ(part("Food")->Get<Picture>()->sprite, guest.CurrentDish());
        // Forgets what was told up to now, so that the list taken below belongs to this dish
        // alone.
        witness.Take();
        // With a patience of 4, one second leaves 3 / 4 = 0.75 and two leave 0.5.
        for (float left : {0.75f, 0.5f}) {
            Run(1);
            EXPECT_NEAR(part("Patience")->Get<Slider>()->Value(), left, 0.02f);
        }
        const Color calm = part("Patience/Fill")->Get<Picture>()->color;
        if (each.served == None) {
            // That makes 3.8 of 4 seconds, late enough for the bar to have changed its colour, but
            // with the guest still waiting.
            Run(1.8f);
            EXPECT_NE(part("Patience/Fill")->Get<Picture>()->color, calm);
            RunUntil([&] { return !guest.IsWaiting(); });
        } else {
            // The order may be either dish, so the plate is chosen to match or to miss it. For a
            // guest who wants a taco, Right gives false == true, hence a taco, and Wrong gives
            // false == false, hence a burger.
            const bool hasBurger = (guest.CurrentDish()->name == "burger") == (each.served == Right);
            guest.TryTakeItem(Plate(hasBurger ? "burger" : "taco"));
        }
        EXPECT_THAT(part("Food")->Get<Picture>()->sprite->name, testing::StartsWith(each.face));
        WaitForOrders();
        std::vector<std::string> told = witness.Take();
        // Other sounds are dropped, as only the verdict and its vibration are compared, in their
        // order.
        std::erase_if(told, [](const std::string& what) {
            return what != "success" && what != "failure" && !what.starts_with("vibration");
        });
        EXPECT_THAT(told, ElementsAre(each.sound, each.vibration));
    }
}

TEST_F(CounterTest, WhoArrivesDuringAPauseWaitsPatiently) {
    level.customerConfig.customerPatience = 2;
    Begin({"burger"});
    Run(1);
    model.SetPaused(true);
    WaitForOrders();
    // Longer than the patience of 2, so a clock that ran on during the pause would have sent the
    // guest away.
    Run(5);
    EXPECT_TRUE(Guest(0)->IsWaiting());
    model.SetPaused(false);
    Run(3);
    EXPECT_EQ(results.timeout, 1);
}

TEST_F(CounterTest, GuestsDifferAsFarAsTheLevelLetsThem) {
    // A fixed seed makes the draws the same in each run, so that twenty rounds either show all the
    // expected values or never do.
    Random::Seed(1);
    level.customerConfig.customersPerRowCount = level.customerConfig.platesPerCustomer = 2;
    // Both counts are 2 give or take 1, so 1, 2 and 3 have to turn up; the patience of 3 likewise
    // ranges from 2 to 4.
    level.customerConfig.customerPerRowRand = level.customerConfig.platesPerCustomerRand = 1;
    level.customerConfig.customerPatience = 3;
    level.customerConfig.patienceRandomRange = 1;
    std::set<int> guestCounts, dishCounts;
    float shortest = 100, longest = 0;
    Begin({"burger", "taco", "pizza"});
    for (int round = 0; round < 20; ++round) {
        int guests = 0;
        // The rows are configured again at the end of each round, so the handler is added again at
        // the start of the next.
        counter->Rows()[0]->OnCustomerServed.Add(&*counter, [&](bool) {
            ++guests;
            // As no dish is ever brought, the timeouts since the previous guest are the number of
            // dishes this one ordered. Setting them back to 0 starts the count for the next.
            dishCounts.insert(std::exchange(results.timeout, 0)); // nobody gets any
        });
        while (!counter->Rows()[0]->AllCustomersServed()) {
            Run(0.1f, 0.1f);
            if (!Guest(0) || !Guest(0)->IsWaiting()) continue;
            // A waiting guest gets this handler again at each step, which does no harm, since
            // taking the minimum or maximum twice changes nothing.
            Guest(0)->OnPatienceChange.Add(&*counter, [&](float, float whole) {
                shortest = std::min(shortest, whole);
                longest = std::max(longest, whole);
            });
        }
        guestCounts.insert(guests);
        counter->ConfigureCustomers();
        counter->StartLevel();
    }
    EXPECT_THAT(guestCounts, UnorderedElementsAre(1, 2, 3));
    EXPECT_THAT(dishCounts, UnorderedElementsAre(1, 2, 3));
    EXPECT_NEAR(shortest, 2, 0.2f);
    EXPECT_NEAR(longest, 4, 0.2f);
}

TEST_F(CounterTest, NeighboursAreOfDifferentKinds) {
    level.customerConfig.customerRows = 3;
    for (int round = 0; round < 20; ++round) {
        Begin({"burger", "taco", "pizza"});
        const std::vector<std::string>& kinds = model.CurrentCustomerTypes();
        // Three rows with three different kinds means that no two neighbours can be alike; the
        // draw is repeated because one round could succeed by luck.
        EXPECT_EQ(std::set(kinds.begin(), kinds.end()).size(), 3u) << testing::PrintToString(kinds);
    }
}

TEST_F(CounterTest, RowsStandWhereTheBeltsLeaveRoom) {
    // One row stands in the middle, two stand at the sides and three take all the places. Two
    // belts move them up from -0.78 to 0.07, and a boss level keeps a single row at the left
    // although three are asked for.
    for (auto [rows, isBoss, twoBelts, places] : {std::tuple(1, false, false, std::vector<Vector3>{{0, -0.78f}}),
                                                  {2, false, false, {{-6.7f, -0.78f}, {6.7f, -0.78f}}},
                                                  {3, false, true, {{-6.7f, 0.07f}, {0, 0.07f}, {6.7f, 0.07f}}},
                                                  {3, true, false, {{-6.7f, -0.78f}}}}) {
        level.customerConfig.customerRows = rows;
        level.generalConfig.bossLevel = isBoss;
        level.conveyorConfig.twoConveyorMode = twoBelts;
        model.Configure(level);
        counter->ConfigureCustomers();
        // This has to stop the test on a mismatch, because the loop below uses one index for both
        // lists.
        ASSERT_EQ(counter->Rows().size(), places.size());
        for (std::size_t i = 0; i < places.size(); ++i)
            EXPECT_LT(Distance(counter->Rows()[i]->GetTransform().Position(), places[i]), 0.001f);
    }
}

} // namespace
