/*
 * The root of its canvas decides whether a collider is on screen; without a canvas it isn't.
 */
#include "corvane/physics/Collider.h"

#include "corvane/ui/Canvas.h"

namespace Corvane {

Collider::~Collider() = default;

Canvas* Collider::GetCanvas() const { return canvas.Of(GetTransform()); }

bool Collider::IsOnScreen() const {
    const Canvas* nearest = GetCanvas();
    return nearest && nearest->Root().space == CanvasSpace::Overlay;
}

} // namespace Corvane
