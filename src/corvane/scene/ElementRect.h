#pragma once
#include "corvane/math/Rect.h"
#include "corvane/scene/Transform.h"

namespace Corvane {

/// The place of an interface element: a rectangle that is tied to that of its parent.
class ElementRect final : public Transform {
    FIELDS(ElementRect, anchorMin, anchorMax, anchoredPosition, sizeDelta, pivot)
public:
    /// The element's rectangle around its pivot, in its own space.
    Rect GetRect() const { return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y}; }
    Vector2 Size() const { return size; }
    /// Keeps the anchors and changes the size, whatever the parent's is.
    void SetSize(Vector2 newSize);

    /// Where its edges are tied, as parts of the parent from the lower left (0) to the upper right (1).
    Vector2 AnchorMin() const { return anchorMin; }
    Vector2 AnchorMax() const { return anchorMax; }
    void SetAnchors(Vector2 min, Vector2 max);
    /// From the anchors' middle, weighed by the pivot, to the pivot.
    Vector2 AnchoredPosition() const { return anchoredPosition; }
    void SetAnchoredPosition(Vector2 position);
    /// What its size adds to the distance of its anchors.
    Vector2 SizeDelta() const { return sizeDelta; }
    void SetSizeDelta(Vector2 delta);
    Vector2 Pivot() const { return pivot; }
    void SetPivot(Vector2 newPivot);

    void SetLocalPosition(Vector3 position) override;

    /// The corners in the world: lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> WorldCorners() const;

protected:
    void OnParentChanged() override;

private:
    struct Anchoring {
        Vector2 size, reference; // of the anchors, and the point that anchoredPosition counts from
    };
    Anchoring GetAnchoring() const;
    bool ArrangeAlone();
    void Arrange(bool always = false);

    Vector2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, anchoredPosition, sizeDelta{100, 100}, pivot{0.5f, 0.5f};
    Vector2 size{100, 100};
};

} // namespace Corvane
