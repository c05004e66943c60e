/*
 * Draws one line in software and checks the red of single pixels, given as one digit per place.
 * The tests change the fixture's line and draw it anew, so the strings show what the change did.
 * Several places lie just inside or outside an edge, which is 20 pixels from the middle of the
 * line.
 */
#include "corvane/animation/LineRenderer.h"

#include "corvane/EngineFixture.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Drawing.h"
#include "corvane/platform/SoftwarePainter.h"

using namespace Corvane;

namespace {

/// A white line, 40 pixels wide, that goes right and then up. Units are pixels from the middle.
class LineRendererTest : public EngineTest {
protected:
    LineRendererTest() {
        Make<Camera>().orthographicSize = 360;
        // The doubled corner is a part without length, which must not spoil the join.
        line.positions = {{-200, 0}, {0, 0}, {0, 0}, {0, 200}};
        line.stroke.widthMultiplier = 40;
    }
    /// How red the picture is at each place, from 0 to 9.
    std::string Seen(std::initializer_list<Vector2> places) {
        DrawFrame(painter);
        const Image picture = painter.Picture();
        std::string digits;
        for (Vector2 at : places) digits += char('0' + picture.At(640 + int(at.x), 360 - int(at.y)).r * 9 / 255);
        return digits;
    }
    LineRenderer& line = Make<LineRenderer>();
    SoftwarePainter painter;
};

TEST_F(LineRendererTest, CornersAndEndsAreRoundIfTheyHaveVertices) {
    const std::initializer_list<Vector2> places{{-100, 18}, {-100, 22}, {6, -6}, {12, -12},
                                                {17, -17},  {-215, 0},  {0, 215}};
    // The flat corner ends at x - y = 20, so (12, -12) is outside it but inside a round one of
    // radius 20; (17, -17) is 24 away and outside both.
    EXPECT_EQ(Seen(places), "9090000");
    line.stroke.cornerVertices = line.stroke.capVertices = 8;
    EXPECT_EQ(Seen(places), "9099099");
}

TEST_F(LineRendererTest, ALoopClosesAndALocalLineFollowsItsObject) {
    line.GetTransform().SetPosition({300, 0});
    line.loop = true;
    EXPECT_EQ(Seen({{-100, 100}, {200, 100}}), "90");
    line.useWorldSpace = false;
    EXPECT_EQ(Seen({{-100, 100}, {200, 100}}), "09");
}

TEST_F(LineRendererTest, WidthAndColourChangeAlongIt) {
    line.stroke.endWidth = 0;
    line.stroke.endColor = Color::Black;
    // After 20 of 400 pixels half the width is 19 and red is 0.95 * 9, cut to 8. After 180 half
    // the width is 11, so 17 is outside.
    EXPECT_EQ(Seen({{-180, 17}, {-20, 17}, {-20, 0}, {0, 130}}), "8041");
}

TEST_F(LineRendererTest, OneWithoutALengthShowsNothing) {
    line.stroke.capVertices = 4;
    // Round caps could draw a dot even where all points are one.
    for (std::size_t count : {0, 1, 3}) {
        line.positions.assign(count, {});
        EXPECT_EQ(Seen({{0, 0}}), "0");
    }
}

} // namespace
