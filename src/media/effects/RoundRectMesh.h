#pragma once
#include "corvane/assets/OwnAsset.h"
#include "corvane/physics/Collider2D.h"
#include "media/effects/Rectangles.h"
#include "media/effects/RoundRectShape.h"

namespace Orvel::ToolKit::Effects {

/// A rounded rectangle in the world. It drives the MeshFilter, MeshRenderer and BoxCollider2D of its object, and adds
/// those that are missing. Its fields can be changed at any time.
class RoundRectMesh final : public Corvane::Component, public Corvane::IMeshLook, public RoundRectShape {
    FIELDS(RoundRectMesh, pivot, size, color, material, raycastTarget, roundRect, shadowObject)
public:
    static constexpr Corvane::Vector2 min_coll_size{1, 1};

    Corvane::Vector2 pivot{0.5f, 0.5f}, size{100, 100};
    Corvane::Color color;
    bool raycastTarget = true; // whether it can be touched
    Corvane::Ref<RoundRectMesh> shadowObject;

    Corvane::Rect rect() const { return RectOnPivot(pivot, size); }
    Corvane::Rect expand_rect() const { return RectOnPivot(pivot, expand_size); }

    void DrawMesh(Corvane::DrawList& list, Corvane::Color tint) const override;

protected:
    void OnEnable() override;
    void LateUpdate() override;
    void OnDestroy() override;

private:
    void Fit(Corvane::Rect fitted);
    void UpdateGeometry();
    void UpdateCollider();
    void Lead(RoundRectMesh& shadow) const;

    Corvane::OwnAsset<Corvane::Mesh> mesh;
    Corvane::Ref<Corvane::BoxCollider2D> collider;
};

} // namespace Orvel::ToolKit::Effects
