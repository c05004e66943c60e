/*
 * Runs the belts and checks where plates enter, ride and leave, which dishes they show, and what
 * happens to a plate that is held, dropped or eaten. Plates() lists them from the exit back to the
 * entry, so a plate's neighbour ahead has the next lower index. Most position checks multiply by a
 * sign called ahead, which lets one set of numbers serve both directions. Plates are dragged
 * directly here, without touch input, and a call of Begin with new settings starts the next level
 * on the same belts.
 */
#include "game/conveyor/ConveyorFixture.h"

using namespace Corvane;
using namespace Orvel::Yumbalo;
using testing::Contains;
using testing::Each;
using testing::ElementsAre;

TEST_F(BeltTest, PlatesKeepTheirDistanceFromTheFirstOneToTheExit) {
    for (auto [speed, distance] : {std::pair(3.0f, 1.0f), {-3.0f, 1.0f}, {5.0f, 0.8f}, {-5.0f, 0.8f}, {-2.0f, 2.0f}}) {
        SCOPED_TRACE(testing::Message() << "speed " << speed << ", distance " << distance);
        Begin(speed, distance);
        const float ahead = speed > 0 ? 1 : -1;
        for (int second = 0; second < 60; ++second) {
            // One unit of distance is 6 units of the world: a distance of 0.8 puts plates 4.8
            // apart and asks for at least 7 of them, 6 / 0.8 = 7.5 being cut down.
            ASSERT_GE(Plates().size(), std::size_t(6 / distance));
            EXPECT_EQ(Available().size(), Plates().size());
            // The last plate may be at most one spacing past the entry at -21, or the next one
            // should have come already.
            EXPECT_NEAR(X(*Plates().back()) * ahead, -21, 6 * distance + 0.1f) << "a gap at the entry";
            EXPECT_LE(X(*Plates().front()) * ahead, 21);
            for (std::size_t i = 1; i < Plates().size(); ++i)
                ASSERT_NEAR((X(*Plates()[i - 1]) - X(*Plates()[i])) * ahead, 6 * distance, 0.1f);
            Run(1);
        }
    }
}

TEST_F(BeltTest, PlatesLeaveJustOutsideThePictureHoweverOftenItsWidthChanges) {
    const Camera& camera = MakeMainCamera();
    for (float speed : {3.0f, -3.0f}) {
        Resize(7 / 3.0f);
        Begin(speed);
        const float ahead = speed > 0 ? 1 : -1;
        for (float shape : {4 / 3.0f, 7 / 3.0f, 16 / 9.0f, 4 / 3.0f, 7 / 3.0f}) {
            SCOPED_TRACE(testing::Message() << "speed " << speed << ", shape " << shape);
            Resize(shape);
            for (int second = 0; second < 5; ++second) {
                Run(1);
                // Follows the camera's present width and not a fixed exit, since a narrower
                // picture must make plates leave earlier.
                EXPECT_LT(X(*Plates().front()) * ahead, camera.View().extents.x + 2.1f) << "it rides on unseen";
                for (std::size_t i = 1; i < Plates().size(); ++i)
                    ASSERT_NEAR((X(*Plates()[i - 1]) - X(*Plates()[i])) * ahead, 6, 0.1f);
            }
        }
    }
}

TEST_F(BeltTest, ThePictureRunsWithThePlates) {
    constexpr float PictureWidth = 24;
    const auto& picture = *world.FindByPath("BottomBelt/Picture")->Get<SpriteRenderer>();
    for (float speed : {3.0f, -3.0f}) {
        Begin(speed);
        world.Frame(0);
        const FoodItem& plate = *Plates()[4];
        const float before = X(plate), offset = picture.material.textureOffset.x;
        Run(1);
        // The texture moves against its offset. If the plates go 3 units to the right, the offset
        // falls by 3 / 24 = 0.125, and multiplying by the width gives 3 again. A flipped picture
        // turns the sign round.
        const float way = (offset - picture.material.textureOffset.x) * PictureWidth;
        EXPECT_NEAR(picture.flipX ? -way : way, X(plate) - before, 0.01f) << speed;
    }
}

TEST_F(BeltTest, ANewPlateShowsWhatTheModelSaysFirst) {
    belts.bottomFoodSet = &Set({"burger", "pizza"});
    int alike = 0, pairs = 0;
    for (int fill = 0; fill < 50; ++fill) {
        Begin(3, 0.5f);
        for (std::size_t i = 1; i < Plates().size(); ++i, ++pairs)
            alike += Plates()[i]->FoodItemName() == Plates()[i - 1]->FoodItemName();
    }
    // Two dishes drawn by chance give equal neighbours half of the time. With 640 pairs that is
    // 320, give or take 40; a strict alternation would give 0.
    EXPECT_NEAR(alike, pairs / 2, pairs / 16) << "the model goes by mere chance here";
}

TEST_F(BeltTest, PlatesAreUsedAgain) {
    std::size_t created = 0;
    // Added before Begin, so that the plates of the first fill are counted too.
    manager->BottomLine().FoodLine().OnFoodCreated.Add(this, [&](FoodItem&) { ++created; });
    Begin(10);
    EXPECT_EQ(created, Plates().size());
    // Counts plates that are put aside as well. The number must stay at 10 after a minute of
    // traffic and a change of direction, which shows that plates are taken from the stock and not
    // created.
    auto count = [&] { return world.FindAll<FoodItem>(Search::InactiveToo).size(); };
    EXPECT_EQ(count(), 10u);
    Run(60);
    Begin(-10);
    Run(60);
    EXPECT_EQ(count(), 10u);
}

TEST_F(BeltTest, AHeldPlateGoesBackBetweenItsNeighbours) {
    Begin(3);
    Run(1);
    FoodItem &plate = *Plates()[4], &neighbour = *Plates()[3];
    const float height = plate.GetTransform().Position().y;
    plate.StartDrag();
    plate.GetTransform().SetPosition({3, 5});
    Run(2);
    EXPECT_EQ(plate.GetTransform().Position(), Vector3(3, 5)) << "the belt moved it out of the hand";
    // Ends on 0, so the plate is let go during a pause and can't start its way back until the
    // scale is 1 again.
    for (float scale : {0.0f, 1.0f, 0.0f}) { // a pause ends and begins
        world.clock.scale = scale;
        world.Frame(1 / 60.0f);
    }
    plate.StopDrag();
    Run(1);
    EXPECT_FALSE(plate.IsDraggable) << "time stands still";
    world.clock.scale = 1;
    Run(0.3f);
    EXPECT_FALSE(plate.IsDraggable) << "it is still in the air";
    // 0.3 and 0.25 seconds make 0.55, by which time the flight must be over; after the first 0.3
    // it must not be.
    Run(0.25f);
    EXPECT_TRUE(plate.IsDraggable);
    EXPECT_NEAR(X(neighbour) - X(plate), 6, 0.01f);
    EXPECT_NEAR(plate.GetTransform().Position().y, height, 0.01f);
    // In order: the belt starts, the plate is taken, the pause stops the belt, its end starts it,
    // the next pause stops it, the plate is dropped, and the belt starts again.
    EXPECT_EQ(audio.heard, "belt pick_up stop belt stop drop belt ");
}

TEST_F(BeltTest, APlateBeyondTheEndComesBackAsLongAsItsPlaceIsOnTheBelt) {
    for (float speed : {3.0f, -3.0f}) {
        Begin(speed);
        Run(1);
        FoodItem &plate = *Plates()[4], &neighbour = *Plates()[3];
        plate.StartDrag();
        // That is 30 units from the middle, well past the exit at 21, while the plate's own place
        // is still on the belt.
        plate.GetTransform().SetPosition({speed * 10, 0});
        Run(1);
        ASSERT_TRUE(plate.IsDragged()) << "the belt took it out of the hand";
        plate.StopDrag();
        Run(0.6f);
        ASSERT_TRUE(plate.Owner().IsActive()) << "the belt caught it in the air";
        EXPECT_NEAR(std::abs(X(neighbour) - X(plate)), 6, 0.01f);
    }
}

TEST_F(BeltTest, AHeldPlateDoesNotJamTheExit) {
    Begin(10);
    FoodItem& held = *Plates().front();
    held.StartDrag();
    held.GetTransform().SetPosition({0, 0});
    Run(30);
    // A held plate keeps its position in the list even when its place has passed the exit, so the
    // plates behind it have to leave without waiting for the front one.
    EXPECT_EQ(&*Plates().front(), &held);
    EXPECT_LE(X(*Plates()[1]), 21.1f) << "it runs on beyond the exit and may still be ordered";
    held.StopDrag();
    Run(1);
    EXPECT_FALSE(held.Owner().IsActive()) << "its place left the belt long ago";
}

TEST_F(BeltTest, AnEatenPlateLeavesWhenTheBeltMoves) {
    Begin(0);
    model.SetPaused(true);
    Ref<FoodItem> plate = Plates()[3];
    plate->StartDrag();
    plate->EatIt();
    plate->StopDrag();
    Run(1);
    // While the game is paused the eaten plate stays in the list; the first frame after the pause,
    // even one of no length, takes it out.
    EXPECT_THAT(Plates(), Contains(plate));
    model.SetPaused(false);
    world.Frame(0);
    EXPECT_THAT(Plates(), Each(testing::Ne(plate)));
    EXPECT_FALSE(plate->Owner().IsActive());
    EXPECT_EQ(Available().size(), Plates().size());
}

TEST_F(BeltTest, ALevelBringsOnlyItsOwnDishes) {
    belts.twoConveyorMode = true;
    belts.topFoodSet = &Set({"donut"});
    belts.topSpeed = -3;
    Begin(3);
    EXPECT_EQ(std::ranges::count(Available(), "donut"), 8);
    EXPECT_EQ(Available().size(), 16u);
    // The upper belt is switched off next with this plate still in the hand, and the new level
    // must let go of it.
    manager->TopLine().FoodLine().Plates()[2]->StartDrag();

    belts.twoConveyorMode = false;
    belts.bottomFoodSet = &Set({"cake", "pie"});
    // Configure and ConfigureConveyors are called apart here, to get the expected food in between
    // them.
    model.Configure(level);
    model.AddExpectedFood("burger"); // which this belt can't bring, though its old plates still show some
    manager->ConfigureConveyors();
    EXPECT_EQ(Available().size(), 8u);
    EXPECT_THAT(Available(), Each(testing::AnyOf("cake", "pie")));
    EXPECT_THAT(world.FindAll<FoodItem>(), Each(testing::Property(&FoodItem::IsDragged, false)));

    level.generalConfig.bossLevel = belts.twoConveyorMode = true;
    Begin(3);
    // The upper set still holds the donut, but on a boss level it lists what the boss may order,
    // so neither belt shows it.
    EXPECT_THAT(Available(), Each(testing::AnyOf("cake", "pie"))) << "both belts bring the components";
    EXPECT_EQ(Available().size(), 16u);
}

TEST_F(BeltTest, APlateTakenByItsEdgeGlidesToTheFinger) {
    Begin(0);
    FoodItem& plate = *Plates()[4];
    // The child is what the player sees. The plate itself jumps to the finger at once, and the
    // child makes up the 2 units gradually.
    const Transform& seen = *plate.GetTransform().Children().front();
    const Vector3 finger = plate.GetTransform().Position() + Vector3(2, 0);
    const float before = seen.Position().x;
    plate.StartDrag();
    plate.GetTransform().SetPosition(finger);
    world.Frame(1 / 60.0f);
    EXPECT_NEAR(seen.Position().x, before, 1);
    Run(0.3f);
    EXPECT_NEAR(seen.Position().x, finger.x, 0.01f);
}

TEST_F(BeltTest, APlateIsRaisedAsAWholeAndGoesBack) {
    Begin(0);
    FoodItem& plate = *Plates()[4];
    auto parts = plate.Owner().GetAllInChildren<SpriteRenderer>();
    auto orders = [&] {
        std::vector<int> all;
        for (const SpriteRenderer* part : parts) all.push_back(part->sortingOrder);
        return all;
    };
    const std::vector<int> before = orders();
    plate.StartDrag();
    EXPECT_THAT(orders(), Each(testing::Gt(std::ranges::max(before)))) << "it lies below the plates that it passes";
    plate.Highlight(true);
    // Highlighting puts all parts on one order, so depth has to decide between them and the
    // customer: hence the check of z.
    EXPECT_THAT(orders(), Each(8));
    for (const SpriteRenderer* part : parts) EXPECT_LT(part->GetTransform().Position().z, 0) << "below the customer";
    plate.Highlight(false);
    plate.StopDrag();
    // Outlasts the flight back, after which the parts have their old orders again.
    Run(0.6f);
    EXPECT_EQ(orders(), before);
}
