/*
 * Checks that an image survives being saved and loaded, and that damaged or oversized pictures are
 * refused with a fitting message. The bad ones are made by cutting or overwriting the bytes of
 * good ones.
 */
#include "corvane/platform/Image.h"

#include "corvane/TemporaryFolder.h"
#include "corvane/platform/Files.h"
#include <gmock/gmock.h>

namespace Corvane {
namespace {

TEST(Image, ComesBackFromItsFile) {
    Image image(3, 2, {1, 2, 3});
    image.At(2, 0) = {250, 128, 7, 77};
    // The colour has to survive although the pixel is fully transparent.
    image.At(0, 1) = {9, 9, 9, 0};
    TemporaryFolder folder;
    std::filesystem::path file = folder / "image.png";
    SaveImage(file, image);
    EXPECT_EQ(LoadImage(file), image);
    std::filesystem::remove(file);
    EXPECT_THAT([&] { LoadImage(file); },
                testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr(file.string())));
}

TEST(Image, RefusesWhatIsCutOffOrClaimsTooMuch) {
    using namespace std::string_literals;
    TemporaryFolder folder;
    SaveImage(folder / "image.png", Image(3, 2, {1, 2, 3}));
    const std::string png = ReadFile(folder / "image.png");
    const std::string webp = ReadFile(ORVEL_ASSETS "/node_modules/@lobehub/fluent-emoji-3d/assets/1f354.webp");
    // The suffix s keeps the zero bytes, at which the string would otherwise end.
    const std::string jpeg = "\xFF\xD8\xFF\xE0\0\4ab\xFF\xC0\0\x08\x08\xEA\x60\x13\x88\1"s;
    // The whole picture can be decoded, so the failures below come from the damage.
    EXPECT_GT(DecodeImage(webp).width, 0);
    for (std::size_t size = 0; size < png.size(); ++size)
        EXPECT_THROW(DecodeImage(png.substr(0, size)), std::runtime_error) << size;

    auto with = [](std::string bytes, std::size_t at, const std::string& part) {
        return bytes.replace(at, part.size(), part);
    };
    // In a PNG the width begins at byte 16, and the second chunk at 33, after 8 bytes of signature
    // and 25 of header. A length of 0xFFFFFFF4 plus the 12 other bytes of a chunk would wrap
    // around to 0 in 32 bits.
    const std::pair<std::string, const char*> cases[] = {
        {with(png, 33, "\x7F\xFF\xFF\xF0tEXt"), "cut off"},
        {with(png, 33, "\xFF\xFF\xFF\xF4"), "cut off"},
        {with(png, 16, "\0\0\x20\0\0\0\x20\0"s), "8192 by 8192 pixels are too many"},
        {with(png, 16, "\0\0\0\0"s), "no size"},
        {webp.substr(0, webp.size() / 2), "cut off"},
        {with(webp, 24, "\xFF\xFF\xFF"), "too many"},
        {jpeg, "cut off"},
        {jpeg + "\xFF\xD9", "5000 by 60000"},
        {"<svg width='99999' height='99999'/>", "no PNG"},
    };
    for (const auto& [bytes, error] : cases)
        EXPECT_THAT([&] { DecodeImage(bytes); }, testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr(error)));
}

} // namespace
} // namespace Corvane
