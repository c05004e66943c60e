/*
 * Computes an element's size and local position from its parent's rectangle and its own anchors.
 * Each setter stores its value and calls `Arrange`, which updates this element and, where needed,
 * the elements below it. The size is derived, so it is changed through `sizeDelta`.
 */
#include "corvane/scene/ElementRect.h"

namespace Corvane {

// In a parent of 200 by 100 with its pivot in the middle, anchors from (0, 0) to (0.5, 1) span
// (-100, -50) to (0, 50): the size is 100 by 100 and, for a central pivot, the reference is (-50,
// 0). Without an element above, both are zero and `sizeDelta` is the whole size.
ElementRect::Anchoring ElementRect::GetAnchoring() const {
    auto* above = dynamic_cast<const ElementRect*>(Parent());
    if (!above) return {{}, {}};
    Rect rect = above->GetRect();
    Vector2 min = rect.Min() + anchorMin * rect.Size(), max = rect.Min() + anchorMax * rect.Size();
    return {max - min, min + (max - min) * pivot};
}

/// Follows its anchors; tells whether that changed its size.
bool ElementRect::ArrangeAlone() {
    Anchoring anchoring = GetAnchoring();
    Vector2 newSize = anchoring.size + sizeDelta;
    Vector2 place = anchoring.reference + anchoredPosition;
    bool resized = newSize != size;
    size = newSize;
    localPosition = {place.x, place.y, localPosition.z};
    MarkMoved();
    return resized;
}

/// Those below follow at once, so that every value can be read at any time.
void ElementRect::Arrange(bool always) {
    // Children depend on this rectangle's size and pivot, not on its place, so a mere move stops
    // here.
    if (!ArrangeAlone() && !always) return;
    for (Transform* child : Children())
        if (auto* rect = dynamic_cast<ElementRect*>(child)) rect->Arrange(always);
}

void ElementRect::OnParentChanged() {
    ArrangeAlone();
    Transform::OnParentChanged();
}

void ElementRect::SetSize(Vector2 newSize) { SetSizeDelta(newSize - GetAnchoring().size); }
void ElementRect::SetAnchors(Vector2 min, Vector2 max) {
    anchorMin = min;
    anchorMax = max;
    Arrange();
}
void ElementRect::SetAnchoredPosition(Vector2 position) {
    anchoredPosition = position;
    Arrange();
}
void ElementRect::SetSizeDelta(Vector2 delta) {
    sizeDelta = delta;
    Arrange();
}
void ElementRect::SetPivot(Vector2 newPivot) {
    pivot = newPivot;
    Arrange(true); // those below count from the pivot
}
void ElementRect::SetLocalPosition(Vector3 position) {
    // Stored first, since arranging keeps z and rewrites only x and y.
    localPosition.z = position.z;
    SetAnchoredPosition(Vector2(position) - GetAnchoring().reference);
}

std::array<Vector3, 4> ElementRect::WorldCorners() const {
    Rect rect = GetRect();
    const Matrix& world = ToWorld();
    return {world.Point({rect.x, rect.y}), world.Point({rect.x, rect.YMax()}), world.Point({rect.XMax(), rect.YMax()}),
            world.Point({rect.XMax(), rect.y})};
}

} // namespace Corvane
