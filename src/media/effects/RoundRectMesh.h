#pragma once
#include "corvane/assets/OwnAsset.h"
#include "corvane/physics/Collider2D.h"
#include "media/effects/Rectangles.h"
#include "media/effects/RoundRect.h"
#include "media/effects/RoundRectPicture.h"

namespace Orvel::ToolKit::Effects {

/// A rounded rectangle in the world. It drives the MeshFilter, MeshRenderer and BoxCollider2D of its object, and adds
/// those that are missing. Its fields can be changed at any time.
class RoundRectMesh final : public Corvane::Component, public Corvane::IMeshLook {
    FIELDS(RoundRectMesh, pivot, size, color, material, raycastTarget, roundRect, shadowObject)
public:
    static constexpr Corvane::Vector2 min_coll_size{1, 1};

    Corvane::Vector2 pivot{0.5f, 0.5f}, size{100, 100};
    Corvane::Color color;
    Corvane::Ref<Corvane::Material> material; // the source, which several can share
    bool raycastTarget = true;                // whether it can be touched
    RoundRect roundRect;
    /// Draws the shadow in its place, so that others can lie between the two. It follows this one and is destroyed
    /// with it. A sibling, never a child: `fitToChildren` would grow without end.
    Corvane::Ref<RoundRectMesh> shadowObject;

    // What the latest frame has found.
    RoundRectMaterial mat;
    Corvane::Vector2 expand_size; // with the room for displacement
    Corvane::Rect total_rect;     // with its own shadow
    bool isShadow = false;        // another one has taken it as its shadow object

    Corvane::Rect rect() const { return RectOnPivot(pivot, size); }
    Corvane::Rect expand_rect() const { return RectOnPivot(pivot, expand_size); }

    void DrawMesh(Corvane::DrawList& list, Corvane::Color tint) const override;

protected:
    void OnEnable() override;
    void LateUpdate() override;
    void OnDestroy() override;

private:
    void Fit(Corvane::Rect fitted);
    void UpdateMaterial();
    void UpdateGeometry();
    void UpdateCollider();
    void Lead(RoundRectMesh& shadow) const;

    Corvane::OwnAsset<Corvane::Mesh> mesh;
    Corvane::Ref<Corvane::BoxCollider2D> collider;
    mutable RoundRectPicture picture;
};

} // namespace Orvel::ToolKit::Effects
