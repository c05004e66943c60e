/*
 * Mixes a renderer's colour with its materials, keeps it in the draw order while it is enabled,
 * and finds world boxes.
 */
#include "corvane/graphics/Renderer.h"

#include "corvane/graphics/DrawOrder.h"
#include "corvane/ui/Canvas.h"

namespace Corvane {

Color Renderer::FinalColor() const {
    Color tint = color * material.color;
    const Material* shared = sharedMaterial.Get();
    if (shared) tint = tint * shared->values.color;
    // Its own alpha replaces the shared one: 0.5 over 0.2 gives 0.5.
    tint.a *= material.alpha.value_or(shared ? shared->values.alpha.value_or(1) : 1);
    return tint;
}

Canvas* Renderer::GetCanvas() const { return canvas.Of(GetTransform()); }

void Renderer::OnEnable() { DrawOrder::Add(*this, drawTicket); }
void Renderer::OnDisable() { DrawOrder::Remove(drawTicket); }

Bounds BoundsOf(Bounds box, const Matrix& place) {
    Vector3 x = place.x * box.extents.x, y = place.y * box.extents.y, z = place.z * box.extents.z;
    // Absolute values make the box hold every corner: extents of 1 and 1, turned by 45 degrees,
    // reach 0.71 + 0.71 = 1.41.
    auto reach = [&](float Vector3::* axis) { return std::abs(x.*axis) + std::abs(y.*axis) + std::abs(z.*axis); };
    return {place.Point(box.center), {reach(&Vector3::x), reach(&Vector3::y), reach(&Vector3::z)}};
}
Bounds BoundsOf(Rect rect, const Matrix& place) {
    return BoundsOf(Bounds{rect.Center(), Vector3(rect.Size() / 2)}, place);
}

} // namespace Corvane
