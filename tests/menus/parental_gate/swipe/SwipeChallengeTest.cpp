/*
 * Shows the swipe gate in four ways, of meshes or on a canvas, with or without a caller's camera,
 * and drags a finger around it. The constructor serves the swipe for Site, shows the gate and
 * gives both of its handlers the same recorder, so a second end would appear as a second entry.
 * Swipe() then turns degrees into touches, with a frame after each.
 */
#include "corvane/TouchPlace.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/input/Input.h"
#include "media/MediaTypes.h"
#include "media/input/InputMT.h"
#include "menus/parental_gate/GateFixture.h"

namespace Orvel::ToolKit::StandardMenus {
namespace {

using namespace Corvane;
using Kind = DeviceEvent::Kind;
using testing::ElementsAre;
using testing::IsEmpty;

/// The swipe as the gate shows it: of meshes or on a canvas, through a caller's camera or without one.
class SwipeChallengeTest : public GateTest, public testing::WithParamInterface<std::tuple<bool, bool>> {
protected:
    SwipeChallengeTest() {
        RegisterMediaTypes();
        LegacyInput::InputMT::Instance();
        Time().scale = 0;
        WriteData("gate/CanvasSwipe.json", R"({"template": "templates/parental_gate/Swipe"})");
        Install(Menu("Swipe", "", ofMeshes ? "MeshSwipe" : "CanvasSwipe"), Back("Plain"), "", ofMeshes);
        Serve(R"({"SourceType": {"Site": {"Type": "Swipe"}}})");
        if (std::get<1>(GetParam())) {
            own = &Make<Camera>("Own");
            // Off center and with a size of its own, so that a finger mapped through another
            // camera would land elsewhere.
            own->GetTransform().SetPosition({40, 30, -10});
            own->orthographicSize = 8;
            own->depth = 1;
        }
        const auto note = [this](const ParentalGateEventArgs& end) {
            ends.push_back(Format("{0} after {1}", end.CloseAction, end.NumberOfAttempts));
        };
        EXPECT_TRUE(Gate().Show(ParentalGateConfig(ParentalGateSource::Site, own), {note, note}));
        world.Frame(0.01f);
    }

    /// From the knob clockwise; the finger lifts in the frame of its last move.
    void Swipe(int degrees) {
        const Transform& center = *world.FindByPath("Knob")->GetTransform().Parent();
        // A caller's camera goes first. Without one, meshes are seen through the fixture's camera,
        // and canvas positions are used as pixels.
        const Camera* through = own ? own.Get() : ofMeshes ? &camera : nullptr;
        auto touch = [&](Kind kind, int at) {
            const float angle = float(at) * DegreesToRadians;
            // Sine for x and cosine for y put 0 degrees at the top and 90 at the right.
            Vector3 pixel = center.TransformPoint(Vector3(std::sin(angle), std::cos(angle)) * 150);
            if (through) pixel = through->WorldToScreenPoint(pixel);
            Input::Feed({kind, 0, TouchPlaceOf(pixel), {}});
            world.Frame(0.01f);
        };
        touch(Kind::TouchBegan, 0);
        // For 360 these moves go up to 340, meshes add 350 and 365, and the finger lifts at 355
        // unless the gate has already ended.
        for (int at = 5; at <= degrees - 20; at += 5) touch(Kind::TouchMoved, at);
        if (ofMeshes) touch(Kind::TouchMoved, degrees - 10), touch(Kind::TouchMoved, degrees + 5);
        if (ends.empty()) touch(Kind::TouchEnded, degrees - 5);
        Run(1, 0.1f);
    }

    Atlas atlas;
    const bool ofMeshes = std::get<0>(GetParam());
    Ref<Camera> own;
    std::vector<std::string> ends;
};
INSTANTIATE_TEST_SUITE_P(, SwipeChallengeTest, testing::Combine(testing::Bool(), testing::Bool()));

TEST_P(SwipeChallengeTest, TheWholeWayPassesOnceAndAShortDragIsNoAttempt) {
    // The two drags of 25 are not counted, 180 is the first attempt, and 360 passes as the second.
    for (int degrees : {25, 25, 180}) Swipe(degrees);
    EXPECT_THAT(ends, IsEmpty());
    Swipe(360);
    EXPECT_THAT(ends, ElementsAre("Success after 2"));
}

TEST_P(SwipeChallengeTest, TwoThatStopOnTheWayEndIt) {
    Swipe(90);
    Swipe(300);
    EXPECT_THAT(ends, ElementsAre("Auto after 2"));
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
