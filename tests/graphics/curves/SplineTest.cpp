/*
 * Checks how four neighbouring points are weighted to interpolate between the middle two, and how
 * a list of points is cut into such windows of four. The two parts are tested apart from each
 * other: the weights as numbers, the windows as strings of letters.
 */
#include "graphics/curves/CurveSegmentIterator.h"
#include "graphics/curves/SplineInterpolator.h"

#include <gmock/gmock.h>

namespace Orvel::ToolKit::Utilities::Spline {
namespace {
using namespace testing;

TEST(SplineInterpolator, WeighsThePointsByItsType) {
    // At a factor of 1/4 the weights are whole 128ths, so they can be compared exactly.
    auto in128ths = [](Corvane::Vector4 w) { return std::array{w.x * 128, w.y * 128, w.z * 128, w.w * 128}; };
    const std::pair<SplineType, std::array<float, 4>> atAQuarter[] = {{SplineType::Linear, {0, 96, 32, 0}},
                                                                      {SplineType::Cubic, {-18, 114, 38, -6}},
                                                                      {SplineType::Catmull, {-9, 111, 29, -3}},
                                                                      {SplineType::Hermite, {-9, 111, 29, -3}}};
    for (const auto& [type, weights] : atAQuarter) {
        const SplineInterpolator spline(type);
        EXPECT_THAT(in128ths(spline.Weights(0)), ElementsAre(0, 128, 0, 0));
        EXPECT_EQ(in128ths(spline.Weights(0.25f)), weights);
        EXPECT_THAT(in128ths(spline.Weights(1)), ElementsAre(0, 0, 128, 0));
    }

    SplineInterpolator hermite(SplineType::Hermite);
    // Full tension removes the tangents. What remains for the second point is 1 - 3/16 + 2/64 =
    // 108/128, and the third gets the other 20.
    EXPECT_THAT(in128ths(hermite.Weights(0.25f, 1, 1)), ElementsAre(0, 108, 20, 0));
    EXPECT_THAT(in128ths(hermite.Weights(0.25f, 0)), ElementsAre(-18, 132, 14, 0)); // the bias has stayed
}

TEST(CurveSegmentIterator, DoublesTheEnds) {
    // Neighbouring points make one window per pair, and the first and last point are repeated
    // where a neighbour is lacking.
    const std::pair<std::string, std::string> cases[] = {
        {"", ""}, {"a", ""}, {"ab", "aabb "}, {"abc", "aabc abcc "}, {"abcde", "aabc abcd bcde cdee "}};
    for (const auto& [points, expected] : cases) {
        CurveSegmentIterator<char> segment(std::vector(points.begin(), points.end()));
        std::string windows;
        while (segment.MoveNext()) windows += {segment.Point0, segment.Point1, segment.Point2, segment.Point3, ' '};
        EXPECT_EQ(windows, expected);
        EXPECT_FALSE(segment.MoveNext());
        // After the end the last point stays in place, even for a single point that made no
        // window; with no points it is a default value.
        EXPECT_EQ(segment.Point3, points.empty() ? '\0' : points.back());
    }
}

} // namespace
} // namespace Orvel::ToolKit::Utilities::Spline
