/*
 * Walks through the structure of a picture file, without decoding it, to find its size and to see
 * that its end is there. CheckImage lets CheckForm choose the format by the first bytes; the
 * checker for it returns a Size, which CheckImage holds against the limits. Reads at an offset go
 * through Part, which throws where the bytes end, so the checkers need no bounds tests of their
 * own. One that finds no size returns an empty one, and CheckImage refuses it.
 */
#include "corvane/platform/ImageCheck.h"

#include "corvane/platform/Image.h"

#include <stdexcept>
#include <string>

namespace Corvane {

namespace {

struct Size {
    std::size_t width = 0, height = 0;
};

std::string_view Part(std::string_view bytes, std::size_t at, std::size_t count) {
    // Subtracts instead of adding `at` and `count`, whose sum could wrap around.
    if (at > bytes.size() || count > bytes.size() - at) throw std::runtime_error("the picture is cut off");
    return bytes.substr(at, count);
}
std::size_t HighFirst(std::string_view bytes, std::size_t at, std::size_t count) {
    std::size_t number = 0;
    for (unsigned char byte : Part(bytes, at, count)) number = number << 8 | byte;
    return number;
}
std::size_t LowFirst(std::string_view bytes, std::size_t at, std::size_t count) {
    // From the last byte down: 2C 01 gives 1, then 256 + 44 = 300.
    std::size_t number = 0;
    while (count-- > 0) number = number << 8 | HighFirst(bytes, at + count, 1);
    return number;
}

/// A chunk is its length, its name, so many bytes, and a checksum.
Size CheckPng(std::string_view bytes) {
    for (std::size_t at = 8;;) {
        // Length, name and checksum take 12 bytes: 13 bytes of content make a chunk of 25, and the
        // next begins at 33. A file without IEND runs into Part's throw.
        std::string_view chunk = Part(bytes, at, 12 + HighFirst(bytes, at, 4));
        if (chunk.substr(4, 4) == "IEND") break;
        at += chunk.size();
    }
    if (Part(bytes, 12, 4) != "IHDR") return {};
    return {HighFirst(bytes, 16, 4), HighFirst(bytes, 20, 4)};
}

/// A segment is 0xFF, its kind, and its length. The first that begins a frame has the size.
Size CheckJpeg(std::string_view bytes) {
    for (std::size_t at = 2; HighFirst(bytes, at, 1) == 0xFF;) {
        std::size_t kind = HighFirst(bytes, at + 1, 1);
        if (kind < 0xC0 || (kind >= 0xD0 && kind <= 0xDA)) break; // none of these belongs before the frame
        if (kind <= 0xCF && kind != 0xC4 && kind != 0xC8 && kind != 0xCC) {
            // Without an end, `find` gives npos, at which Part throws.
            Part(bytes, bytes.find("\xFF\xD9", at), 2); // its end; the library would make up what is missing
            return {HighFirst(bytes, at + 7, 2), HighFirst(bytes, at + 5, 2)};
        }
        // The length counts its own two bytes but not the two before: 67 leads from 2 to 71. A
        // second 0xFF is mere filling.
        at += kind == 0xFF ? 1 : 2 + HighFirst(bytes, at + 2, 2);
    }
    return {};
}

Size CheckWebp(std::string_view bytes) {
    constexpr std::size_t side = 0x3FFF;
    Part(bytes, 8, LowFirst(bytes, 4, 4));
    std::string_view form = Part(bytes, 12, 4);
    if (form == "VP8X") return {LowFirst(bytes, 24, 3) + 1, LowFirst(bytes, 27, 3) + 1};
    // Both sides are stored less one, in 14 bits each: 3260715 holds 299 and 199, thus 300 by 200.
    if (form == "VP8L") return {(LowFirst(bytes, 21, 4) & side) + 1, (LowFirst(bytes, 21, 4) >> 14 & side) + 1};
    if (form == "VP8 ") return {LowFirst(bytes, 26, 2) & side, LowFirst(bytes, 28, 2) & side};
    return {};
}

Size CheckForm(std::string_view bytes) {
    if (bytes.starts_with("\x89PNG\r\n\x1A\n")) return CheckPng(bytes);
    if (bytes.starts_with("\xFF\xD8")) return CheckJpeg(bytes);
    if (bytes.starts_with("RIFF") && Part(bytes, 8, 4) == "WEBP") return CheckWebp(bytes);
    throw std::runtime_error("it is no PNG, JPEG or WebP");
}

} // namespace

std::size_t CheckImage(std::string_view bytes) {
    auto [width, height] = CheckForm(bytes);
    if (width == 0 || height == 0) throw std::runtime_error("the picture has no size");
    // The sides come first, so the product can't overflow. 8192 by 2048 just passes.
    if (width > Image::LongestSide || height > Image::LongestSide || width * height > Image::MostPixels)
        throw std::runtime_error(std::to_string(width) + " by " + std::to_string(height) + " pixels are too many");
    return width * height;
}

} // namespace Corvane
