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

} // namespace Corvane
