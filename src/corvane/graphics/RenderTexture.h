#pragma once
#include "corvane/assets/Asset.h"

namespace Corvane {

/// A picture of its own size beside the screen, with a pool of those that are lent for a moment. It has no pixels.
class RenderTexture final : public Asset {
    FIELDS(RenderTexture, width, height)
public:
    static constexpr FieldRange fieldRanges[] = {{"width", 0, 8192}, {"height", 0, 8192}};

    int width = 0, height = 0;

    static inline Ref<RenderTexture> active;

    /// One to use for a moment, perhaps one that others have used before. Give it back when the moment is over.
    static RenderTexture& GetTemporary(int width, int height);
    static void ReleaseTemporary(RenderTexture& texture) { texture.isLent = false; }
    /// With the world they all go, lent or not.
    static void DestroyTemporary();

private:
    static inline std::vector<Ref<RenderTexture>> temporary;
    bool isLent = false;
};

/// Whether it comes from GetTemporary.
inline bool IsTemporary(const RenderTexture& texture) {
    return (texture.flags & Object::InternalFlags) == Object::InternalFlags;
}

} // namespace Corvane
