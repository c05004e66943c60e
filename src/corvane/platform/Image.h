#pragma once
#include "corvane/math/Color.h"

#include <filesystem>
#include <string_view>
#include <vector>

namespace Corvane {

/// A picture in memory: rows from the top, colours not multiplied by their opacity.
struct Image {
    /// Files that claim more are refused.
    static constexpr std::size_t LongestSide = 8192, MostPixels = 4096 * 4096;

    int width = 0, height = 0;
    std::vector<Color32> pixels;

    Image() = default;
    Image(int width, int height, Color32 fill = {0, 0, 0, 0})
        : width(width),
          height(height),
          pixels(std::size_t(width) * std::size_t(height), fill) {}

    Color32& At(int x, int y) { return pixels[std::size_t(y) * std::size_t(width) + std::size_t(x)]; }
    Color32 At(int x, int y) const { return pixels[std::size_t(y) * std::size_t(width) + std::size_t(x)]; }
    friend bool operator==(const Image&, const Image&) = default;
};

/// From the bytes of a PNG, JPEG or WebP file, wherever they come from, on any thread. Throws std::runtime_error for
/// one that is damaged, cut off or too large.
Image DecodeImage(std::string_view bytes);
/// The same from a file, which the error names.
Image LoadImage(const std::filesystem::path& file);

/// Writes a PNG file; throws std::runtime_error naming the file.
void SaveImage(const std::filesystem::path& file, const Image& image);

} // namespace Corvane
