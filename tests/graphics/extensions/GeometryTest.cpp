/*
 * Checks the helpers for rectangles, boxes, vectors, matrices and bone weights. Rectangles,
 * vectors and bone weights are compared with values worked out by hand. The matrix tests also draw
 * random matrices from MatrixTest and compare each result with a slower or reversed calculation,
 * such as enclosing eight transformed corners or building a matrix again from its parts.
 * InverseSpace, a space that encloses nothing, is the neutral start for enclosing in both the
 * rectangle and the box tests.
 */
#include "graphics/extensions/BoneWeightExtensions.h"
#include "graphics/extensions/BoundsExtensions.h"
#include "graphics/extensions/Matrix4x4Extensions.h"
#include "graphics/extensions/RectExtensions.h"
#include "graphics/extensions/VectorExtensions.h"

#include <gmock/gmock.h>
#include <random>

using namespace Corvane;
using namespace Orvel::ToolKit::Extensions;
using namespace testing;

namespace {

TEST(RectExtensionsTest, EnclosesIntoNothingAndPassesOverWhatIsNoNumber) {
    using namespace RectExtensions;
    Rect rect{1, 2, 3, 4};
    EXPECT_EQ(Enclose(rect, Rect{2, 3, 1, 1}), rect);
    // In edges this is x from 0 to 4 and y from 2 to 12; the last two numbers of a Rect are sizes.
    EXPECT_EQ(Enclose(rect, Rect{0, 3, 2, 9}), (Rect{0, 2, 4, 10}));
    EXPECT_EQ(Enclose(rect, InverseSpace), rect);
    EXPECT_EQ(Enclose(InverseSpace, rect), rect);
    // The coordinates count separately: the NaN leaves x as it was, while the 8 still raises the
    // upper edge from 6 to 8.
    EXPECT_EQ(Enclose(rect, NAN, 8), (Rect{1, 2, 3, 6}));

    EncapsulateNothing(rect);
    // NaN must leave the rectangle inverse, so that the first real point below becomes its corner
    // and gives it a size of zero.
    Encapsulate(rect, NAN, NAN);
    EXPECT_TRUE(IsInverse(rect));
    Encapsulate(rect, Vector2{-5, -6});
    EXPECT_EQ(rect, (Rect{-5, -6, 0, 0}));
    EXPECT_FALSE(IsInverse(rect));
    // The amounts go to the lower x, lower y, upper x and upper y edge. The corner moves by 1 and
    // 2, and the size grows by 1 + 3 and 2 + 4.
    EXPECT_EQ(Expand(rect, 1, 2, 3, 4), (Rect{-6, -8, 4, 6}));
    EXPECT_EQ(Vector2(MatrixTo({1, 1, 2, 4}, {10, 20, 4, 2}).Point({3, 5})), (Vector2{14, 22}));
}

TEST(RectExtensionsTest, CutsFromEitherEdgeOrAtACoordinate) {
    using namespace RectExtensions;
    const Rect whole{10, 20, 100, 100};
    // The snip functions return the piece cut off and leave the rest in their argument. A relative
    // negative value says how much to leave: -30 of 100 cuts off 70. An absolute value is a
    // coordinate and is not clamped, so -30 lies 40 before the edge at 10 and yields a width of
    // -40 and a rest of 140.
    struct Case {
        float where;
        bool absolute;
        float widthFromMin, widthFromMax;
    };
    for (auto [where, absolute, fromMin, fromMax] :
         {Case{30, false, 30, 30}, {-30, false, 70, 70}, {0, false, 0, 0}, {40, true, 30, 70}, {-30, true, -40, 140}}) {
        SCOPED_TRACE(where);
        Rect rect = whole;
        EXPECT_EQ(SnipXMin(rect, where, absolute), (Rect{10, 20, fromMin, 100}));
        EXPECT_EQ(rect, (Rect{10 + fromMin, 20, 100 - fromMin, 100}));
        rect = whole;
        EXPECT_EQ(SnipXMax(rect, where, absolute), (Rect{110 - fromMax, 20, fromMax, 100}));
        EXPECT_EQ(rect, (Rect{10, 20, 100 - fromMax, 100}));
    }
    Rect rect = whole;
    EXPECT_EQ(SnipYMax(rect, 5, false), (Rect{10, 115, 100, 5}));
    // The coordinate 30 lies 10 above the lower edge at 20, and the earlier cut at the upper edge
    // does not matter here.
    EXPECT_EQ(SnipYMin(rect, 30, true), (Rect{10, 20, 100, 10}));

    // The order is by rows, the lower x first within each, whichever axis is split first.
    const std::array<Rect, 4> quarters{{{10, 20, 1, 2}, {11, 20, 99, 2}, {10, 22, 1, 98}, {11, 22, 99, 98}}};
    EXPECT_EQ(SplitY(SplitX(whole, 1, false), 2, false), quarters);
    EXPECT_EQ(SplitX(SplitY(whole, 2, false), 1, false), quarters);
}

TEST(VectorExtensionsTest, PicksComponents) {
    EXPECT_EQ(Vector2Extensions::Min({3, -2}), -2);
    EXPECT_EQ(Vector3Extensions::Max({1, 5, 2}), 5);
    // A NaN in the middle gives way to the 2 after it, whereas in the next line the NaN in last
    // place is the result.
    EXPECT_EQ(Vector3Extensions::Max({1, NAN, 2}), 2);
    EXPECT_TRUE(std::isnan(Vector3Extensions::Min({1, 5, NAN})));
    EXPECT_EQ(Vector4Extensions::Min({4, 3, -1, 2}), -1);
    EXPECT_EQ(Vector3Extensions::Swizzle({1, 2, 3}, 2, 0), (Vector2{3, 1}));
    EXPECT_EQ(Vector2Extensions::Swizzle({1, 2}, 1, 1, 0, 1), (Vector4{2, 2, 1, 2}));
    EXPECT_THAT([] { Vector2Extensions::Swizzle({1, 2}, 0, 2); }, ThrowsMessage<OutOfRange>("Invalid Vector2 index!"));
    EXPECT_THAT([] { Vector4Extensions::Swizzle({}, 3, 0, -1); }, ThrowsMessage<OutOfRange>("Invalid Vector4 index!"));
}

class MatrixTest : public Test {
protected:
    Vector3 Any(float min, float max) {
        std::uniform_real_distribution<float> one(min, max);
        // The braces make the three draws happen from left to right, which a plain function call
        // would leave open.
        return {one(chance), one(chance), one(chance)};
    }
    Matrix AnyPlace() { return Matrix::Of(Any(-50, 50), Quaternion::Euler(Any(0, 360)), Any(-4, 4)); }

    static void ExpectNear(Vector3 got, Vector3 wanted, float size) { EXPECT_LE(Distance(got, wanted), size * 1e-5f); }
    // Compares the matrices and not their parts, since different parts can make the same matrix:
    // two negative scales equal a half turn. Each axis may err in proportion to its own length, so
    // a short one is not excused by a long one.
    static void ExpectMadeAgain(const Matrix& matrix) {
        const auto [position, rotation, scale] = Matrix4x4Extensions::Decompose(matrix);
        const Matrix again = Matrix::Of(position, rotation, scale);
        for (auto axis : {&Matrix::x, &Matrix::y, &Matrix::z, &Matrix::origin})
            ExpectNear(again.*axis, matrix.*axis, Length(matrix.*axis));
    }

    // GoogleTest builds a new fixture for each test, so each starts from this seed and does not
    // depend on which tests ran before.
    std::mt19937 chance{1};
};

TEST_F(MatrixTest, ATransformedBoxIsTheBoxAroundItsTransformedCorners) {
    using namespace BoundsExtensions;
    for (int i = 0; i < 1000 && !HasFailure(); ++i) {
        // A rotation followed by an uneven scale shears, which a single Matrix::Of cannot do.
        const Matrix matrix = AnyPlace() * AnyPlace(); // shears, too
        Bounds box{Any(-9, 9), Any(0, 9)}, around = InverseSpace;
        // Odd rounds flatten the box onto z = 0, so that it can also be checked as a rectangle
        // below.
        if (i % 2) box.center.z = box.extents.z = 0;
        // The three bits of c pick the lower or upper side on x, y and z, so 0 to 7 visit the
        // eight corners.
        for (int c = 0; c < 8; ++c) around = Enclose(around, matrix.Point(GetVertex(box, c & 1, c & 2, c & 4)));

        const float size = Length(around.center) + Length(around.extents);
        const Bounds got = Matrix4x4Extensions::Transform(matrix, box, false);
        ExpectNear(got.center, around.center, size);
        ExpectNear(got.extents, around.extents, size);
        if (i % 2 == 0) continue;
        const Rect flat = Matrix4x4Extensions::Transform(matrix, ToRect(box), false);
        ExpectNear(flat.Min(), ToRect(around).Min(), size);
        ExpectNear(flat.Size(), ToRect(around).Size(), size);
    }
}

TEST_F(MatrixTest, WhatItIsDecomposedIntoMakesItAgain) {
    for (int i = 0; i < 1000 && !HasFailure(); ++i) ExpectMadeAgain(AnyPlace());
    // These are the awkward cases: half turns, whose quaternion has a w of about zero, a scale
    // that mirrors one axis and leaves another without a direction, and axes so short that they
    // could pass for zero.
    for (Vector3 turn : {Vector3(180, 0, 0), {0, 180, 0}, {0, 0, 180}, {90, 0, 0}, {20, 30, 40}})
        for (Vector3 scale : {Vector3::One, {2, -2, 0}, Vector3::One * 1e-6f})
            ExpectMadeAgain(Matrix::Of({}, Quaternion::Euler(turn), scale));

    const auto mirrored = Matrix4x4Extensions::Decompose(Matrix::Of({}, {}, {1, 1, -2}));
    EXPECT_EQ(mirrored.scale, Vector3(1, 1, -2));
    EXPECT_EQ(mirrored.rotation, Quaternion());
    EXPECT_EQ(Matrix4x4Extensions::ExtractRotation(Matrix::Of({}, {}, {})), Quaternion());
    // The view runs along the up vector, so their cross product is zero and gives no sideways
    // axis.
    ExpectNear(LookRotation({0, 3, 0}, {0, 1, 0}) * Vector3(0, 0, 1), {0, 1, 0}, 1); // straight up
}

TEST_F(MatrixTest, FindsTheWayBackToASize) {
    using namespace Matrix4x4Extensions;
    const Matrix turned = Matrix::Of({7, 7, 7}, Quaternion::Euler({10, -15, 20}), {2, -3, 4});
    ExpectNear(UntransformSize(turned, TransformSize(turned, {1, 2, 3})), {1, 2, 3}, 4);
    EXPECT_EQ(UntransformSize(Matrix::Of({}, {}, {}), {1, 2, 3}), Vector3());
    // The z axis is flattened and cannot be inverted, yet x and y must still be found, here 4 / 2
    // and 6 / 2.
    EXPECT_LT(Distance(UntransformSize(Matrix::Of({}, {}, {2, 2, 0}), {4, 6, 0}), {2, 3, 0}), 0.001f);

    const Matrix mirror = Matrix::Of({1, 0, 0}, {}, {-2, 1, 1});
    EXPECT_FALSE(IsAxisAligned(turned));
    EXPECT_FALSE(IsAxisAligned({.z = {0, NAN, 1}, .origin = {}}));
    EXPECT_TRUE(IsAxisAligned(mirror));
    // With true the corner and the size are transformed separately, so a mirror shows as a
    // negative width: x becomes 1 - 2 * 1 = -1 and the width -2 * 2 = -4.
    EXPECT_EQ(Matrix4x4Extensions::Transform(mirror, Rect{1, 1, 2, 2}, true), (Rect{-1, 1, -4, 2}));
}

TEST_F(MatrixTest, MapsCubesAndBoxesOntoABox) {
    using namespace BoundsExtensions;
    const Bounds box = Bounds::Between({1, 2, 3}, {3, 6, 11}), other{{9, 8, 7}, {4, 1, 2}};
    EXPECT_EQ(MatrixFromCenter(box).Point({-1, 1, -1}), Vector3(1, 6, 3));
    // The flags choose the upper side on x, so the origin maps to x = 3 and the unit cube runs
    // backwards from there to 1.
    EXPECT_EQ(MatrixFromCorner(box, true, false, false).Point({}), Vector3(3, 2, 3));
    EXPECT_EQ(MatrixFromCorner(box, true, false, false).Point(Vector3::One), Vector3(1, 6, 11));
    EXPECT_EQ(Matrix4x4Extensions::Transform(MatrixTo(box, other), box, true), other);
    EXPECT_EQ(Enclose(InverseSpace, box), box);
    EXPECT_TRUE(IsInverse(InverseSpace));
    EXPECT_EQ(GetVolume(box), 64);
}

TEST(BoneWeightExtensionsTest, KnowsFourPairs) {
    using namespace BoneWeightExtensions;
    const BoneWeight b = SetWeight(SetIndex(Set({}, 3, 7, 3), 0, 5), 0, 1);
    EXPECT_THAT(b.bones, ElementsAre(5, 0, 0, 7));
    // The weights 1 and 3 are divided by their sum of 4. Without any weight the sum is zero, and
    // the next line expects zeros instead of NaN.
    EXPECT_THAT(BoneWeightExtensions::Normalized(b).weights, ElementsAre(0.25f, 0, 0, 0.75f));
    EXPECT_THAT(BoneWeightExtensions::Normalized({}).weights, Each(0));
    for (int index : {-1, 4}) {
        // An index outside 0 to 3 reads as bone -1 without weight, and setting it changes nothing.
        EXPECT_THAT(Get(b, index), FieldsAre(-1, 0));
        EXPECT_EQ(Set(b, index, 9, 9).bones, b.bones);
    }
}

} // namespace
