/*
 * Tests conversions between numbers, truth values and texts, and the clamping of numbers.
 */
#include "foundation/text/ConversionExtensions.h"

#include <gtest/gtest.h>

namespace Orvel::ToolKit {
namespace {

TEST(ConversionExtensions, AnyNumberButZeroIsTrue) {
    EXPECT_TRUE(ToBool(-2));
    EXPECT_EQ(ToInt(ToBool(2)), 1);
    EXPECT_EQ(ToInt(ToBool(0)), 0);
}

TEST(ConversionExtensions, ClampTakesCrossedLimitsToo) {
    EXPECT_EQ(Clamp(5, 0, 3), 3);
    EXPECT_EQ(Clamp(2.5f, 0.0f, 3.0f), 2.5f);
    // The lower limit is looked at first: 3 is below 4, so the result is 4, though that is above
    // the upper limit 2.
    EXPECT_EQ(Clamp(3, 4, 2), 4);
}

TEST(ConversionExtensionsTest, ValuesFromTexts) {
    for (const char* text : {"12", " 12\t", "+12", "012"}) EXPECT_EQ(TryFromText<int>(text), 12) << text;
    // The whole text has to be one number. Blanks may stand around it but not inside, and
    // 2147483648 is one more than an int can hold.
    for (const char* text : {"", "12abc", "1 2", "1.0", "1,2", "+-1", "2147483648", "0x1"})
        EXPECT_EQ(TryFromText<int>(text), std::nullopt) << text;
    EXPECT_EQ(TryFromText<float>(" -1.5E+2 "), -150);
    EXPECT_EQ(TryFromText<float>("1,5"), std::nullopt);
    EXPECT_EQ(TryFromText<bool>(" TRUE "), true);
    // Where TryFromText() gives nullopt, FromText() throws.
    EXPECT_THROW(FromText<bool>("1"), Corvane::Error);
}

} // namespace
} // namespace Orvel::ToolKit
