/*
 * Checks Base64 in both directions, and the texts that decoding refuses.
 */
#include "foundation/text/Base64.h"

#include "corvane/core/Error.h"

#include <gtest/gtest.h>

using namespace Orvel::ToolKit;

TEST(Base64Test, ThereAndBack) {
    // One, two and three bytes cover each length of padding. The last text gives its length, as it
    // holds a zero byte.
    const std::pair<std::string, std::string> cases[] = {
        {"", ""}, {"y", "eQ=="}, {"yu", "eXU="}, {"yum", "eXVt"}, {{"\xFB\xFF\0\x80", 4}, "+/8AgA=="}};
    for (const auto& [bytes, text] : cases) {
        EXPECT_EQ(ToBase64(bytes), text);
        // A line break at the end is ignored.
        EXPECT_EQ(FromBase64(text + "\r\n"), bytes);
    }
    for (const char* text : {"eXV", "e===", "eQ==eQ==", "eX-t"}) EXPECT_THROW(FromBase64(text), Corvane::Error) << text;
}
