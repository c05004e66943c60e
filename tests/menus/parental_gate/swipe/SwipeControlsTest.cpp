/*
 * Moves simulated fingers over two swipe controls and checks the progress they keep and report.
 * The fixture copies a control from its template, gathers what SwipeFinished reports in ends and
 * stops the game's time. The circle tests then press, move and lift at angles round the dial,
 * while the line tests pull a knob round a square, corner by corner. The last test checks the
 * points of a SwipePath without any control.
 */
#include "corvane/graphics/Atlas.h"
#include "menus/kit/KitFixture.h"
#include "menus/parental_gate/swipe/ParentalGateSwipeUIView.h"

namespace Orvel::ToolKit::StandardMenus {
namespace {

using namespace Corvane;
using testing::ElementsAre;
using testing::FloatNear;
using testing::IsEmpty;

template<class Control> class SwipeControlTest : public KitTest {
protected:
    explicit SwipeControlTest(const std::string& address) {
        Content::AddFolder(ORVEL_ASSETS);
        Content::AddFolder(ORVEL_TEST_CONTENT);
        swipe = Services().Copy(Assets::Get<SceneObject>(address)).template GetInChildren<Control>();
        swipe->SwipeFinished.Add(this, [this](float progress) { ends.push_back(progress); });
        // Scaled time stands still for the whole test, so popping in and sliding back have to work
        // without it.
        Time().scale = 0;
        Run(0.4f, 0.1f); // its dialog pops in
    }
    Atlas atlas;
    Control* swipe;
    std::vector<float> ends;
};

class CircleSwipeTest : public SwipeControlTest<ParentalGateShapeSwipeCanvasUI> {
protected:
    CircleSwipeTest() : SwipeControlTest("templates/parental_gate/Swipe") {}

    // Degrees run clockwise from the top, hence sine for x and cosine for y: On(90) lies 140 to
    // the right of the centre. The subtraction turns the circle's position into the coordinates
    // that Press and Move take.
    Vector2 On(float degrees, float radius = 140) const {
        const float angle = degrees * DegreesToRadians;
        const Vector2 center = Vector2(swipe->CircleCenter->Position()) - Vector2(640, 360);
        return center + Vector2(std::sin(angle), std::cos(angle)) * radius;
    }
};

TEST_F(CircleSwipeTest, FollowsOnlyShortStepsClockwiseOnTheCircle) {
    struct Step {
        float degrees, radius, progress;
    };
    Press(On(0));
    // Progress is in degrees. Coming over the top from -5 to 8 leaves 0. From 60 the jump of 95 to
    // 155 is refused, as are radii 60 and 220, while 210 and 70 still count. Going back to 40
    // lowers the progress, and the step of 80 to 120 is accepted.
    for (Step step : {Step{-20, 140, 0},
                      {-5, 140, 0},
                      {8, 140, 0},
                      {60, 140, 60},
                      {155, 140, 60},
                      {90, 60, 60},
                      {90, 220, 60},
                      {90, 210, 90},
                      {40, 70, 40},
                      {120, 140, 120},
                      {180, 140, 180}}) {
        Move(On(step.degrees, step.radius));
        EXPECT_NEAR(swipe->Progress(), step.progress, 0.01) << step.degrees << " at " << step.radius;
    }
    EXPECT_THAT(swipe->Knob->LocalPosition(), IsAt(0, -140));
    EXPECT_NEAR(swipe->RadialFilledImage->fillAmount, 0.5, 0.001);
    // Letting go reports the share of the circle, 180 / 360 = 0.5, and sends knob and filling back
    // to the start.
    Lift(On(180));
    EXPECT_THAT(ends, ElementsAre(FloatNear(0.5f, 0.001f)));
    EXPECT_THAT(swipe->Knob->LocalPosition(), IsAt(0, 140));
    EXPECT_EQ(swipe->RadialFilledImage->fillAmount, 0);
}

TEST_F(CircleSwipeTest, SnapsToTheEnd) {
    swipe->ProgressText = world.Find<Label>();
    Press(On(0));
    for (float degrees : {80, 160, 240, 320}) Move(On(degrees));
    // While swiping is disabled, 350 doesn't end the swipe. At 351 it ends without a lift, and the
    // text shows the full 360 instead of the finger's angle.
    swipe->SwipeEnabled = false;
    Move(On(350));
    EXPECT_THAT(ends, IsEmpty());
    swipe->SwipeEnabled = true;
    Move(On(351));
    EXPECT_THAT(ends, ElementsAre(1));
    EXPECT_EQ(swipe->ProgressText->Text(), "360");
}

TEST_F(CircleSwipeTest, AHurriedFingerArrivesOnTheTopOrBeyondItButNotByAJump) {
    struct Case {
        float start, lastButOne, last, reported;
    };
    // What counts is the length of the last step: 300 to 385 is 85 degrees and completes the
    // circle, even past the top. 300 to 395 is 95 and 261 to 360 is 99, so both are refused and
    // the lift reports the progress before them.
    for (Case c : {Case{0, 330, 360, 1},
                   {0, 330, 365, 1},
                   {0, 300, 385, 1},
                   {32, 330, 360, 1},
                   {-32, 330, 360, 1},
                   {0, 300, 395, 300 / 360.f},
                   {0, 261, 360, 261 / 360.f}}) {
        Press(On(c.start));
        for (float degrees : {80.f, 160.f, 240.f, c.lastButOne, c.last}) Move(On(degrees));
        Lift(On(c.last));
        ASSERT_FALSE(ends.empty()) << "from " << c.start;
        EXPECT_NEAR(std::exchange(ends, {}).front(), c.reported, 0.001) << c.lastButOne << " to " << c.last;
    }
}

TEST_F(CircleSwipeTest, NeitherDrummingNorRubbingAddsUp) {
    for (float degrees = 0; degrees < 720; degrees += 20) {
        Tap(On(degrees));
        Press(On(degrees), 2);
        Move(On(degrees + 20), 2);
        Lift(On(degrees + 20), 2);
    }
    // The rubbing ends at 40 degrees, or 0.11. If its clockwise steps of up to 45 degrees were
    // added up, they would make 130 degrees, or 0.36, and break the limit of 0.2.
    Press(On(0));
    for (float degrees : {40, -40, 5, -80, 40, -5, 0, 40}) Move(On(degrees));
    Lift(On(40));
    EXPECT_THAT(ends, testing::Each(testing::Lt(0.2f)));
}

TEST_F(CircleSwipeTest, NeitherAPalmNorASecondFingerDisturbsIt) {
    Press({-500, -300}, 7);
    Press(On(0));
    Move(On(80));
    // Finger 2 can't take over while the first holds the knob, so the progress stays at 80. Once
    // the first has lifted, the same finger may begin a swipe of its own.
    Press(On(80), 2);
    Move(On(30), 2);
    Lift(On(30), 2);
    EXPECT_NEAR(swipe->Progress(), 80, 0.01);
    Lift(On(80));
    Press(On(0), 2);
    Move(On(45), 2);
    EXPECT_NEAR(swipe->Progress(), 45, 0.01);
    EXPECT_EQ(ends.size(), 1u);
}

/// Along a square that stands on a corner, with a line of 60 pixels.
class LineSwipeTest : public SwipeControlTest<ParentalGateShapeSwipe> {
protected:
    LineSwipeTest() : SwipeControlTest("gate/MeshSwipe") {}

    /// The finger goes round each on its outer side.
    void Pull(std::initializer_list<Vector2> corners) {
        for (Vector2 corner : corners) {
            Move(corner * 1.1f);
            // The knob needs frames to follow, because a single Move takes it just a part of the
            // way to a far corner.
            Run(0.25f);
        }
    }
    // Call this after changing fields such as Shape or DetailSize, so that what the control sets
    // up on being enabled uses the new values.
    void SetUpAnew() {
        swipe->enabled = false;
        swipe->enabled = true;
    }
    // Going through Vector2 drops the depth, so that the knob compares equal to corners with z =
    // 0.
    Vector3 Knob() const { return Vector2(swipe->Knob->GetTransform().LocalPosition()); }
    const std::vector<Vector3>& Line(const char* name) { return Find(name).Owner().Get<LineRenderer>()->positions; }

    static constexpr Vector2 Top{0, 150}, Right{150, 0}, Bottom{0, -150}, Left{-150, 0};
};

TEST_F(LineSwipeTest, EndsWhenTheKnobArrivesOrIsLetGoThere) {
    for (bool byItself : {true, false}) {
        // With true the end is reported on arrival and the later lift adds nothing; with false it
        // waits for the lift. Either way there is exactly one report.
        swipe->ReleaseMouseOnSuccess = byItself;
        SetUpAnew();
        Press(Top);
        Pull({Right, Bottom, Left, Top});
        EXPECT_EQ(ends.size(), std::size_t(byItself));
        Lift(Top);
        Run(1);
        EXPECT_THAT(std::exchange(ends, {}), ElementsAre(1));
        EXPECT_EQ(Line("Foreground"), Line("Background"));
    }
    EXPECT_EQ(swipe->GetTransform().Children().size(), 3u) << "each line was made once";
}

TEST_F(LineSwipeTest, AKnobThatIsLetGoSlidesBackUnlessItIsPaused) {
    Press(Top);
    Pull({Right, Bottom});
    swipe->ProgressDecay = 0;
    Lift(Bottom);
    EXPECT_THAT(ends, ElementsAre(FloatNear(0.5f, 0.002f)));
    // A decay of 1 takes back the whole way in a second. The pause of one second costs nothing,
    // then 0.25 s brings the knob from 0.5 to 0.25, which is the right corner. Another 0.3 s is
    // more than the rest needs, so the knob has to stop at the top.
    swipe->ProgressDecay = 1;
    swipe->Enable(false);
    Run(1);
    swipe->Enable(true);
    world.Frame(0.25f);
    EXPECT_LT(Distance(Knob(), Vector3(Right)), 2);
    EXPECT_LT(Distance(Line("Foreground").back(), Knob()), 2);
    Run(0.3f);
    EXPECT_EQ(Knob(), Vector3(Top));
}

TEST_F(LineSwipeTest, ThereIsNoShortCut) {
    Press(Top);
    // The finger goes backwards over the start, towards the end of the closed line, and this must
    // not count as nearly done.
    Pull({{-20, 130}, Left});
    EXPECT_LT(swipe->Progress(), 0.001);
    Move(Right);
    EXPECT_NEAR(Distance(Knob(), Vector3(Top)), 30, 1) << "half the line's width in one step";
    Pull({Right, Left});
    EXPECT_LT(swipe->Progress(), 0.51);
}

TEST_F(LineSwipeTest, AWayWithoutLengthOrResolutionIsNeverCompleted) {
    struct Case {
        std::vector<Vector3> positions;
        float detailSize;
    };
    // No points, one point, and three points in one place have no length; the last two cases have
    // a length but no usable detail size. Each must report 0 and leave the knob at the origin.
    for (const Case& c : {Case{{}, 1}, {{{}}, 1}, {{{}, {}, {}}, 1}, {{{}, {50, 0}}, 0}, {{{}, {50, 0}}, -1}}) {
        swipe->Shape->positions = c.positions;
        swipe->DetailSize = c.detailSize;
        SetUpAnew();
        Press({});
        Pull({{60, 0}});
        Lift({60, 0});
        Frame();
        EXPECT_THAT(std::exchange(ends, {}), ElementsAre(0));
        EXPECT_EQ(Knob(), Vector3());
    }
}

TEST_F(LineSwipeTest, AnEditorCanMakeItAPolygon) {
    swipe->GenerateRadius = 10;
    swipe->GenerateVertexCount = 4;
    swipe->OverwriteShape();
    EXPECT_THAT(swipe->Shape->positions, ElementsAre(IsAt(0, 10), IsAt(10, 0), IsAt(0, -10), IsAt(-10, 0)));
    // Fewer than three vertices still give two points, as an open line.
    for (int count : {2, 1}) {
        swipe->GenerateVertexCount = count;
        swipe->OverwriteShape();
        EXPECT_EQ(swipe->Shape->positions.size(), 2u);
        EXPECT_FALSE(swipe->Shape->loop);
    }
}

TEST(SwipePathTest, PassesOverCornersThatAreTooNearButEndsAtTheLast) {
    // With a detail size of 1 the corner at 0.2 is too near the first and is dropped. The 1.5 to
    // the next is halved at 0.75, and 1.6 stays although it is just 0.1 further, because it is the
    // end. A quarter of the length 1.6 is 0.4.
    const Vector3 corners[] = {{0, 0}, {0.2f, 0.2f}, {1.5f, 0}, {1.6f, 0}};
    const SwipePath path(corners, false, 1);
    std::vector<float> xs;
    for (const SwipePath::Point& point : path.Points()) xs.push_back(point.place.x);
    EXPECT_THAT(xs, ElementsAre(0, 0.75f, 1.5f, 1.6f));
    EXPECT_FLOAT_EQ(path.PlaceAt(0.25f).x, 0.4f);
    // A tiny detail size must not blow up the number of points.
    EXPECT_LT(SwipePath(corners, false, 1e-30f).Points().size(), 100'000u);
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
