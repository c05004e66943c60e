#include "corvane/graphics/Renderer.h"

#include "corvane/graphics/DrawOrder.h"
#include "corvane/ui/Canvas.h"

namespace Corvane {

Color Renderer::FinalColor() const {
    Color own = color * material.color;
    const Material* shared = sharedMaterial.Get();
    return shared ? own * shared->values.color : own;
}

Canvas* Renderer::GetCanvas() const { return canvas.Of(GetTransform()); }

void Renderer::OnEnable() { DrawOrder::Add(*this); }
void Renderer::OnDisable() { DrawOrder::Remove(*this); }

Bounds BoundsOf(Rect rect, const Matrix& place) {
    Vector3 across = place.x * (rect.width / 2), up = place.y * (rect.height / 2);
    return {place.Point(rect.Center()),
            {std::abs(across.x) + std::abs(up.x), std::abs(across.y) + std::abs(up.y),
             std::abs(across.z) + std::abs(up.z)}};
}

} // namespace Corvane
