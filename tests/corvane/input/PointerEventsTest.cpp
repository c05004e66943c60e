/*
 * Plays touches and mouse buttons into a small scene and checks which objects hear of them, and in
 * what order. The device events are fed one at a time, each followed by a frame, and the words
 * that the listeners left in the shared trace are then compared with what the gesture should
 * cause. The scene mixes world objects behind colliders with a canvas of interface objects,
 * because both compete for the same finger. Presses carry over from one step to the next, so the
 * order of the calls within a test matters.
 */
#include "corvane/input/PointerEvents.h"

#include "corvane/ContentFixture.h"
#include "corvane/TouchPlace.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Camera.h"
#include "corvane/input/Input.h"
#include "corvane/scene/SceneLoader.h"
#include "corvane/ui/Canvas.h"
#include "corvane/ui/CanvasGroup.h"
#include "corvane/ui/Graphic.h"

using namespace Corvane;
using Kind = DeviceEvent::Kind;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The scene loader makes the listeners, so they reach the test through this global. It outlives a
// single test, which is why the fixture empties it at the start.
std::vector<std::string> trace;

// Draws nothing; it only gives an interface object an area that a touch can meet.
struct Cover : Graphic {
    FIELDS(Cover)
    void Draw(DrawList&) const override {}
};

struct PointerListener : Component {
    FIELDS(PointerListener)
    std::function<void()> onDown;
    void Say(const char* what) { trace.push_back(Owner().name + " " + what); }
};
struct Presses : PointerListener, IPointerDown, IPointerUp {
    FIELDS(Presses)
    void OnPointerDown(const PointerEvent&) override {
        // The word goes first, so the trace has it even when onDown switches this very object off.
        Say("down");
        if (onDown) onDown();
    }
    void OnPointerUp(const PointerEvent&) override { Say("up"); }
};
struct Clicks : PointerListener, IPointerClick {
    FIELDS(Clicks)
    void OnPointerClick(const PointerEvent&) override { Say("click"); }
};
struct Drags : PointerListener, IBeginDrag, IDrag, IEndDrag {
    FIELDS(Drags)
    void OnBeginDrag(const PointerEvent&) override { Say("begins"); }
    void OnDrag(const PointerEvent& event) override {
        // Said before the camera is asked, so a drag whose camera is gone still leaves its word.
        Say("drags");
        GetTransform().SetPosition(event.camera->ScreenToWorldPoint(event.position));
    }
    void OnEndDrag(const PointerEvent&) override { Say("ends"); }
};

/// A screen of 1280 x 720 with a banner of 72 pixels at its lower edge, which the camera leaves free. Above it, one
/// unit of the world is 100 pixels, and 0, 0 lies at 640, 396.
class PointerEventsTest : public ContentTest {
protected:
    PointerEventsTest() {
        // The scene below names these types in its text, so they have to be registered before it
        // is loaded.
        Register<Cover, Presses, Clicks, Drags>();
        trace.clear();
        // The customer lists Presses before Clicks and the button the other way round, yet both
        // must hear "up" before "click". The dish has the collider and takes presses, while clicks
        // and drags are left to its parent, the plate.
        WriteContent("scenes/Main.json", R"([
            {"name": "camera", "tag": "MainCamera",
             "components": [{"type": "Camera", "orthographicSize": 3.24, "rect": [0, 0.1, 1, 0.9]}]},

            {"name": "customer", "components": [{"type": "BoxCollider2D"}, {"type": "Presses"}, {"type": "Clicks"}]},
            {"name": "plate", "position": [2, 0], "components": [{"type": "Drags"}, {"type": "Clicks"}],
             "children": [{"name": "dish", "components": [{"type": "CircleCollider2D"}, {"type": "Presses"}]}]},
            {"name": "under the banner", "position": [0, -3.6],
             "components": [{"type": "BoxCollider2D", "size": [9, 1]}, {"type": "Clicks"}]},

            {"name": "canvas", "rect": {}, "components": [{"type": "Canvas"}, {"type": "Clicks"}], "children": [
                {"name": "button", "rect": {"anchorMin": [0, 1], "anchorMax": [0, 1], "anchoredPosition": [100, -100]},
                 "components": [{"type": "Cover"}, {"type": "Clicks"}, {"type": "Presses"}], "children": [
                    {"name": "label", "rect": {}, "components": [{"type": "Cover"}]}]},
                {"name": "popup", "active": false, "rect": {"sizeDelta": [500, 400]},
                 "components": [{"type": "Cover"}, {"type": "CanvasGroup"}]}]}])");
        auto task = SceneLoader::Load("Main");
        Run(0.05f);
    }

    // Looks through inactive objects as well, or the popup couldn't be found before it is switched
    // on. A wrong name throws instead of giving null.
    SceneObject& Find(const std::string& name) {
        for (auto* each : world.FindAll<Transform>(Search::InactiveToo))
            if (each->Owner().name == name) return each->Owner();
        throw InvalidOperation("no " + name);
    }

    /// One frame with one finger's doing, in pixels from the lower left; gives what the objects heard.
    std::vector<std::string> Do(Kind kind, Vector2 at, int finger = 0) {
        Input::Feed({kind, finger, TouchPlaceOf(at), {}});
        world.Frame(0.1f);
        // Takes the words and leaves the trace empty, so that those of one step can't turn up in
        // the next.
        return std::exchange(trace, {});
    }
    std::vector<std::string> Press(Vector2 at, int finger = 0) { return Do(Kind::TouchBegan, at, finger); }
    std::vector<std::string> Move(Vector2 at, int finger = 0) { return Do(Kind::TouchMoved, at, finger); }
    std::vector<std::string> Lift(Vector2 at, int finger = 0) { return Do(Kind::TouchEnded, at, finger); }
    std::vector<std::string> Tap(Vector2 at) {
        auto heard = Press(at);
        for (const std::string& each : Lift(at)) heard.push_back(each);
        return heard;
    }

    // The plate is at 2, 0 in the world, so 640 + 2 * 100 = 840. The button is 100 pixels in from
    // the upper left corner, so its height is 720 - 100 = 620.
    static constexpr Vector2 customer{640, 396}, plate{840, 396}, button{100, 620}, nothing{300, 500};
};

TEST_F(PointerEventsTest, APressGoesToWhatLiesOnTop) {
    EXPECT_THAT(Tap(customer), ElementsAre("customer down", "customer up", "customer click"));
    EXPECT_THAT(Tap(button), ElementsAre("button down", "button up", "button click")); // the label has no handler
    // Each kind of event looks for its own receiver, from the object that was hit upwards: the
    // dish takes the press, but the click goes on to the plate.
    EXPECT_THAT(Tap(plate), ElementsAre("dish down", "dish up", "plate click"));
    EXPECT_THAT(Tap(nothing), IsEmpty());
    EXPECT_FALSE(PointerEvents::IsOverInterface(customer));
    EXPECT_TRUE(PointerEvents::IsOverInterface(button));

    Find("popup").SetActive(true); // covers the customer, and hands on to the canvas
    EXPECT_THAT(Tap(customer), ElementsAre("canvas click"));
    EXPECT_TRUE(PointerEvents::IsOverInterface(customer));
    Find("popup").GetTransform().SetLocalScale({});
    EXPECT_FALSE(PointerEvents::IsOverInterface(customer)); // not yet to be seen
    Find("popup").GetTransform().SetLocalScale(Vector3::One);
    Find("popup").Get<CanvasGroup>()->catchesTouches = false;
    EXPECT_THAT(Tap(customer), ElementsAre("customer down", "customer up", "customer click"));
}

TEST_F(PointerEventsTest, OutsideTheCamerasPartNothingOfTheWorldIsThere) {
    // The collider reaches from -4.1 to -3.1, and the camera's lower edge lies at -3.24, which is
    // pixel 72. So the collider is under both points, but only the first is within the camera's
    // part.
    EXPECT_THAT(Tap({640, 73}), ElementsAre("under the banner click"));
    EXPECT_THAT(Tap({640, 71}), IsEmpty());
}

TEST_F(PointerEventsTest, AClickBeginsAndEndsOnOneObject) {
    Press(customer);
    Move(nothing);
    EXPECT_THAT(Lift(nothing), ElementsAre("customer up"));
    Press(customer);
    EXPECT_THAT(Lift(button), ElementsAre("customer up"));
    Press(customer);
    // 0.4 units off in both directions is still on the customer, and with no handler for drags the
    // movement doesn't spoil the click.
    EXPECT_THAT(Lift(customer + Vector2{40, 40}), ElementsAre("customer up", "customer click"));
    Press(customer);
    // Losing the focus ends the press, so that nothing stays held down, but it doesn't count as a
    // click although the finger is still on the customer.
    EXPECT_THAT(Do(Kind::FocusLost, {}), ElementsAre("customer up"));
    Do(Kind::MouseDown, customer);
    EXPECT_THAT(Do(Kind::FocusLost, {}), ElementsAre("customer up"));
    Do(Kind::MouseDown, customer);
    EXPECT_THAT(Do(Kind::MouseUp, customer), ElementsAre("customer up", "customer click"));
}

TEST_F(PointerEventsTest, ADragIsNoClick) {
    EXPECT_THAT(Press(plate), ElementsAre("dish down"));
    EXPECT_THAT(Move(plate + Vector2{5, 5}), IsEmpty()); // a finger trembles
    EXPECT_THAT(Move(nothing), ElementsAre("plate begins", "plate drags"));
    // The plate has followed the finger to pixel 300, which is (300 - 640) / 100 = -3.4.
    EXPECT_FLOAT_EQ(Find("plate").GetTransform().Position().x, -3.4f);
    // The finger is where it was a frame ago, so there is nothing to report.
    EXPECT_THAT(Move(nothing), IsEmpty());
    EXPECT_THAT(Move(customer), ElementsAre("plate drags"));
    // The lift comes at a new place, so one more drag precedes it.
    EXPECT_THAT(Lift(button), ElementsAre("plate drags", "dish up", "plate ends"));
}

TEST_F(PointerEventsTest, FingersDontMixTheirPresses) {
    EXPECT_THAT(Press(plate, 0), ElementsAre("dish down"));
    EXPECT_THAT(Press(button, 1), ElementsAre("button down"));
    EXPECT_THAT(Move(nothing, 0), ElementsAre("plate begins", "plate drags"));
    EXPECT_THAT(Lift(button, 1), ElementsAre("button up", "button click"));
    // The dish has moved along with the plate and is still under the finger, yet the drag rules
    // out a click.
    EXPECT_THAT(Lift(nothing, 0), ElementsAre("dish up", "plate ends"));
}

TEST_F(PointerEventsTest, WhatHappensToAReceiverMeanwhile) {
    Press(plate);
    // The dish goes with its parent, so after this frame neither the "up" nor the end of the drag
    // has a receiver.
    world.Destroy(&Find("plate"));
    EXPECT_THAT(Move(customer), ElementsAre("plate begins", "plate drags")); // it lives to the end of this frame
    EXPECT_THAT(Lift(customer), IsEmpty());

    Press(button);
    Find("button").Get<Clicks>()->enabled = false;
    EXPECT_THAT(Lift(button), ElementsAre("button up"));

    // The object is switched off in the midst of its own press, and then hears neither "up" nor
    // "click".
    Find("customer").Get<Presses>()->onDown = [&] { Find("customer").SetActive(false); };
    EXPECT_THAT(Tap(customer), ElementsAre("customer down"));
}

TEST_F(PointerEventsTest, ADragOutlivesItsCamera) {
    Press(plate);
    Move(customer);
    world.Destroy(&Find("camera"));
    // What is destroyed lives to the end of a frame, so one has to pass before the camera is gone.
    world.Frame(0.1f);
    EXPECT_THAT(Move(nothing), ElementsAre("plate drags"));
    EXPECT_THAT(TakeErrors(), testing::SizeIs(1)); // the plate has asked the camera
    EXPECT_THAT(Lift(nothing), ElementsAre("dish up", "plate ends"));
}

TEST_F(PointerEventsTest, AClosedGroupCoversButIsSilent) {
    Find("canvas").Add<CanvasGroup>().interactable = false;
    Find("popup").SetActive(true);
    EXPECT_THAT(Tap(button), IsEmpty());
    // The popup still stops the touch, so it doesn't fall through to the customer, and the closed
    // canvas above it doesn't answer either.
    EXPECT_THAT(Tap(customer), IsEmpty());
}

} // namespace
