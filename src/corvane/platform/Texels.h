#pragma once
#include "corvane/platform/Painter.h"

#include <cstdint>
#include <cstdlib>
#include <list>
#include <utility>
#include <vector>

namespace Corvane {

/// One pixel as the painters work with it: 0xAARRGGBB, colours multiplied by opacity.
using Texel = std::uint32_t;

constexpr Texel ToTexel(Color32 c) {
    auto multiplied = [&](int value) { return Texel((value * c.a + 127) / 255); };
    return Texel(c.a) << 24 | multiplied(c.r) << 16 | multiplied(c.g) << 8 | multiplied(c.b);
}

/// Pixels in somebody else's memory, such as an image's.
struct PixelRows {
    int width, height;
    const Color32* first;
    int stride; // from one row to the next

    PixelRows(int width, int height, const Color32* first, int stride)
        : width(width),
          height(height),
          first(first),
          stride(stride) {}
    PixelRows(const Image& image) : PixelRows(image.width, image.height, image.pixels.data(), image.width) {}

    std::span<const Color32> Row(int y) const {
        return {first + std::ptrdiff_t(y) * std::ptrdiff_t(stride), std::size_t(width)};
    }
};

/// A picture of texels. Its outermost pixels are repeated once around it, so that whoever looks at four neighbours
/// needn't ask where the picture ends.
class Texels {
public:
    explicit Texels(PixelRows image);
    /// A transparent one. Its rows cost neither time nor memory until they are written.
    Texels(int width, int height);

    int Width() const { return width; }
    int Height() const { return height; }
    int Stride() const { return width + 2; }
    /// From -1 to the height; each row begins with the border.
    const Texel* Row(int y) const { return data.get() + std::size_t(y + 1) * std::size_t(Stride()); }

    void Write(int x, int y, PixelRows part);

    /// The same picture at half the width and height, but at least one pixel.
    Texels Halved() const;

private:
    struct Free {
        void operator()(Texel* memory) const { std::free(memory); }
    };

    Texel* Row(int y) { return const_cast<Texel*>(std::as_const(*this).Row(y)); }
    void FinishRows(int top, int bottom);

    int width, height;
    int writtenRows = 0; // all below them is transparent
    std::unique_ptr<Texel[], Free> data;
};

/// A picture with its smaller copies, made when first asked for.
class TexelLevels {
public:
    explicit TexelLevels(PixelRows image) { levels.emplace_back(image); }
    /// A transparent one.
    TexelLevels(int width, int height) { levels.emplace_back(width, height); }

    int Width() const { return levels.front().Width(); }
    int Height() const { return levels.front().Height(); }

    /// Hands over the smaller copies, which are out of date now.
    std::list<Texels> Write(int x, int y, const Image& part);

    /// Makes all copies now, so that no frame has to.
    void MakeAll() { Level(LastLevel()); }

    /// Level 0 is the picture itself. What this returns holds as long as that, or what `Write` hands over.
    const Texels& Level(int level);

    /// The level with about as many pixels as the triangle has on the screen.
    int LevelFor(const Vertex& a, const Vertex& b, const Vertex& c) const;

private:
    int LastLevel() const;

    std::list<Texels> levels; // never moves them
};

/// As `DecodeImage`, for a picture that is only drawn: its pixels needn't be copied first.
TexelLevels DecodeTexels(std::string_view bytes);

} // namespace Corvane
