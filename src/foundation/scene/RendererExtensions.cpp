/*
 * Copies settings from one renderer to another, and gathers the bounds of objects. Copying sets
 * what all renderers share, then tries each kind in turn and adds its own settings where both
 * sides are of that kind. Every bounds overload ends in Take, which works on the box and count the
 * caller hands in, so several calls in a row with the same two build one common box. The Transform
 * overload walks down the hierarchy and lets TakeOwn choose what stands for each object.
 */
#include "foundation/scene/RendererExtensions.h"

#include "corvane/animation/LineRenderer.h"
#include "corvane/animation/ParticleSystem.h"
#include "corvane/core/Log.h"
#include "corvane/graphics/BillboardRenderer.h"
#include "foundation/scene/GameObjectExtensions.h"
#include "foundation/scene/MeshUtils.h"
#include "foundation/scene/SkinnedMeshHelper.h"

using namespace Corvane;

namespace Orvel::ToolKit {

// ---- Copying ----

static void CopyKind(const MeshRenderer& from, MeshRenderer& to) {
    to.meshHints = from.meshHints;
    to.sprite = from.sprite; // its texture
    // The mesh of a MeshRenderer is held by the MeshFilter beside it, so the target's object gets
    // a filter if it has none. Without a filter at the source, the target keeps the mesh it has.
    if (const auto* filter = from.Owner().Get<MeshFilter>())
        EnsureComponent<MeshFilter>(to).sharedMesh = filter->sharedMesh;
}

static void CopyKind(const SkinnedMeshRenderer& from, SkinnedMeshRenderer& to) {
    to.rootBone = from.rootBone;
    to.bones = from.bones;
    to.localBounds = from.localBounds;
    to.quality = from.quality;
    to.sharedMesh = from.sharedMesh;
    to.skinHints = from.skinHints;
}

static void CopyKind(const SpriteRenderer& from, SpriteRenderer& to) {
    to.drawMode = from.drawMode;
    to.flipX = from.flipX;
    to.flipY = from.flipY;
    to.size = from.size;
    to.sprite = from.sprite;
    to.spriteHints = from.spriteHints;
}

static void CopyKind(const ParticleSystem& from, ParticleSystem& to) { to.particleHints = from.particleHints; }

static void CopyKind(const TrailRenderer& from, TrailRenderer& to) {
    to.time = from.time;
    to.minVertexDistance = from.minVertexDistance;
    to.emitting = from.emitting;
    to.autoDestruct = from.autoDestruct;
    to.stroke = from.stroke;
}

static void CopyKind(const LineRenderer& from, LineRenderer& to) {
    // Positions the target already has stay as they are. From a source with five to a target with
    // three, it keeps its three and gets two new ones.
    to.positions.resize(from.positions.size());
    to.loop = from.loop;
    to.useWorldSpace = from.useWorldSpace;
    to.stroke = from.stroke;
}

static void CopyKind(const BillboardRenderer& from, BillboardRenderer& to) { to.billboard = from.billboard; }

template<class... Kinds> static void CopyIfBothAre(const Renderer& from, Renderer& to) {
    // Runs once for each kind in the list. A cast that fails gives null, so a pair of different
    // kinds passes through without a change, and the color is copied only along with a matching
    // kind. A new kind needs both a CopyKind overload and a place in the list that CopyTo passes.
    auto copy = [](const auto* source, auto* target) {
        if (!source || !target) return;
        target->color = source->color;
        CopyKind(*source, *target);
    };
    (copy(dynamic_cast<const Kinds*>(&from), dynamic_cast<Kinds*>(&to)), ...);
}

void CopyTo(const Renderer& sourceRenderer, Renderer& targetRenderer) {
    targetRenderer.enabled = sourceRenderer.enabled;
    targetRenderer.sharedMaterial = sourceRenderer.sharedMaterial;
    targetRenderer.sortingOrder = sourceRenderer.sortingOrder;
    targetRenderer.hints = sourceRenderer.hints;
    CopyIfBothAre<MeshRenderer, SkinnedMeshRenderer, SpriteRenderer, ParticleSystem, TrailRenderer, LineRenderer,
                  BillboardRenderer>(sourceRenderer, targetRenderer);
}

Renderer* CopyTo(const Renderer& renderer, SceneObject& gameObject) {
    Renderer* target = nullptr;
    // The target is set only after EnsureComponent has returned, so a failure in there leaves it
    // null and nothing is copied. The cast holds because the type asked for is that of a renderer.
    Guarded("CopyTo", [&] { target = &static_cast<Renderer&>(EnsureComponent(gameObject, *renderer.Type())); });
    if (target) CopyTo(renderer, *target);
    return target;
}

void CopyTo(const CanvasRenderer& sourceRenderer, CanvasRenderer& targetRenderer) {
    targetRenderer.cull = sourceRenderer.cull;
    targetRenderer.cullTransparentMesh = sourceRenderer.cullTransparentMesh;
    targetRenderer.hasPopInstruction = sourceRenderer.hasPopInstruction;
    targetRenderer.materialCount = sourceRenderer.materialCount;
    targetRenderer.popMaterialCount = sourceRenderer.popMaterialCount;
    targetRenderer.clippingSoftness = sourceRenderer.clippingSoftness;
}

// ---- Bounds ----

static void Take(Vector3 point, Bounds& bounds, int& count) {
    // At a count of 0 the old content of the box doesn't matter: points at x = 2 and x = 5 give a
    // box from 2 to 5, whatever was in it. To let an existing box grow instead, start with a count
    // above 0.
    if (count++ == 0)
        bounds = {point, {}};
    else
        bounds.Encapsulate(point);
}
static void Take(std::span<const Vector3> points, Bounds& bounds, int& count) {
    for (Vector3 point : points) Take(point, bounds, count);
}

void UpdateBounds(const SkinnedMeshRenderer& skin, const Matrix& matrix, Bounds& bounds, int& count, bool useVertices,
                  int maxBones) {
    if (!useVertices) return Take(MeshUtils::IterateTransformedBoundingBoxCorners(skin, matrix), bounds, count);
    // The bone limit matters only on this path; a negative one leaves the choice to the renderer's
    // quality.
    SkinnedMeshHelper::IterateSkinnedVertices(skin, matrix, maxBones, [&](Vector3 at) { Take(at, bounds, count); });
}

void UpdateBounds(const MeshFilter& meshFilter, const Matrix& matrix, Bounds& bounds, int& count, bool useVertices) {
    if (!useVertices) return Take(MeshUtils::IterateTransformedBoundingBoxCorners(meshFilter, matrix), bounds, count);
    if (!meshFilter.sharedMesh) return;
    const Matrix place = matrix * meshFilter.GetTransform().ToWorld();
    // Reads the mesh's own list instead of using IterateTransformedVertices, which would copy it
    // first.
    for (Vector3 vertex : meshFilter.sharedMesh->vertices) Take(place.Point(vertex), bounds, count);
}

void UpdateBounds(const SpriteRenderer& spriteRenderer, const Matrix& matrix, Bounds& bounds, int& count,
                  bool useVertices) {
    if (!useVertices)
        return Take(MeshUtils::IterateTransformedBoundingBoxCorners(spriteRenderer, matrix), bounds, count);
    // With vertices asked for, a missing sprite adds no points, where the branch above would
    // throw.
    if (!spriteRenderer.sprite) return;
    const Matrix place = matrix * spriteRenderer.GetTransform().ToWorld();
    Take(MeshUtils::IterateTransformedBoundingBoxCorners(spriteRenderer.sprite->GetRect(), place), bounds, count);
}

void UpdateBounds(const ElementRect& rectangleTransform, const Matrix& matrix, Bounds& bounds, int& count) {
    Take(MeshUtils::IterateTransformedBoundingBoxCorners(rectangleTransform, matrix), bounds, count);
}

static void TakeOwn(const SceneObject& object, const Matrix& matrix, Bounds& bounds, int& count, bool useVertices) {
    // An object without a renderer gives null here, which fails each cast below and so ends at the
    // rectangle.
    const Renderer* renderer = object.Get<Renderer>();
    if (dynamic_cast<const MeshRenderer*>(renderer)) {
        // A MeshRenderer without a filter adds nothing, and its object's rectangle isn't asked
        // either, since this branch has been taken.
        if (const auto* filter = object.Get<MeshFilter>()) UpdateBounds(*filter, matrix, bounds, count, useVertices);
    } else if (const auto* skin = dynamic_cast<const SkinnedMeshRenderer*>(renderer))
        UpdateBounds(*skin, matrix, bounds, count, useVertices);
    else if (const auto* sprite = dynamic_cast<const SpriteRenderer*>(renderer))
        UpdateBounds(*sprite, matrix, bounds, count, useVertices);
    else if (const auto* element = object.Get<ElementRect>())
        UpdateBounds(*element, matrix, bounds, count);
}

void UpdateBounds(const Transform& transform, const Matrix& matrix, Bounds& bounds, int& count, bool useVertices,
                  bool includeSelf) {
    if (includeSelf) TakeOwn(transform.Owner(), matrix, bounds, count, useVertices);
    // includeSelf isn't handed on, so it can leave out only the object where the walk starts;
    // those below use the default and count themselves. The box and count go down by reference and
    // are shared by the whole walk.
    for (const Transform* child : transform.Children()) UpdateBounds(*child, matrix, bounds, count, useVertices);
}

int UpdateBounds(const Transform& transform, const Matrix& matrix, Bounds& bounds, bool useVertices, bool includeSelf) {
    int count = 0;
    UpdateBounds(transform, matrix, bounds, count, useVertices, includeSelf);
    return count;
}

int UpdateBounds(const Transform& transform, Bounds& bounds, bool useVertices, bool includeSelf) {
    // The inverse cancels the transform's own place in the world. With neither rotation nor scale,
    // an object at x = 10 sees the origin of a child at world x = 12 at 2.
    return UpdateBounds(transform, Inverse(transform.ToWorld()), bounds, useVertices, includeSelf);
}

} // namespace Orvel::ToolKit
