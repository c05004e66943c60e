/*
 * Checks how few shapes a band draws again when its picture changes, and that the pixels come out
 * right all the same. One band lives through a whole test, so each word is a frame that is
 * compared with those before it.
 */
#include "corvane/platform/Band.h"

#include <gmock/gmock.h>
#include <string>

namespace Corvane {
namespace {

/// Pictures are words, a letter for each shape. Capitals are as large as the band, and fill it but for `hole`.
class BandTest : public testing::Test {
protected:
    /// The shapes that had to be drawn for it.
    std::string Drawn(std::string_view word) {
        band.Begin(0xFF000000);
        for (std::size_t i = 0; i < word.size(); ++i) {
            const Vector2 end = std::isupper(word[i]) ? Vector2{4, 2} : Vector2{1, 1};
            // The letter goes in as the shape's colour, so another letter at the same place is a
            // changed shape.
            band.Add(i, {{Vertex{}, {{end.x, 0}, {}, {}}, {{0, end.y}, {}, {}}, {end, {}, {}}}, {}, Texel(word[i])});
        }
        std::string drawn;
        band.Finish(picture, [&](std::size_t shape, int top, int bottom) {
            // A shape may be asked for in several pieces; they count as one letter.
            if (!drawn.ends_with(word[shape])) drawn += word[shape];
            if (!std::isupper(word[shape])) return;
            for (int i = 4 * top; i < 4 * bottom; ++i)
                if (i != hole) picture[std::size_t(i)] = 0xFFFFFFFF;
        });
        return drawn;
    }

    Band band{{0, 0, 4, 2}};
    std::array<Texel, 8> picture{};
    int hole = -1;
};

TEST_F(BandTest, DrawsNothingThatHasStayedAndKeepsWhatLiesBelowAChange) {
    EXPECT_EQ(Drawn("abcd"), "abcd");
    EXPECT_EQ(Drawn("abcd"), "");
    EXPECT_EQ(Drawn("abxd"), "abxd");
    // The change before has made the band keep what lies below the third shape, so a and b aren't
    // needed again.
    EXPECT_EQ(Drawn("abyd"), "yd");
    EXPECT_EQ(Drawn("ab"), "");
    EXPECT_EQ(Drawn("axcd"), "axcd");
}

TEST_F(BandTest, KeepsMoreOnceTheLowerShapesHaveComeToRest) {
    Drawn("abcd");
    Drawn("axcd");
    EXPECT_EQ(Drawn("axce"), "xce");
    for (int i = 0; i < 10; ++i) Drawn(i % 2 ? "axce" : "axcd");
    EXPECT_EQ(Drawn("axcf"), "f");
}

TEST_F(BandTest, LeavesOutWhatACoverHidesHoweverThatChanges) {
    EXPECT_EQ(Drawn("abCd"), "Cd");
    EXPECT_EQ(Drawn("xyzCd"), "");
    EXPECT_EQ(Drawn("xyzd"), "xyzd");
}

TEST_F(BandTest, OnePixelThatShinesThroughIsNoCover) {
    hole = 7;
    // Only the end is compared, as the cover may be drawn first to find out whether it hides
    // everything.
    EXPECT_THAT(Drawn("abCd"), testing::EndsWith("abCd"));
    EXPECT_EQ(picture[7], 0xFF000000);
}

} // namespace
} // namespace Corvane
