/*
 * Holds geometry and float helpers to results found by other means: segment crossings on a small
 * grid to an exact integer test, the others to random points with a known relation or to fixed
 * numbers. Side and LiesOn form that integer reference, so its answer is free of rounding.
 */
#include "graphics/math/MathUtils.h"

#include "graphics/math/Int2D.h"

#include <gmock/gmock.h>
#include <random>

namespace Orvel::ToolKit::Utilities::Math::MathUtils {
namespace {
using namespace Corvane;

int Side(Int2D a, Int2D b, Int2D p) { return (b.X - a.X) * (p.Y - a.Y) - (b.Y - a.Y) * (p.X - a.X); }
// A dot product of at most 0 puts p between a and b, ends included. It also settles a segment of
// zero length, where Side is 0 for every p but the product is the squared distance to p.
bool LiesOn(Int2D a, Int2D b, Int2D p) { return Side(a, b, p) == 0 && Int2D::Dot(a - p, b - p) <= 0; }

TEST(MathUtils, AllSegmentsOfAGridIntersectAsInWholeNumbers) {
    for (int n = 0; n < 1 << 16; ++n) {
        // n packs eight coordinates of two bits each, a in the lowest four bits, then b, c and d,
        // so the loop covers every choice of four points on a 4 by 4 grid.
        auto point = [n](int shift) { return Int2D(n >> shift & 3, n >> (shift + 2) & 3); };
        const Int2D a = point(0), b = point(4), c = point(8), d = point(12);
        const bool cross = Side(a, b, c) * Side(a, b, d) < 0 && Side(c, d, a) * Side(c, d, b) < 0;
        const bool touch = LiesOn(a, b, c) || LiesOn(a, b, d) || LiesOn(c, d, a) || LiesOn(c, d, b);
        ASSERT_EQ(LinesIntersect(a, b, c, d), cross || touch)
            << a.ToString() << b.ToString() << c.ToString() << d.ToString();
    }
}

TEST(MathUtils, RoundingNeitherPartsASharedEndNorBridgesAGap) {
    std::mt19937 random;
    std::uniform_real_distribution<float> anywhere(-100, 100);
    auto point = [&] { return Vector2{anywhere(random), anywhere(random)}; };
    for (int i = 0; i < 1000; ++i) {
        const Vector2 a = point(), b = point(), shared = point();
        ASSERT_TRUE(LinesIntersect(a, shared, b, shared)) << i;
        ASSERT_TRUE(LinesIntersect(shared, a, b, shared)) << i;
        // Both pieces lie on one line with half of b between them, a gap that rounding must not
        // close.
        ASSERT_FALSE(LinesIntersect(a, a + b, a + b * 1.5f, a + b * 3)) << i;
    }
    EXPECT_FALSE(LinesIntersect({0, 0}, {2, NAN}, {0, 0}, {2, 2}));
}

TEST(MathUtils, LinesCrossBeyondTheirSegments) {
    EXPECT_EQ(LineLineIntersection({0, 0}, {1, 1}, {8, 0}, {7, 1}), (Vector2{4, 4}));
    EXPECT_FALSE(std::isfinite(LineLineIntersection({0, 0}, {1, 0}, {0, 1}, {1, 1}).x));
}

TEST(MathUtils, ASegmentIsNearestAtAnEndOrInBetween) {
    const Vector3 start{1, 0, 0}, end{1, 0, 8};
    EXPECT_FLOAT_EQ(DistanceToSegment(start, end, {4, 4, 3}), 5);
    EXPECT_FLOAT_EQ(DistanceToSegment(start, end, {1, 3, 12}), 5);
    EXPECT_FLOAT_EQ(DistanceToSegment(start, end, {1, 3, -4}), 5);
    EXPECT_FLOAT_EQ(DistanceToSegment(start, start, {1, 3, 4}), 5);
}

TEST(MathUtils, AFloatSurvivesFourBytes) {
    // Rounds to 255 steps like a channel of 8 bits. One such channel alone could miss the value by
    // 1/510, far more than the 1e-5 allowed below.
    auto stored = [](float channel) { return std::round(channel * 255) / 255; };
    for (float value = 0; value < 1; value += 0.0037f) {
        const auto [r, g, b, a] = EncodeFloatRgba(value);
        EXPECT_NEAR(DecodeFloatRgba({stored(r), stored(g), stored(b), stored(a)}), value, 1e-5f);
    }
    EXPECT_EQ(EncodeFloatRgba(-3), Vector4());
    EXPECT_EQ(EncodeFloatRgba(3), (Vector4{1, 0, 0, 0}));
}

TEST(MathUtils, WhatIsNotANumberGivesWay) {
    EXPECT_EQ(NanMin(NAN, 2), 2);
    EXPECT_EQ(NanMax(2, NAN), 2);
    for (bool preferMax : {false, true}) {
        EXPECT_EQ(NanClamp(NAN, 1, 3, preferMax), preferMax ? 3 : 1);
        for (float value : {0, 2, 4}) EXPECT_EQ(NanClamp(value, 1, 3, preferMax), std::clamp(value, 1.0f, 3.0f));
    }
}

TEST(MathUtils, SnapsToTheMiddleOfACell) {
    // The last number becomes (floor((5 - 1) / 4) + 0.5) * 4 + 1 = 7: with the offset, 5 lies on a
    // border and goes to the upper cell.
    EXPECT_EQ(Snap(Vector4{1.2f, -0.2f, 5, 5}, {1, 1, 4, 4}, {0, 0, 0, 1}), (Vector4{1.5f, -0.5f, 6, 7}));
    EXPECT_EQ(Snap(Rect{0, 0, 5, 5}, {4, 2}, {1, 0}), Rect::Between({-1, 1}, {7, 5}));
    EXPECT_EQ(Snap(Bounds{{}, {0.2f, 1, 2.7f}}), Bounds::Between({-0.5f, -0.5f, -2.5f}, {0.5f, 1.5f, 2.5f}));
}

} // namespace
} // namespace Orvel::ToolKit::Utilities::Math::MathUtils
