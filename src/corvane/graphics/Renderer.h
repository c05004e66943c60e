#pragma once
#include "corvane/graphics/DrawList.h"
#include "corvane/math/Rect.h"
#include "corvane/scene/Component.h"

namespace Corvane {

/// What draws something in the world: a sprite, a mesh, a text, particles, a skeleton. It takes part while it is
/// enabled.
class Renderer : public Component {
    FIELDS(Renderer, sortingOrder, color)
public:
    int sortingOrder = 0; // larger ones are drawn later, above the others
    Color color;          // tints everything it draws

    /// The box around it in the world; nothing outside a camera's view is drawn.
    virtual Bounds WorldBounds() const = 0;
    virtual void Draw(DrawList& list) const = 0;

protected:
    void OnEnable() override;
    void OnDisable() override;
};

} // namespace Corvane
