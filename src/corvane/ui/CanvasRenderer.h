#pragma once
#include "corvane/math/Vector.h"
#include "corvane/scene/Component.h"

namespace Corvane {

/// For an interface element what RenderHints are for a renderer: kept and copied, but without effect on the picture.
class CanvasRenderer final : public Component {
    FIELDS(CanvasRenderer, cull, cullTransparentMesh, hasPopInstruction, materialCount, popMaterialCount,
           clippingSoftness)
public:
    bool cull = false, cullTransparentMesh = true, hasPopInstruction = false;
    int materialCount = 0, popMaterialCount = 0;
    Vector2 clippingSoftness;
};

} // namespace Corvane
