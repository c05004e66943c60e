/*
 * Plays the introductory lesson and the later help in the whole game, with one finger on the
 * screen. A lesson shows itself by leaving a single plate that can be dragged, so the tests wait
 * for that plate, serve or misplace it by touch, and then look at belts, hands, dimmer and
 * customers. Settings of the level are changed before the level is loaded that should use them.
 * Tests of the later help store TutorialPassed before Play, so that no introduction comes in
 * between.
 */
#include "game/tutorial/TutorialHelper.h"

#include "corvane/animation/Tween.h"
#include "corvane/system/Random.h"
#include "game/analytics/MiniGameEventData.h"
#include "game/game_ui/Fader.h"
#include "game/tutorial/TutorialFixture.h"

using namespace Corvane;
using Orvel::Template::Vizu::HelpHand;
using testing::IsEmpty;
using testing::SizeIs;

namespace Orvel::Yumbalo {

class TutorialHelperTest : public TutorialTest {
protected:
    // Target is null unless exactly one plate can be dragged, which is the case in a lesson but
    // not on a belt in free play.
    void WaitForLesson() {
        RunUntil([&] { return Target(); });
    }
    Color Dimmer() { return world.FindByPath("Tutorial/DimmerCanvas/Dimmer")->Get<Graphic>()->color; }
    // Lets 0.1 s of the game pass to see the third plate move, so it needs at least three plates,
    // and callers have to count that time.
    bool BeltsRun() {
        FoodItem& plate = *Plates()[2];
        const float before = plate.GetTransform().Position().x;
        Run(0.1f);
        return plate.GetTransform().Position().x != before;
    }
    /// Everything goes on as if nobody had to learn anything.
    void ExpectFreePlay() {
        EXPECT_TRUE(BeltsRun());
        EXPECT_THAT(Plates(), Each(testing::Field(&FoodItem::IsDraggable, true)));
        EXPECT_THAT(world.FindAll<HelpHand>(), IsEmpty());
        EXPECT_TRUE(world.FindByPath("TopBar")) << "the coins are hidden";
    }
    /// A customer at each place, a customer's dish on both belts.
    void PrepareThreeRows() {
        level->customerConfig.customerRows = 3;
        level->conveyorConfig.twoConveyorMode = true;
        level->conveyorConfig.topSpeed = 2;
        level->conveyorConfig.topDistanceBetweenDishes = level->conveyorConfig.bottomDistanceBetweenDishes;
        // Both belts share one food set from here on, so the cut below leaves a single kind of
        // dish on either.
        level->conveyorConfig.topFoodSet = level->conveyorConfig.bottomFoodSet;
        level->conveyorConfig.bottomFoodSet->foodItems.resize(1);
    }
};

TEST_F(TutorialHelperTest, TheFirstDragPassesTheIntroductionForGood) {
    Play();
    int passed = 0;
    world.Find<TutorialHelper>()->TutorialPassed.Add(&world.Templates(), [&] { ++passed; });
    WaitForLesson();
    Run(0.5f);
    Ref<FoodItem> target = Target();
    EXPECT_FALSE(BeltsRun());
    EXPECT_THAT(world.FindAll<HelpHand>(), SizeIs(1));
    EXPECT_FALSE(world.FindByPath("TopBar"));
    EXPECT_GT(Dimmer().a, 0.3f);

    Drag(*target, {0, 5});
    Drop({0, 5});
    Run(1);
    EXPECT_EQ(Target(), target.Get()) << "whoever misses may try again";
    Drag(*target, Mouth(*Guest()));
    Drop(Mouth(*Guest()));
    EXPECT_EQ(passed, 1);
    ExpectFreePlay();
    EXPECT_FALSE(target->Owner().IsActive());
    // Play is free before the dimmer is gone; together with the 0.1 s in BeltsRun it has 0.6 s to
    // clear.
    Run(0.5f);
    EXPECT_EQ(Dimmer(), Color::Clear);

    Service<LevelLoader>().StartNextLevel();
    Run(15);
    EXPECT_FALSE(Target());
    // A newly made model gives the same answer, so the passing is kept outside the model.
    EXPECT_FALSE(TutorialModel(Service<IGameplayModel>()).ShouldShowIntroTutorial());
}

TEST_F(TutorialHelperTest, NobodyLosesPatienceMeanwhile) {
    PrepareThreeRows();
    Play();
    WaitForLesson();
    std::vector<Customer*> guests;
    RunUntil([&] { return Guest(0) && Guest(1) && Guest(2) && Guest(2)->IsWaiting(); });
    for (std::size_t row : {0, 1, 2}) guests.push_back(Guest(row));
    int changes = 0;
    for (Customer* guest : guests) guest->OnPatienceChange.Add(guest, [&](float, float) { ++changes; });
    // A whole minute brings no change, while 0.1 s after the dish is enough for one. So the lesson
    // holds patience still, and it is not merely slow.
    Run(60);
    EXPECT_EQ(changes, 0);
    Drag(*Target(), Mouth(*guests[0]));
    Drop(Mouth(*guests[0]));
    Run(0.1f);
    EXPECT_GT(changes, 0);
}

TEST_F(TutorialHelperTest, OnlyTheTargetPlateIsTakenOff) {
    PrepareThreeRows(); // the same dishes at the same places of both belts
    Play();
    WaitForLesson();
    std::vector<FoodItem*> others = Plates();
    FoodItem* target = Target();
    // Plates are compared by address, because the other belt has the same dish at the same place
    // and taking off the wrong twin would otherwise go unnoticed.
    std::erase(others, target);
    Drag(*target, Mouth(*Guest()));
    Drop(Mouth(*Guest()));
    world.Frame(0);
    EXPECT_THAT(Plates(), testing::IsSupersetOf(others)) << "the next plates may have come";
    EXPECT_THAT(Plates(), testing::Not(testing::Contains(target)));
}

TEST_F(TutorialHelperTest, ItWaitsUntilNoPlateIsInTheAir) {
    Play();
    Run(1);
    FoodItem& held = *Plates()[5];
    Drag(held, {0, 5});
    RunUntil([&] { return Guest() && Guest()->IsWaiting(); });
    // The customer is waiting by now, so only the plate in the air can hold the lesson back.
    // Running belts show that it has not begun.
    Run(15);
    EXPECT_TRUE(held.IsDragged());
    EXPECT_TRUE(BeltsRun());
    Drop({0, 5});
    Run(0.4f);
    EXPECT_TRUE(BeltsRun()) << "it jumps back";
    WaitForLesson();
    EXPECT_FALSE(held.IsDragged());
}

TEST_F(TutorialHelperTest, ALessonWhosePlateGetsOutOfReachBeginsAgain) {
    Resize(7 / 3.0f);
    Play();
    auto x = [](const FoodItem* plate) { return std::abs(plate->GetTransform().Position().x); };
    // Where the target stands is left to chance, so the level is loaded again until the plate is
    // more than 6.8 - 3 = 3.8 from the middle. Such a plate is in reach on the wide screen and out
    // of reach on the square one. If twenty tries bring none, the assertion below ends the test.
    for (int tries = 0; tries < 20 && !(Target() && x(Target()) > 3.8f); ++tries) {
        Service<LevelLoader>().LoadLevel(0);
        WaitForLesson();
    }
    FoodItem* first = Target();
    ASSERT_GT(x(first), 3.8f);

    Drag(*first, {0, 6});
    Resize(1); // 6.8 to each side, of which the outer 3 are out of reach
    Run(1);
    EXPECT_TRUE(first->IsDragged());
    EXPECT_FALSE(BeltsRun()) << "who holds the plate may still bring it";
    Drop({0, 6});
    Run(0.6f);
    // Either there is no target yet or it is another plate; both are fine here.
    EXPECT_NE(Target(), first);

    WaitForLesson();
    EXPECT_LT(x(Target()), 3.8f);
    Drag(*Target(), Mouth(*Guest()));
    Drop(Mouth(*Guest()));
    EXPECT_FALSE(Service<TutorialModel>().ShouldShowIntroTutorial());
}

TEST_F(TutorialHelperTest, NothingStaysLockedWhenTheLessonBreaksOff) {
    PrepareThreeRows();
    Play();
    struct Case {
        const char* name;
        std::function<void()> happens;
    };
    const Case cases[] = {
        {"another customer gets the plate",
         [&] {
             Drag(*Target(), Mouth(*Guest(2)));
             Drop(Mouth(*Guest(2)));
         }},
        {"the customer is gone", [&] { world.Destroy(&Guest()->Owner()); }},
        {"the level ends", [&] { world.Find<TutorialHelper>()->EndLevel(); }},
        {"another level begins", [&] { Service<LevelLoader>().LoadLevel(0); }},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.name);
        // Each case starts from a fresh level and needs a new lesson, so a lesson that breaks off
        // must not count as passed, or the next wait would be in vain.
        Service<LevelLoader>().LoadLevel(0);
        WaitForLesson();
        // The first case serves the third customer, who has to be there and waiting.
        RunUntil([&] { return Guest(2) && Guest(2)->IsWaiting(); });
        each.happens();
        world.Frame(1 / 60.0f);
        world.Frame(1 / 60.0f);
        ExpectFreePlay();
    }
}

TEST_F(TutorialHelperTest, TheHandComesAfterAWrongDishAndAfterAMissedOne) {
    Random::Seed(1); // or the wanted dish might stay away for once
    Preferences::Set("TutorialPassed", 1);
    // Without the random part the patience below is exactly what is set.
    level->customerConfig.patienceRandomRange = 0;
    level->conveyorConfig.bottomFoodSet->foodItems.resize(2); // what is wanted has to come soon
    level->conveyorConfig.bottomSpeed = 8;
    Play();
    for (int dishes : {1, 9}) // the mistake is the customer's last dish, or others follow
        for (bool serves : {true, false}) {
            SCOPED_TRACE(testing::Message() << dishes << (serves ? " dishes, a wrong one" : " dishes, none in time"));
            level->customerConfig.platesPerCustomer = dishes;
            // With 1000 s only the wrong dish can be the mistake; with 4 s the customer gives up
            // because nothing right arrives.
            level->customerConfig.customerPatience = serves ? 1000 : 4;
            Service<LevelLoader>().LoadLevel(0);
            FoodItem* wrong = nullptr;
            RunUntil([&] {
                if (!Guest() || !Guest()->IsWaiting()) return false;
                // Takes a plate less than 5 from the middle. To serve a wrong dish its name must
                // differ from the wanted one; otherwise any plate will do, since it is dropped
                // where nobody sits. The last match wins.
                for (FoodItem* plate : Plates())
                    if ((!serves || plate->FoodItemName() != Guest()->CurrentDish()->name) &&
                        std::abs(plate->GetTransform().Position().x) < 5)
                        wrong = plate;
                return wrong != nullptr;
            });
            const Vector2 place = serves ? Mouth(*Guest()) : Vector2(0, 6);
            Drag(*wrong, place); // which also sends an earlier hand away
            Drop(place);
            const double dropped = Time().game;
            // A hand from before the drop could be taken for the new one, so all hands must be
            // gone first. The 14 s still count from the drop.
            RunUntil([&] { return world.FindAll<HelpHand>().empty(); });
            while (world.FindAll<HelpHand>().empty() && Time().game - dropped < 14) world.Frame(0.05f);
            EXPECT_FALSE(world.FindAll<HelpHand>().empty()); // without a mistake it comes after 15 s
        }
}

TEST_F(TutorialHelperTest, HelpPointsAtOnePlateOfEachWantedDishOnTheScreen) {
    Preferences::Set("TutorialPassed", 1);
    Play();
    RunUntil([&] { return Guest() && Guest()->IsWaiting(); });
    // A hand that helps hangs below its plate's object, which tells the helped plates from the
    // others.
    auto helped = [&] {
        std::vector<FoodItem*> plates = Plates();
        std::erase_if(plates, [](FoodItem* plate) { return !plate->Owner().GetInChildren<HelpHand>(); });
        return plates;
    };
    Service<TutorialModel>().ReceiveDish(false);
    for (int i = 0; i < 40; ++i) {
        Run(0.5f);
        const Bounds screen = Camera::Main()->View();
        // Read anew each time, since the customer may have got another wish or may have been
        // replaced during the 20 s.
        std::string wanted = Guest()->CurrentDish()->name;
        FoodItem* first = nullptr;
        for (FoodItem* plate : Plates())
            if (!first && plate->FoodItemName() == wanted &&
                std::abs(plate->GetTransform().Position().x) < screen.extents.x - 0.7f)
                first = plate;
        // A hand is demanded only if a wanted plate is at least 0.7 inside the edge. Nearer to the
        // edge a plate may or may not count as visible, so the number is left open.
        if (first) EXPECT_THAT(helped(), SizeIs(1));
        for (FoodItem* plate : helped()) {
            EXPECT_EQ(plate->FoodItemName(), wanted);
            EXPECT_LT(std::abs(plate->GetTransform().Position().x), screen.extents.x + 0.7f); // until the next look
        }
    }
    RunUntil([&] { return !helped().empty(); });
    Drag(*helped()[0], {0, 5});
    Run(1);
    EXPECT_THAT(world.FindAll<HelpHand>(), IsEmpty());
}

} // namespace Orvel::Yumbalo
