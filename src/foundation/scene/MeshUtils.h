#pragma once
#include "corvane/core/Sequence.h"
#include "corvane/graphics/Mesh.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/scene/ElementRect.h"

namespace Orvel::ToolKit::MeshUtils {

using Corvane::Bounds;
using Corvane::Matrix;
using Corvane::Mesh;
using Corvane::Rect;
using Corvane::Vector3;

// The smallest box or rectangle around points; around none, an empty one at the origin.
inline Bounds CalculateBounds(std::span<const Vector3> vertices) { return Bounds::Around(vertices); }
inline Bounds CalculateBounds(const Mesh& mesh) { return mesh.GetBounds(); }
Rect CalculateUVBounds(std::span<const Corvane::Vector2> uv);
/// A mesh has the sets 0 to 3.
Rect CalculateUVBounds(const Mesh& mesh, int uvSet = 0);

/// All of its geometry; the destination keeps its name.
void CopyMesh(const Mesh& source, Mesh& destination);
/// What the whole texture would cover in the mesh's x and y; empty without a mesh, or when its UVs span no area.
Rect FullUVRect(Corvane::Ref<Mesh> mesh);

// Corners under a matrix, from the lowest to the highest: x changes slowest, z fastest.
std::array<Vector3, 8> IterateTransformedBoundingBoxCorners(Bounds bounds, const Matrix& matrix);
std::array<Vector3, 4> IterateTransformedBoundingBoxCorners(Rect rect, const Matrix& matrix);
// Those of a component, which the matrix takes from where they are in the world. A missing mesh or sprite throws.
std::array<Vector3, 8> IterateTransformedBoundingBoxCorners(const Corvane::SkinnedMeshRenderer& skin,
                                                            const Matrix& matrix);
std::array<Vector3, 8> IterateTransformedBoundingBoxCorners(const Corvane::MeshFilter& meshFilter,
                                                            const Matrix& matrix);
std::array<Vector3, 8> IterateTransformedBoundingBoxCorners(const Corvane::SpriteRenderer& spriteRenderer,
                                                            const Matrix& matrix);
std::array<Vector3, 4> IterateTransformedBoundingBoxCorners(const Corvane::ElementRect& rectangleTransform,
                                                            const Matrix& matrix);

// Vertices likewise, as they are when the walk begins; none without a mesh or sprite. A sprite has its four corners.
Corvane::Sequence<Vector3> IterateTransformedVertices(const Corvane::MeshFilter& meshFilter, const Matrix& matrix);
Corvane::Sequence<Vector3> IterateTransformedVertices(const Corvane::SpriteRenderer& spriteRenderer,
                                                      const Matrix& matrix);

} // namespace Orvel::ToolKit::MeshUtils
