#pragma once
#include "corvane/math/Color.h"

#include <filesystem>
#include <vector>

namespace Corvane {

/// A picture in memory: rows from the top, colours not multiplied by their opacity.
struct Image {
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

/// Reads a PNG, JPEG or WebP file; throws std::runtime_error naming the file.
Image LoadImage(const std::filesystem::path& file);

/// Writes a PNG file; throws std::runtime_error naming the file.
void SaveImage(const std::filesystem::path& file, const Image& image);

} // namespace Corvane
