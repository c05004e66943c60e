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
    EXPECT_EQ(Clamp(3, 4, 2), 4);
}

} // namespace
} // namespace Orvel::ToolKit
