/*
 * Moves the content under a drag and works out which part of the world the view shows. No scroll
 * offset is stored: Scrolled measures it from where the content is, and ScrollTo moves the content
 * by the difference to the wanted one.
 */
#include "corvane/ui/ScrollView.h"

#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/math/Interpolate.h"

namespace Corvane {

Rect ScrollView::OwnRect() const {
    auto* element = dynamic_cast<const ElementRect*>(&GetTransform());
    return element ? element->GetRect() : Rect();
}

// Compares the upper edges in the view's space: content reaching up to 150 in a window that ends
// at 100 is scrolled by 50.
float ScrollView::Scrolled() const { return content->LocalPosition().y + content->GetRect().YMax() - OwnRect().YMax(); }
float ScrollView::Range() const { return std::max(content->Size().y - OwnRect().height, 0.0f); }

float ScrollView::VerticalNormalizedPosition() const { return Range() > 0 ? Clamp01(1 - Scrolled() / Range()) : 0; }

void ScrollView::ScrollTo(float scrolled) {
    // Limits the goal, not the step: from 50, a wish for 500 with a range of 300 moves it by 250.
    const float way = std::clamp(scrolled, 0.0f, Range()) - Scrolled();
    content->SetAnchoredPosition(content->AnchoredPosition() + Vector2(0, way));
}

void ScrollView::OnDrag(const PointerEvent& event) {
    if (!IsOpen()) return;
    auto heightOf = [&](Vector2 screen) {
        const Vector3 world = event.camera ? event.camera->ScreenToWorldPoint(screen) : Vector3(screen);
        return GetTransform().InverseTransformPoint(world).y;
    };
    // Both points take the same way into the view's space, so the difference is the finger's
    // movement in its units, whatever the scale.
    ScrollTo(Scrolled() + heightOf(event.position) - heightOf(event.position - event.delta));
}

Rect ScrollView::Window() const {
    const Bounds own = BoundsOf(OwnRect(), GetTransform().ToWorld());
    const Transform* parent = GetTransform().Parent();
    const ScrollView* above = parent ? outer.Of(*parent) : nullptr;
    if (!above) return Rect::Between(own.Min(), own.Max());
    auto inside = [limit = above->Window()](Vector2 point) {
        return Vector2(std::clamp(point.x, limit.x, limit.XMax()), std::clamp(point.y, limit.y, limit.YMax()));
    };
    // Clamping both corners leaves the overlap of the two windows. If there is none, the rectangle
    // shrinks to nothing at the outer one's edge instead of turning inside out.
    return Rect::Between(inside(own.Min()), inside(own.Max()));
}

} // namespace Corvane
