#pragma once
#include "corvane/graphics/TextureAsset.h"

#include <memory>

namespace Corvane {

class Painter;
class SoftwarePainter;

struct RenderTextureDescriptor {
    int width = 0, height = 0;
    GraphicsFormat format = GraphicsFormat::R8G8B8A8_SRGB;
    int depthBits = 0, mipmapCount = 1;
    bool useMipMap = false, renewsMipmaps = false;
};

/// A picture beside the screen to draw into (Immediate.h), with a pool of those that are lent for a moment. It gets its
/// pixels when they are first needed, which throws NotSupported where `Create` would fail.
class RenderTexture final : public TextureAsset {
    FIELDS(RenderTexture)
public:
    RenderTexture();
    ~RenderTexture() override;

    // Only remembered: nothing is drawn by depth.
    int depthBits = 0;
    bool renewsMipmaps = false;

    /// A new one, which belongs to the caller.
    static RenderTexture& Make(const RenderTextureDescriptor& descriptor);
    /// One to use for a moment, perhaps one that others have drawn into. Give it back when the moment is over; if
    /// nobody else borrows it in the next frames, it goes.
    static RenderTexture& Borrow(const RenderTextureDescriptor& descriptor);
    static void GiveBack(RenderTexture& texture);

    // For the world, at the end of each frame and at its own.
    static void DestroyUnborrowed();
    static void DestroyTemporary();

    /// Gives it transparent pixels unless it has some. False for a size or format that can't be drawn into.
    bool Create() const;
    /// Frees them.
    void Release();

    void Clear(Color32 color);
    /// Takes the size and the pixels of a picture.
    void Fill(Image picture);
    /// Exactly what it was cleared or filled with. Once it is drawn on, the paler a pixel the less exact its colour.
    Image Picture() const override;
    /// It holds until the texture is cleared, filled or released, or gets another size.
    Painter& GetPainter();

private:
    void Describe(const RenderTextureDescriptor& descriptor);
    void DestroyNow();
    void RequirePixels() const;

    static inline std::vector<Ref<RenderTexture>> temporary;
    bool isLent = false;
    long givenBack = 0; // in which frame
    mutable Image image;
    mutable std::unique_ptr<SoftwarePainter> painter; // once it is drawn on; it begins with `image`
};

/// Whether it comes from Borrow.
inline bool IsTemporary(const RenderTexture& texture) {
    return (texture.flags & Object::InternalFlags) == Object::InternalFlags;
}

} // namespace Corvane
