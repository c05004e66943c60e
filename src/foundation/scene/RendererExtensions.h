#pragma once
#include "corvane/graphics/Mesh.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/scene/ElementRect.h"
#include "corvane/ui/CanvasRenderer.h"

namespace Orvel::ToolKit {

using Corvane::Bounds;
using Corvane::Matrix;

/// Copies the settings that all renderers have, and those of their kind if both are of the same. Meshes and materials
/// are shared; a line gets as many positions, but not their values.
void CopyTo(const Corvane::Renderer& sourceRenderer, Corvane::Renderer& targetRenderer);
/// The same onto an object's renderer of that kind, which is added if need be; null when the object takes none.
Corvane::Renderer* CopyTo(const Corvane::Renderer& renderer, Corvane::SceneObject& gameObject);
void CopyTo(const Corvane::CanvasRenderer& sourceRenderer, Corvane::CanvasRenderer& targetRenderer);

// UpdateBounds takes points into a box, after `matrix` has brought them from the world into the caller's space. `count`
// says how many were taken so far: the first one replaces the box, the others let it grow. The points are vertices, or
// the corners of the box around them; asking for the corners of a missing mesh or sprite throws. A sprite counts in its
// own size, however it is flipped or stretched for drawing. Nothing is allocated.

void UpdateBounds(const Corvane::SkinnedMeshRenderer& skin, const Matrix& matrix, Bounds& bounds, int& count,
                  bool useVertices = true, int maxBones = -1);
void UpdateBounds(const Corvane::MeshFilter& meshFilter, const Matrix& matrix, Bounds& bounds, int& count,
                  bool useVertices = true);
void UpdateBounds(const Corvane::SpriteRenderer& spriteRenderer, const Matrix& matrix, Bounds& bounds, int& count,
                  bool useVertices = true);
/// The four corners of this element alone. For all below it, too, pass it as a Transform, or name `useVertices`.
void UpdateBounds(const Corvane::ElementRect& rectangleTransform, const Matrix& matrix, Bounds& bounds, int& count);

/// An object and all below it, active or not. Of each only the first renderer counts: a mesh, a skinned mesh or a
/// sprite; with any other, or none, its rectangle does if it has one.
void UpdateBounds(const Corvane::Transform& transform, const Matrix& matrix, Bounds& bounds, int& count,
                  bool useVertices = true, bool includeSelf = true);
/// The same from a count of 0, which it returns; without any point the box stays as it was.
int UpdateBounds(const Corvane::Transform& transform, const Matrix& matrix, Bounds& bounds, bool useVertices = true,
                 bool includeSelf = true);
/// The same in the transform's own space.
int UpdateBounds(const Corvane::Transform& transform, Bounds& bounds, bool useVertices = true, bool includeSelf = true);

} // namespace Orvel::ToolKit
