#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/math/Rect.h"
#include "corvane/platform/Painter.h"

namespace Corvane {

/// Pixels that become a texture when something of them is drawn for the first time.
class TextureSource {
public:
    virtual ~TextureSource() = default;
    /// Null when the pixels are damaged or gone: nothing is drawn then.
    virtual const Texture* GetTexture(Painter& painter) = 0;
    /// All of its pixels, which may take as long as loading them. Throws when they can't be had.
    virtual Image ReadImage() const { throw NotSupported("this texture's pixels can't be read"); }
};

/// A picture for the world or an interface: a part of a texture. Its name is what the game knows a thing by.
/// `Ref<Sprite>` fields name it in data; all come from the atlas that the build packs.
class Sprite final : public Asset {
    FIELDS(Sprite, pixels, pivot, pixelsPerUnit, borders)
public:
    static constexpr FieldRange fieldRanges[] = {
        {"pixels", 0, 16'384}, {"pixelsPerUnit", 0.001, 100'000}, {"borders", 0, 16'384}};

    static constexpr StoredName storedNames[] = {{"pixels", "rect"}};

    std::shared_ptr<TextureSource> source;
    Rect pixels;               // in the texture, from its top left
    Vector2 pivot{0.5f, 0.5f}; // the point that a position means, from 0, 0 (lower left) to 1, 1
    float pixelsPerUnit = 100;
    Vector4 borders; // left, bottom, right, top in pixels: what a stretched panel leaves unstretched

    /// Its size in units, and its rectangle around the pivot.
    Vector2 Size() const { return pixels.Size() / pixelsPerUnit; }
    Rect GetRect() const;

    /// Its own pixels, at least one, for code that computes with them; white without a source. The first call reads
    /// them, and throws when it can't.
    const Image& GetImage() const;

private:
    mutable Image image;
};

} // namespace Corvane
