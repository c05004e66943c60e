/*
 * Pins down a cubic curve in the plane, first as geometry that is evaluated, split, measured,
 * moved, linearized and projected onto, then as the result of fitting curves to a drawn line. Much
 * of the geometry is checked on quarterCircle, whose positions and length are known from the
 * circle it follows. Several fitting tests hand their curves to Follow, which demands a gapless
 * chain that passes near given points in their order.
 */
#include "graphics/curves/Bezier2D.h"

#include "corvane/core/Error.h"

#include <gmock/gmock.h>
#include <numbers>
#include <random>

namespace Orvel::ToolKit::Utilities::Spline {
// GoogleTest finds this through argument-dependent lookup, so it must stand in the curve's own
// namespace and not in the unnamed one below.
void PrintTo(const Bezier2D& curve, std::ostream* out) { *out << curve.ToString(); }

namespace {
using namespace Corvane;
using namespace testing;
using Line = std::vector<Vector2>;

// With handles of this length one cubic follows a quarter of the unit circle closely but not
// exactly, which is why its length is compared to pi / 2 with a tolerance.
constexpr float quarterTurn = std::numbers::pi_v<float> / 2, reach = 0.5522847f;
const Bezier2D quarterCircle({1, 0}, {1, reach}, {reach, 1}, {0, 1});

// The allowed error is 1e-5 up to a length of 1 and grows in proportion beyond it, as float
// rounding does.
MATCHER_P(IsAt, point, "") { return Distance(arg, point) <= 1e-5f * std::max(1.0f, Length(point)); }

TEST(Bezier2D, LowerDegreesKeepTheirShape) {
    const Line points{{4, 0}, {0, 0}, {2, 8}};
    for (float t : {-0.5f, 0.0f, 0.3f, 1.0f}) {
        EXPECT_THAT(Bezier2D(points, 2, 0).Evaluate(t), IsAt(Vector2{2, 8}));
        EXPECT_THAT(Bezier2D(points, 0, 1).Evaluate(t), IsAt(Vector2{4 - 4 * t, 0}));
        // The second argument is the first point to use and the third the degree. Points past the
        // end wrap around: start 1 with degree 2 takes (0, 0), (2, 8) and then (4, 0), which gives
        // x = 4t and y = 16t(1 - t).
        EXPECT_THAT(Bezier2D(points, 1, 2).Evaluate(t), IsAt(Vector2{4 * t, 16 * t * (1 - t)}));
    }
    EXPECT_EQ(Bezier2D(points, 2, 3), Bezier2D({2, 8}, {4, 0}, {0, 0}, {2, 8}));
    EXPECT_THROW(Bezier2D(points, 0, 4), OutOfRange);
    EXPECT_THROW(Bezier2D(Line(), 0, 1), OutOfRange);
    EXPECT_THROW(quarterCircle[4], OutOfRange);
}

TEST(Bezier2D, ItsHalvesLieOnIt) {
    const auto [before, after] = quarterCircle.Split(0.3f);
    for (float t : {0.0f, 0.2f, 0.7f, 1.0f}) {
        EXPECT_THAT(before.Evaluate(t), IsAt(quarterCircle.Evaluate(0.3f * t)));
        EXPECT_THAT(after.Evaluate(t), IsAt(quarterCircle.Evaluate(0.3f + 0.7f * t)));
    }
    // A factor outside 0 to 1 is clamped, so one half shrinks to an end point and the other is the
    // whole curve.
    EXPECT_THAT(quarterCircle.Split(-1), Pair(Bezier2D({1, 0}), quarterCircle));
    EXPECT_THAT(quarterCircle.Split(2), Pair(quarterCircle, Bezier2D({0, 1})));
}

TEST(Bezier2D, AQuarterCircleIsHalfOfPiLong) {
    for (int pieces : {5, 6, 10, 100}) EXPECT_NEAR(quarterCircle.ArcLength(pieces), quarterTurn, quarterTurn * 0.0002f);
    EXPECT_FLOAT_EQ(Bezier2D({0, 0}, {3, 0}).ArcLength(0), 3);
}

TEST(Bezier2D, MovesAsAWhole) {
    Bezier2D curve({0, 0}, {0, 0}, {0, 0}, {3, 0});
    curve.SetTangent1({-1, 2});
    curve.SetTangent2({0, -1});
    curve.Move(1, 1);
    curve.Scale(2, 1);
    // The tangents are relative to their end points, so the move and the scale leave (2, 1), (0,
    // 3), (8, 0), (8, 1). The bounds enclose the two handles as well as the curve.
    EXPECT_EQ(curve.Bounds(), (Rect{0, 0, 8, 3}));
    // The quarter turn and the shift take (x, y) to (10 - y, x), for instance (2, 1) to (9, 2).
    curve.Transform(Matrix::Of({10, 0, 5}, Quaternion::Euler({0, 0, 90}), Vector3::One));
    EXPECT_EQ(curve.ToString(), "Bezier2D((9.00, 2.00), (7.00, 0.00), (10.00, 8.00), (9.00, 8.00))");
}

TEST(Bezier2D, LinearizesInOrderAndInShortSteps) {
    Vector2 last = quarterCircle.Point0;
    // Starting below 0 lets the first factor be 0 and still count as an increase.
    float lastFactor = -1, way = 0;
    auto follow = [&](Vector2 point, float factor, float length) {
        EXPECT_GT(factor, std::exchange(lastFactor, factor));
        EXPECT_THAT(point, IsAt(quarterCircle.Evaluate(factor)));
        EXPECT_LE(Distance(last, point), 0.05f);
        way += Distance(std::exchange(last, point), point);
        EXPECT_NEAR(length, way, 1e-5f);
    };
    quarterCircle.Linearize(follow, 0.05f, true);
    EXPECT_EQ(lastFactor, 1);
    EXPECT_NEAR(way, quarterTurn, 0.001f);
}

TEST(Bezier2D, LinearizingAlwaysEnds) {
    auto count = [](const Bezier2D& curve, float tolerance, bool subdivide) {
        int points = 0;
        curve.Linearize([&](Vector2, float, float) { ++points; }, tolerance, subdivide);
        return points;
    };
    // Steps of 0.0001 would cut a length of 800 into 8 million pieces, but subdivision stops at
    // 2^20 of them, which have one point more.
    EXPECT_EQ(count(Bezier2D({0, 0}, {800, 0}), 0.0001f, true), (1 << 20) + 1);
    EXPECT_EQ(count(Bezier2D({0, 0}, {NAN, 0}), 1, true), 2);
    EXPECT_EQ(count(Bezier2D({5, 5}), 0, true), 2);
    // A tolerance of zero gives as many points as a 400th of the curve's length does, instead of
    // subdividing to the limit.
    EXPECT_EQ(count(quarterCircle, 0, true), count(quarterCircle, quarterTurn / 400, true));
}

TEST(Bezier2D, ProjectsOntoTheNearestPlace) {
    for (int steps : {0, 3}) {
        const Bezier2D line({0, 0}, {10, 0});
        EXPECT_THAT(line.Project({4, 2}, 0, steps), FieldsAre(FloatNear(0.4f, 1e-5f), FloatNear(2, 1e-5f)));
        // The nearest place stays on the curve: beyond the end at 10 the factor is 1 and the
        // distance 13 - 10 = 3.
        EXPECT_THAT(line.Project({13, 0}, 0, steps), FieldsAre(FloatEq(1), FloatEq(3)));
    }
    EXPECT_THAT(quarterCircle.Project({3, 3}), FieldsAre(FloatEq(0.5f), FloatNear(std::sqrt(18.0f) - 1, 1e-5f)));
}

/// Whether the curves lead from the line's start to its end without a gap, and pass its points in their order.
AssertionResult Follow(const std::vector<Bezier2D>& curves, const Line& line, float tolerance) {
    // Holds where the next curve has to begin; the exchange below compares it and moves it on to
    // that curve's end in one step.
    Vector2 end = line.front();
    for (const Bezier2D& curve : curves)
        if (curve.Point0 != std::exchange(end, curve.Point3)) return AssertionFailure() << "a gap";
    if (end != line.back()) return AssertionFailure() << "another end";
    auto curve = curves.begin();
    for (Vector2 point : line) {
        auto passes = [&](const Bezier2D& each) { return each.Project(point, 0, 400).distance <= tolerance; };
        // The search resumes at the curve that passed the previous point, so one curve may serve
        // several points, but going back to an earlier curve counts as a miss.
        curve = std::find_if(curve, curves.end(), passes);
        if (curve == curves.end()) return AssertionFailure() << "missed " << point.x << ", " << point.y;
    }
    return AssertionSuccess();
}

TEST(Fit, AStraightLineIsOneCurve) {
    // However many points lie on the line, the handles end up at its thirds, 4 and 8 of 12.
    for (const Line& line : {Line{{0, 0}, {12, 0}}, Line{{0, 0}, {3, 0}, {6, 0}, {9, 0}, {12, 0}}})
        EXPECT_THAT(Bezier2D::Fit(line, 0.1f),
                    ElementsAre(FieldsAre(line.front(), IsAt(Vector2{4, 0}), IsAt(Vector2{8, 0}), line.back())));
    EXPECT_THAT(Bezier2D::Fit(Line{{1, 1}}, 1), IsEmpty());
}

TEST(Fit, RefiningFindsTheCurveThatThePointsCameFrom) {
    const Bezier2D arch({0, 0}, {50, 300}, {350, 300}, {400, 0});
    Line line;
    for (int i = 0; i <= 200; ++i) line.push_back(arch.Evaluate(float(i) / 200));
    EXPECT_THAT(Bezier2D::Fit(line, 5), SizeIs(1));
}

TEST(Fit, NoPointLiesFartherFromTheCurvesThanTheTolerance) {
    std::mt19937 random;
    std::uniform_real_distribution<float> wobble(-1, 1);
    for (int stroke = 0; stroke < 40; ++stroke) {
        const float tolerance = std::array{0.5f, 1.0f, 3.0f, 8.0f}[stroke % 4];
        Line line;
        for (float t = 0; t < 6; t += 0.1f) {
            const Vector2 point = Vector2{std::cos(t), std::sin(t * float(stroke) / 16)} * 100;
            // About one point in ten is put in four times, so that the fit also meets neighbours
            // with no distance between them.
            line.insert(line.end(), random() % 10 ? 1 : 4, point + Vector2{wobble(random), wobble(random)});
        }
        const std::vector curves = Bezier2D::Fit(line, tolerance);
        EXPECT_TRUE(Follow(curves, line, tolerance)) << "stroke " << stroke;
        // At 8 the tolerance is far above the wobble, so the fit must merge points rather than
        // return a curve for every few of them.
        if (tolerance == 8) EXPECT_LT(curves.size(), line.size() / 4);
    }
}

TEST(Fit, AVeryLongLineKeepsACornerNearItsEnd) {
    Line line;
    for (float x = 0; x <= 12'000; ++x) line.push_back({x / 10, 0});
    for (float y = 1; y <= 100; ++y) line.push_back({1200, y});
    const std::vector curves = Bezier2D::Fit(line, 1);
    // Testing each of the 12,101 points would be slow, so a few stand for them, most of them close
    // to the corner at (1200, 0).
    EXPECT_TRUE(Follow(curves, {{0, 0}, {600, 0}, {1190, 0}, {1200, 0}, {1200, 10}, {1200, 100}}, 1));
    EXPECT_LT(curves.size(), 12u);
}

TEST(Fit, AFingerThatRestsGivesOneCurveAtThatPoint) {
    const Vector2 rest{4, 2};
    Line line(50, rest);
    for (float tolerance : {0.0f, 1.0f}) EXPECT_THAT(Bezier2D::Fit(line, tolerance), ElementsAre(Bezier2D(rest)));

    // With the ends moved away, the 48 resting points between them must become a dot of their own,
    // joined to both ends by a curve.
    line.front() = {0, 0};
    line.back() = {8, 0};
    EXPECT_THAT(Bezier2D::Fit(line, 0), ElementsAre(_, Bezier2D(rest), _));
}

TEST(Fit, APointThatIsNotANumberSpoilsOnlyItsNeighbourhood) {
    Line line;
    for (float x = 0; x < 1000; ++x) line.push_back({x, 0});
    line[700].y = NAN;
    const std::vector curves = Bezier2D::Fit(line, 1);
    EXPECT_LT(curves.size(), 20u);
    // Neighbouring curves share an end point, so a joint that is NaN spoils the curve before it
    // and the one after it, and no more than these two.
    EXPECT_EQ(std::ranges::count_if(curves, [](auto& curve) { return std::isnan(curve.Evaluate(0.5f).y); }), 2);
}

} // namespace
} // namespace Orvel::ToolKit::Utilities::Spline
