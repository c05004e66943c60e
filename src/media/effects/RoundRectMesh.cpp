/*
 * Keeps the mesh, the collider and the shadow object of a rounded rectangle in the world up to
 * date. OnEnable gets the components ready; then each LateUpdate fits, finds the shape, rebuilds
 * the geometry if the covered area has changed, and leads the shadow object last, as that copies
 * the results.
 */
#include "media/effects/RoundRectMesh.h"

#include "corvane/scene/World.h"
#include "foundation/scene/GameObjectExtensions.h"

namespace Orvel::ToolKit::Effects {

using namespace Corvane;

void RoundRectMesh::OnEnable() {
    mesh.Get().name = "RoundRect (Instance)";
    EnsureComponent<MeshFilter>(*this).sharedMesh = &mesh.Get();
    EnsureComponent<MeshRenderer>(*this).look = this;
    collider = &EnsureComponent<BoxCollider2D>(*this);
    LateUpdate(); // it may be switched on after this frame's, and others measure it at once
    // LateUpdate skips the geometry when the area is unchanged, and does nothing for a shadow
    // object, so both are done here in any case.
    UpdateGeometry();
    UpdateCollider();
}

void RoundRectMesh::LateUpdate() {
    if (isShadow) return;
    if (auto fitted = roundRect.Fitted(GetTransform())) Fit(*fitted);
    if (UpdateShape(rect(), color, shadowObject.Get())) UpdateGeometry();
    // Scale and raycastTarget can change without UpdateShape reporting it, so this doesn't depend
    // on its result.
    UpdateCollider();
    if (shadowObject) Lead(*shadowObject);
}

void RoundRectMesh::OnDestroy() {
    if (shadowObject) world->Destroy(&shadowObject->Owner());
}

void RoundRectMesh::Fit(Rect fitted) {
    Vector2 drawn = size = fitted.Size();
    roundRect.UpdateMaterial(mat, material.Get(), drawn);
    // The pivot is a share of the length drawn, displacement included: a centre at 20 and a length
    // of 100 give 0.3, which puts the middle (0.5 - 0.3) * 100 = 20 from the origin. A length of 0
    // would divide by zero, so it gets the middle.
    auto pivotFor = [](float center, float length) { return length != 0 ? 0.5f - center / length : 0.5f; };
    pivot = {pivotFor(fitted.Center().x, drawn.x), pivotFor(fitted.Center().y, drawn.y)};
}

void RoundRectMesh::UpdateGeometry() {
    RoundRect::PopulateMesh(mesh.Get(), pivot, size, expand_size, total_rect, isShadow ? Color::Clear : color);
}

/// The collider's round edge has one radius in the world, however unevenly the object is scaled.
void RoundRectMesh::UpdateCollider() {
    if (!collider) return;
    collider->enabled = raycastTarget;
    if (!raycastTarget) return;
    const Vector3 scale = GetTransform().LossyScale();
    const float x = std::abs(scale.x), y = std::abs(scale.y), radius = mat.BorderRadius;
    collider->offset = rect().Center();
    // The edge radius adds to the box on each side, so it is taken off first, converted to each
    // axis. With scale (2, 1), width 100 and radius 10, the box is 100 - 20 * 0.5 = 90 wide; in
    // the world 180 + 2 * 10 = 200, as drawn.
    collider->size = {std::max(min_coll_size.x, expand_size.x - 2 * radius * (y < x ? y / x : 1)),
                      std::max(min_coll_size.y, expand_size.y - 2 * radius * (x < y ? x / y : 1))};
    collider->edgeRadius = radius * std::min(x, y);
}

void RoundRectMesh::Lead(RoundRectMesh& shadow) const {
    RoundRect::UpdateShadowMatrix(GetTransform(), shadow.GetTransform());
    shadow.pivot = pivot;
    shadow.size = size;
    // Must precede UpdateCollider, which switches the shadow's collider off by it.
    shadow.raycastTarget = false;
    shadow.UpdateCollider();
    shadow.UpdateGeometry();
}

void RoundRectMesh::DrawMesh(DrawList& list, Color tint) const {
    DrawShape(list, GetTransform().ToWorld(), pivot, size, color * tint, bool(shadowObject));
}

} // namespace Orvel::ToolKit::Effects
