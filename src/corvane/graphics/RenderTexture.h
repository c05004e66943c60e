#pragma once
#include "corvane/assets/Asset.h"

namespace Corvane {

/// A picture to draw into instead of the screen. Nothing draws into one yet.
class RenderTexture final : public Asset {
    FIELDS(RenderTexture, width, height)
public:
    int width = 0, height = 0;

    static inline Ref<RenderTexture> active;
};

/// Whether it is only lent out for a moment.
inline bool IsTemporary(const RenderTexture& texture) {
    return (texture.flags & Object::InternalFlags) == Object::InternalFlags;
}

} // namespace Corvane
