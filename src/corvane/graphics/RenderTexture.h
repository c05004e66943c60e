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
    bool useMipMap = false, autoGenerateMips = false;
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
    bool autoGenerateMips = false;

    /// A new one, which belongs to the caller.
    static RenderTexture& Make(const RenderTextureDescriptor& descriptor);
    /// One to use for a moment, perhaps one that others have drawn into. Give it back when the moment is over.
    static RenderTexture& GetTemporary(const RenderTextureDescriptor& descriptor);
    static void ReleaseTemporary(RenderTexture& texture) { texture.isLent = false; }
    /// With the world they all go, lent or not.
    static void DestroyTemporary();

    /// Gives it transparent pixels unless it has some. False for a size or format that can't be drawn into.
    bool Create() const;
    /// Frees them.
    void Release();

    void Clear(Color32 color);
    /// Replaces its pixels by a picture, stretched to fit.
    void Fill(const Image& picture);
    Image Picture() const override;
    Painter& GetPainter();

private:
    void Describe(const RenderTextureDescriptor& descriptor);
    SoftwarePainter& Pixels() const;

    static inline std::vector<Ref<RenderTexture>> temporary;
    bool isLent = false;
    mutable std::unique_ptr<SoftwarePainter> painter;
};

/// Whether it comes from GetTemporary.
inline bool IsTemporary(const RenderTexture& texture) {
    return (texture.flags & Object::InternalFlags) == Object::InternalFlags;
}

} // namespace Corvane
