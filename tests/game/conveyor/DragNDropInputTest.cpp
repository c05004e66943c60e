#include "game/conveyor/DragNDropInput.h"

#include "corvane/core/Register.h"
#include "corvane/physics/Collider2D.h"
#include "game/conveyor/ConveyorFixture.h"
#include "game/customers/IFeedable.h"

using namespace Corvane;
using namespace Orvel::Yumbalo;

namespace {

struct Guest : Component, IFeedable {
    FIELDS(Guest)
    bool isHungry = true, isBoss = false;
    int taken = 0, clicks = 0;

    // A guest who isn't hungry refuses and leaves the count alone; otherwise the raised count is
    // above zero and so means true.
    bool TryTakeItem(FoodItem&) override { return isHungry && ++taken; }
    bool IsBoss() const override { return isBoss; }
    void TryClickCustomer(bool) override { ++clicks; }
};

class DragNDropInputTest : public BeltTest {
protected:
    // Guest must be registered before Make can build one, and the camera must exist before places
    // are turned into screen positions.
    DragNDropInputTest() {
        Register<Guest>();
        MakeMainCamera();
        Begin(0);
    }
    DragNDropInput& Bind() {
        world.container->Bind<DragNDropInput>().To<DragNDropInput, ITickable>();
        return world.container->Resolve<DragNDropInput>();
    }
    Guest& Seat(float x) {
        Guest& guest = Make<Guest>("guest");
        guest.GetTransform().SetPosition({x, 0});
        // A square of 4 makes a guest at -3 reach from -5 to -1 and one at 3 from 1 to 5, so the
        // two never overlap.
        guest.Owner().Add<BoxCollider2D>().size = {4, 4};
        return guest;
    }
    /// The finger does this at a place of the world, and a frame passes.
    void Finger(TouchKind kind, Vector2 place, int finger = 1) { Touch(kind, OnScreen(place), finger); }
    void Press(const FoodItem& plate) { Finger(TouchKind::TouchBegan, plate.GetTransform().Position()); }

    // Initialised before the constructor's body runs, so the input exists before the camera and
    // the first level do.
    DragNDropInput& input = Bind();
};

TEST_F(DragNDropInputTest, APlateGoesToTheFirstWhoTakesIt) {
    // Three guests share one place: the first refuses, the boss is passed over, and the third
    // takes the plate.
    Guest &full = Seat(-3), &boss = Seat(-3), &hungry = Seat(-3), &other = Seat(3);
    full.isHungry = false;
    boss.isBoss = true;
    FoodItem& plate = *Plates()[4];
    Press(plate);
    EXPECT_TRUE(plate.IsDragged());
    // Passes over the other guest on the way, since it is the place of release that counts.
    Finger(TouchKind::TouchMoved, {3, 0});
    Finger(TouchKind::TouchMoved, {-3, 0});
    EXPECT_NEAR(X(plate), -3, 0.01f);
    Finger(TouchKind::TouchEnded, {-3, 0.5f});
    EXPECT_FALSE(plate.IsDragged());
    EXPECT_FALSE(plate.Owner().IsActive()) << "it was eaten";
    EXPECT_EQ(hungry.taken, 1);
    EXPECT_EQ(full.taken + boss.taken + other.taken, 0);
    EXPECT_EQ(hungry.clicks, 0) << "that was no tap";
}

TEST_F(DragNDropInputTest, APlateStaysWithTheFingerThatTookIt) {
    Guest &guest = Seat(-3), &other = Seat(3);
    FoodItem& plate = *Plates()[4];
    Press(plate);
    Finger(TouchKind::TouchBegan, {3, 0}, 2);
    Finger(TouchKind::TouchMoved, {-3, 0});
    Finger(TouchKind::TouchMoved, {3, 1}, 2);
    EXPECT_NEAR(X(plate), -3, 0.01f);
    Finger(TouchKind::TouchEnded, {-3, 0});
    EXPECT_EQ(guest.taken, 1);

    // The second finger has been down since before, so this press takes nothing until that finger
    // lifts. Then the first finger, still on the plate, picks it up.
    Press(*Plates()[3]);
    EXPECT_FALSE(Plates()[3]->IsDragged()) << "the other finger is the first one now";
    Finger(TouchKind::TouchEnded, {3, 1}, 2);
    EXPECT_TRUE(Plates()[3]->IsDragged());
    EXPECT_EQ(other.taken, 0);
}

TEST_F(DragNDropInputTest, APlateLetGoDuringAPauseFallsWhereItsFingerLifted) {
    Guest &guest = Seat(-3), &other = Seat(3);
    Press(*Plates()[4]);
    input.Enabled = false;
    Finger(TouchKind::TouchEnded, {-3, 0});
    // The input must keep the place where the plate's finger lifted, and not mix it up with this
    // later touch at the other guest.
    Finger(TouchKind::TouchBegan, {3, 0}); // a new touch with the same id
    EXPECT_EQ(guest.taken, 0);
    input.Enabled = true;
    Run(0.1f);
    EXPECT_EQ(guest.taken, 1);
    EXPECT_EQ(other.taken, 0);
}

TEST_F(DragNDropInputTest, TheMouseServesAsAFinger) {
    Guest& guest = Seat(0);
    auto mouse = [&](TouchKind kind, Vector2 place) { Touch(kind, OnScreen(place), 0); };
    FoodItem& plate = *Plates()[4];
    mouse(TouchKind::MouseDown, plate.GetTransform().Position());
    mouse(TouchKind::MouseMoved, {5, 3});
    EXPECT_NEAR(X(plate), 5, 0.01f);
    mouse(TouchKind::MouseUp, {0, 0});
    EXPECT_EQ(guest.taken, 1);
}

TEST_F(DragNDropInputTest, APlateInTheAirCannotBeCaught) {
    FoodItem& plate = *Plates()[4];
    Press(plate);
    // Nobody sits at this height, so the plate flies back after the release, and the next touch
    // meets it in the air.
    Finger(TouchKind::TouchMoved, {0, 3});
    Finger(TouchKind::TouchEnded, {0, 3});
    Finger(TouchKind::TouchBegan, {0, 3});
    EXPECT_FALSE(plate.IsDragged());
    Finger(TouchKind::TouchMoved, {X(*Plates()[4]), 0});
    EXPECT_FALSE(plate.IsDragged());
}

TEST_F(DragNDropInputTest, ATapOnACustomerCountsOnce) {
    Guest &guest = Seat(0), &other = Seat(5);
    Finger(TouchKind::TouchBegan, {0, 0});
    Finger(TouchKind::TouchEnded, {0, 0});
    // Leaves time for a second click to show up, if the tap were counted again in later frames.
    Run(1);
    EXPECT_EQ(guest.clicks, 1);
    EXPECT_EQ(other.clicks, 0);

    Finger(TouchKind::TouchBegan, {0, 0});
    // The finger lifts while the input is off, so the touch that began before must not become a
    // tap afterwards.
    input.Enabled = false;
    Finger(TouchKind::TouchEnded, {0, 0});
    input.Enabled = true;
    Run(1);
    EXPECT_EQ(guest.clicks, 1) << "a pause came between";
}

TEST_F(DragNDropInputTest, NobodyIsFedByAccident) {
    Guest& guest = Seat(0);
    struct Case {
        const char* name;
        std::function<void()> happens;
    };
    const Case cases[] = {
        {"the focus is lost", [&] { Input::Feed({TouchKind::FocusLost, 0, {}, {}}); }},
        {"the focus is lost while the input is off",
         [&] {
             input.Enabled = false;
             Input::Feed({TouchKind::FocusLost, 0, {}, {}});
             // A frame has to pass while the input is off, so that the loss of focus is met in
             // that state.
             world.Frame(1 / 60.0f);
             input.Enabled = true;
         }},
        {"the game drops it", [&] { input.DropHeldItem(); }},
        {"another level begins", [&] { Begin(0); }},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.name);
        // Fetched again for each case, because a new level fills the belts anew.
        FoodItem& plate = *Plates()[3];
        Press(plate);
        Finger(TouchKind::TouchMoved, {0, 0});
        ASSERT_TRUE(plate.IsDragged());
        each.happens();
        world.Frame(1 / 60.0f);
        EXPECT_FALSE(plate.IsDragged());
        // The finger lifts over the guest after the plate was lost, which must not feed anyone.
        Finger(TouchKind::TouchEnded, {0, 0});
        Run(1);
        EXPECT_EQ(guest.taken, 0);
    }
}

TEST_F(DragNDropInputTest, SwitchedOffItFeelsNothing) {
    input.Enabled = false;
    Press(*Plates()[4]);
    EXPECT_FALSE(Plates()[4]->IsDragged());
}

} // namespace
