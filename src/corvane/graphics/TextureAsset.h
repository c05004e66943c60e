#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/graphics/TextureFormats.h"
#include "corvane/platform/Image.h"

namespace Corvane {

enum class TextureFilter { Point, Bilinear, Trilinear };
enum class TextureWrap { Repeat, Clamp };

/// A picture that the program makes for itself: a size, a format and settings. Who builds one destroys it.
class TextureAsset : public Asset {
    FIELDS(TextureAsset, width, height)
public:
    static constexpr FieldRange fieldRanges[] = {{"width", 0, 8192}, {"height", 0, 8192}};
    /// More levels than any size has.
    static constexpr int AllMipmaps = 32;

    int width = 0, height = 0; // with another size its pixels begin anew
    GraphicsFormat format = GraphicsFormat::R8G8B8A8_SRGB;
    unsigned updateCount = 0; // tells its users that it has new content

    // These are remembered as they were asked for, but change no picture.
    int mipmapCount = 1;
    TextureFilter filter = TextureFilter::Bilinear;
    TextureWrap wrap = TextureWrap::Repeat;

    void SetMipmapped(bool isMipmapped) {
        if (isMipmapped != (mipmapCount > 1)) mipmapCount = isMipmapped ? AllMipmaps : 1;
    }

    /// Its largest level, for drawing with it; transparent at first. Throws NotSupported where there are no pixels.
    virtual Image Picture() const { throw NotSupported("this kind of texture has no pixels"); }

protected:
    /// Whether there can be pixels of this size.
    static bool IsUsableSize(int width, int height) {
        const auto across = std::size_t(width), down = std::size_t(height);
        return width > 0 && height > 0 && std::max(across, down) <= Image::LongestSide &&
               across * down <= Image::MostPixels;
    }
};

/// What has slices, and no pixels.
class SlicedTexture : public TextureAsset {
public:
    int depth = 0; // how many
};
class Texture3D final : public SlicedTexture {};
class Texture2DArray final : public SlicedTexture {};

} // namespace Corvane
