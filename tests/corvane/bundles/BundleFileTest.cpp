/*
 * Builds small bundles in memory and checks which ones BundleFile::Open takes, and with which
 * words it refuses the others. The helpers make JSON text or whole sets of parts of a chosen size,
 * Pack turns those into the bytes of a ZIP file, and Refusal opens them and hands back the error's
 * text. One test stays within the limits and the next steps over them; the last two spoil the
 * archive itself or its CRC.
 */
#include "corvane/TestBundle.h"
#include "corvane/platform/Zip.h"

#include <gmock/gmock.h>

using namespace Corvane;
using namespace TestBundle;
using testing::HasSubstr;

namespace {

/// Empty for a bundle that is taken.
std::string Refusal(std::string_view bytes, std::uint32_t crc = 0) {
    try {
        // A CRC of 0 isn't compared: most tests leave it out, and their good bundles are taken all
        // the same.
        BundleFile::Open(bytes, crc);
        return {};
    } catch (const Error& error) {
        return error.what();
    }
}

std::string ListOf(const std::string& item, int times) {
    // There is at least one item: 3 times "0" gives [0,0,0], but 0 times still gives [0].
    std::string list = "[" + item;
    while (--times > 0) list += "," + item;
    return list + "]";
}
std::string Family(const std::string& child, int children) {
    // The parent counts too, so 1999 children make 2000 objects.
    return R"({"name": "x", "children": )" + ListOf(child, children) + "}";
}
Parts Numbered(int count, const std::string& ending, const std::string& bytes) {
    Parts parts;
    for (int i = 0; i < count; ++i) parts[std::to_string(i) + ending] = bytes;
    return parts;
}
std::string Replaced(std::string text, const std::string& part, const std::string& with) {
    // The search starts at the front again after each change, so the new text mustn't contain the
    // old one, or this would not end.
    for (std::size_t at; (at = text.find(part)) != text.npos;) text.replace(at, part.size(), with);
    return text;
}

/// A small file that says it has 4,096 by 2,048 pixels.
std::string HalfOfAllPixels() {
    // A PNG file has its width and height at offset 16, four bytes each with the highest first: 00
    // 00 10 00 is 4096. The length 8 must be given, since the literal holds zeros.
    return WithPicture({}, "a")["art/a.png"].replace(16, 8, std::string("\0\0\x10\0\0\0\x08\0", 8));
}

TEST(BundleFileTest, WhatJustKeepsTheLimitsIsTaken) {
    EXPECT_EQ(Refusal(Pack(Numbered(256, ".json", "{}"))), "");
    EXPECT_EQ(Refusal(Pack(Numbered(2, ".png", HalfOfAllPixels()))), "");
    EXPECT_EQ(Refusal(Pack({{"a.json", Family(R"({"name": "y"})", 1999)}, {"clip.json", "{}"}})), "");
    // Even if each child counted beside the nine objects of its template, 1 + 199 * 10 = 1991
    // would stay within 2000.
    EXPECT_EQ(Refusal(Pack({{"a.json", Family(R"({"template": "b", "name": "y"})", 199)},
                            {"b.json", Family(R"({"name": "z"})", 8)}})),
              "");
}

TEST(BundleFileTest, WhatGoesBeyondALimitOrHasNoKnownFormIsRefused) {
    Parts doubling{{"t0.json", R"({"name": "x"})"}};
    // Each part holds the one before it twice: t1 unfolds to 3 objects, t2 to 7 and t10 to 2047,
    // already too many. Unfolding t99 in full would take 2^100 - 1, so the count has to stop
    // early.
    for (int i = 1; i < 100; ++i)
        doubling["t" + std::to_string(i) + ".json"] = Family(R"({"template": "t)" + std::to_string(i - 1) + "\"}", 2);
    // The clip alone keeps the limits, but 100 children that play its 5000 tracks make 500000
    // values.
    const std::string longClip = R"({"tracks": )" + ListOf("{}", 5000) + "}";
    const std::string player = R"({"name": "y", "components": [{"type": "Animation", "clips": ["clip"]}]})";

    // The text with 4,000,000 spaces holds a single value and still gets the message about values,
    // so that limit isn't only a count of what was read.
    const std::pair<Parts, const char*> cases[] = {
        {Numbered(257, ".json", "{}"), "more than 256 parts"},
        {Numbered(3, ".png", HalfOfAllPixels()), "bytes when unpacked"},
        {WithSound({}, "long", (16 << 20) + 1), "bytes when unpacked"},
        {{{"a.json", Family(R"({"name": "y"})", 2000)}}, "a.json: it has more than 2000 objects"},
        {Numbered(3, ".json", Family(R"({"name": "y"})", 700)), "more than 2000 objects"},
        {doubling, "more than 2000 objects"},
        {{{"a.json", Family(R"({"template": "b"})", 1)}, {"b.json", R"({"template": "a"})"}}, "contains itself"},
        {{{"a.json", Family(player, 100)}, {"clip.json", longClip}}, "more than 200000 values"},
        {{{"a.json", std::string(300'000, '[')}}, "more than 200000 values"},
        {{{"a.json", "{}" + std::string(4'000'000, ' ')}}, "more than 200000 values"},
        {{{"a.json", ListOf("0", 10'001)}}, "more than 10000 entries"},
        {{{"a.json", '"' + std::string(10'001, 'a') + '"'}}, "more than 10000 bytes in one text"},
        {{{"a.json", "{"}}, "a.json: it is no JSON"},
        {{{"fonts/a.ttf", "x"}}, "fonts/a.ttf: it is no JSON, PNG or WAV"},
        {{{"sound/a.wav", "OggS"}}, "no JSON, PNG or WAV"},
        {{{"sound/a.wav", "RIFF"}}, "the sound can't be read"},
        {{{"art/a.png", HalfOfAllPixels().substr(0, 40)}}, "cut off"},
        {{{"a.json", "{}"}, {"./a.json", "[]"}}, "a.json twice"},
    };
    for (const auto& [parts, reason] : cases) EXPECT_THAT(Refusal(Pack(parts)), HasSubstr(reason));
}

TEST(BundleFileTest, TheZipFileItselfIsNotBelieved) {
    const std::string good = Pack({{"a.json", "[" + std::string(0x1232, ' ') + "]"}});
    // 0x1234 with the lowest byte first, the unpacked length of a.json: two brackets and 0x1232
    // spaces. Replaced changes it wherever it occurs, so no header is left with the true length.
    const std::string size("\x34\x12\0\0", 4);
    ASSERT_EQ(Refusal(good), "");
    EXPECT_THAT(Refusal(""), HasSubstr("no ZIP file"));
    EXPECT_THAT(Refusal("<html>Please log in</html>"), HasSubstr("no ZIP file"));
    // The record that ends a ZIP file has at least 22 bytes, so without the last 10 it is
    // incomplete.
    EXPECT_THAT(Refusal(good.substr(0, good.size() - 10)), HasSubstr("no ZIP file"));
    EXPECT_THAT(Refusal(good + std::string(16 << 20, ' ')), HasSubstr("more than 16777216 bytes"));
    // The false lengths, 2 and 65536, lie on both sides of the true 4660; the third is over two
    // thousand million and fails at the limit instead.
    EXPECT_THAT(Refusal(Replaced(good, size, std::string("\2\0\0\0", 4))), HasSubstr("a.json is damaged"));
    EXPECT_THAT(Refusal(Replaced(good, size, std::string("\0\0\1\0", 4))), HasSubstr("a.json is damaged"));
    EXPECT_THAT(Refusal(Replaced(good, size, "\1\1\1\x7F")), HasSubstr("bytes when unpacked"));
    // Bytes 14 to 17 of the first header in a ZIP file are the CRC of its part.
    EXPECT_THAT(Refusal(Replaced(good, good.substr(14, 4), "sum?")), HasSubstr("a.json is damaged"));
}

TEST(BundleFileTest, ACrcIsThatOfTheWholeFile) {
    // The well-known check value of the CRC-32 that ZIP and PNG use.
    EXPECT_EQ(Crc32("123456789"), 0xCBF43926);
    const std::string bytes = Pack({{"a.json", "{}"}});
    EXPECT_EQ(Refusal(bytes, Crc32(bytes)), "");
    EXPECT_THAT(Refusal(bytes, Crc32(bytes) + 1), HasSubstr("another CRC"));
}

} // namespace
