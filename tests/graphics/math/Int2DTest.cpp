/*
 * Checks whole-number vectors, rectangles and bit masks where numbers wrap, round or meet an edge.
 * One template repeats each sum in 64 bits, cuts the result to the size under test and serves both
 * the 32-bit and the 16-bit vector; the other tests compare single cases with fixed results. They
 * share no state, so their order is free.
 */
#include "graphics/math/BitMask.h"
#include "graphics/math/IntRect.h"

#include <gmock/gmock.h>

namespace Orvel::ToolKit::Utilities::Math {
// GoogleTest finds PrintTo through the namespace of its argument, so both overloads have to stand
// outside the unnamed namespace below.
template<class Number> void PrintTo(Whole2D<Number> v, std::ostream* out) { *out << v.ToString(); }
void PrintTo(IntRect rect, std::ostream* out) { *out << rect.ToString(); }

namespace {
using namespace Corvane;
using namespace testing;
using Wide = std::int64_t;

template<class Number> void ExpectWideResultsCutShort() {
    const int numbers[] = {INT_MIN, -65537, -32768, -7, -1, 0, 1, 2, 32767, 50000, 65536, INT_MAX};
    auto check = [&](auto calculate, auto exact) {
        for (int a : numbers)
            for (int b : numbers) {
                const Whole2D<Number> v(a, b), w(b, a);
                auto cut = [&](Wide x, Wide y) { return Number(exact(x, y)); };
                ASSERT_THAT(calculate(v, w), FieldsAre(cut(v.X, w.X), cut(v.Y, w.Y)));
                // The scalar stays a full int: for 16 bits, -7 / -65537 must give 0, while a
                // divisor first cut to -1 would give 7.
                ASSERT_THAT(calculate(v, b), FieldsAre(cut(v.X, b), cut(v.Y, b)));
                ASSERT_THAT(calculate(a, w), FieldsAre(cut(a, w.X), cut(a, w.Y)));
            }
    };
    check(std::plus(), std::plus());
    check(std::minus(), std::minus());
    check(std::multiplies(), std::multiplies());
    // Division by zero is expected to give 0, and INT_MIN / -1 to give INT_MIN, since 2147483648
    // doesn't fit and wraps.
    check(std::divides(), [](Wide x, Wide y) { return y ? x / y : 0; });
    for (int a : numbers) {
        const Whole2D<Number> v(a, -3);
        EXPECT_THAT(-v, FieldsAre(Number(-Wide(v.X)), 3));
        EXPECT_THAT(v.Abs(), FieldsAre(Number(std::abs(Wide(v.X))), 3));
        EXPECT_EQ(v.SquaredMagnitude(), int(Wide(v.X) * v.X + 9));
    }
}

TEST(Int2D, CalculatesLikeWideNumbersCutShort) { ExpectWideResultsCutShort<std::int32_t>(); }
TEST(Short2D, CalculatesLikeWideNumbersCutShort) { ExpectWideResultsCutShort<std::int16_t>(); }

TEST(Int2D, LengthsNeverWrap) {
    EXPECT_EQ(Int2D(50000, 0).Magnitude(), 50000);
    EXPECT_FLOAT_EQ(Int2D::Distance({INT_MIN, INT_MIN}, {INT_MAX, INT_MAX}), 0x1p32f * std::sqrt(2.0f));
    EXPECT_EQ(Short2D::Distance({-30000, 0}, {30000, 0}), 60000);
}

TEST(Int2D, TakesAnyFloat) {
    EXPECT_EQ(Int2D(Vector2{1.9f, -1.9f}), Int2D(1, -1));
    EXPECT_EQ(Int2D::Floor({1.9f, -1.1f}), Int2D(1, -2));
    EXPECT_EQ(Int2D::Ceil({1.1f, -1.9f}), Int2D(2, -1));
    EXPECT_EQ(Int2D::Round({3.5f, -2.5f}), Int2D(4, -2));
    EXPECT_EQ(Int2D(Vector2{0x1p31f, -INFINITY}), Int2D(INT_MAX, INT_MIN));
    // NaN becomes 0, and 40000 is cut to its low 16 bits, 40000 - 65536 = -25536, rather than held
    // at 32767.
    EXPECT_EQ(Short2D::Round({NAN, 40000}), Short2D(0, -25536));
}

TEST(Int2D, ConvertsByItself) {
    const Int2D wide = Vector2Int{40000, -2};
    const Short2D narrow = wide;
    const std::pair<int, int> pair = narrow;
    EXPECT_THAT(pair, Pair(-25536, -2));
    EXPECT_EQ(Vector2Int(Int2D(pair)), (Vector2Int{-25536, -2}));
    EXPECT_EQ(narrow.ToString(), "Int2D(-25536, -2)");
    EXPECT_EQ(narrow[1], -2);
    EXPECT_THAT([&] { wide[2]; }, ThrowsMessage<OutOfRange>(StrEq("Invalid index: 2")));
}

TEST(Int2D, ClampsEvenBetweenCrossedLimits) {
    Int2D v(9, 0);
    // X stops at its upper limit 4. For Y the lower limit 5 is above the upper limit 2, and the
    // lower one wins; std::clamp would be undefined here.
    v.Clamp({0, 5}, {4, 2});
    EXPECT_EQ(v, Int2D(4, 5));
}

TEST(Int2D, HashesAreTheSameEverywhere) {
    EXPECT_EQ(Int2D(1, 3).GetHashCode(), 34);
    EXPECT_EQ(Short2D(1, -2).GetHashCode(), int(0xFFDFFFDF));
    EXPECT_EQ(IntRect(0, 1, 1, 2).GetHashCode(), 3);
}

TEST(IntRect, EmptyBecomesWhatItEncapsulates) {
    IntRect rect = IntRect::Empty;
    // Being flipped lets the first point replace the limits instead of stretching from them, and
    // makes joining Empty later change nothing.
    EXPECT_TRUE(rect.IsFlipped());
    rect.Encapsulate(3, 4);
    EXPECT_EQ(rect.ToString(), "IntRect(3, 4, 0, 0)");
    rect.Encapsulate(IntRect(-1, 5, 2, 2));
    rect.Encapsulate(IntRect::Empty);
    EXPECT_EQ(RectInt(rect), (RectInt{-1, 4, 4, 3}));
}

TEST(IntRect, EdgesCountWhereAskedFor) {
    const IntRect rect(0, 0, 2, 2);
    EXPECT_TRUE(rect.Contains(Int2D(0, 1)));
    EXPECT_FALSE(rect.Contains({1, 2}, false));
    EXPECT_TRUE(rect.Contains({2, 2}, true));
    EXPECT_TRUE(rect.Contains(rect));
    EXPECT_FALSE(rect.Contains(IntRect(1, 1, 1, 2)));
    EXPECT_TRUE(rect.Overlaps({2, 0, 2, 2}));
    EXPECT_FALSE(rect.Overlaps({0, 3, 2, 2}));
    // Y runs from 3 to min(2, 5) = 2: the height of -1 tells a gap from a mere touch, which would
    // give 0.
    EXPECT_EQ(rect.Intersection({1, 3, 2, 2}), IntRect(1, 3, 1, -1));
}

TEST(IntRect, ComesFromFloatsInFourWays) {
    const Rect rect{0.5f, -1.75f, 1.9f, 3.5f};
    EXPECT_EQ(IntRect(rect), IntRect(0, -1, 1, 3));
    // Floor moves the edges inwards: X from 0.5 to 1 and the right edge from 2.4 to 2, so the
    // width is 1. Ceil moves them outwards, to 0 and 3.
    EXPECT_EQ(IntRect::Floor(rect), IntRect(1, -1, 1, 2));
    EXPECT_EQ(IntRect::Ceil(rect), IntRect(0, -2, 3, 4));
    EXPECT_EQ(IntRect::Round(rect), IntRect(0, -2, 2, 4));
}

TEST(IntRect, ChangesOnlyWhatIsSet) {
    IntRect rect(1, 2, 3, 4);
    rect.SetX(10);
    rect.SetHeight(-7);
    rect.Move(0, 1);
    rect.Expand(1);
    EXPECT_EQ(Rect(rect), (Rect{9, 2, 5, -5}));
    EXPECT_EQ(rect.Area(), -25);
    EXPECT_EQ(rect.Center(), (Vector2{11.5f, -0.5f}));
    EXPECT_EQ(rect.Abs(), IntRect(9, -3, 5, 5));
}

TEST(BitMask, TheLastWordIsTheLowestBit) {
    EXPECT_EQ(BitMask::Make({}), 0u);
    // Each word is shifted by its place from the end: 3 << 3 and 1 << 0 make 25. Below, place 65
    // comes round to bit 1.
    EXPECT_EQ(BitMask::Make({3, 0, 0, 1}), 25u);
    std::vector<std::uint64_t> words(66);
    words.front() = 1;
    EXPECT_EQ(BitMask::Make(words), 2u);
}

} // namespace
} // namespace Orvel::ToolKit::Utilities::Math
