/*
 * Measures meshes, sprites and rectangles, and brings their corners or vertices into a space the
 * caller picks. The component overloads all go through Place, which puts the component's own
 * transform before the caller's matrix, and then share the box or rectangle overload. Corner
 * functions answer at once with a fixed array, while the vertex functions return a sequence that
 * reads the component when somebody walks over it.
 */
#include "foundation/scene/MeshUtils.h"

#include <limits>

using namespace Corvane;

namespace Orvel::ToolKit::MeshUtils {

Rect CalculateUVBounds(std::span<const Vector2> uv) {
    if (uv.empty()) return {};
    // Each minmax returns whole vectors, picked by one coordinate, so only that coordinate of them
    // is used below. For (0, 3) and (2, 1), left is (0, 3) and bottom is (2, 1), which gives the
    // rectangle from (0, 1) to (2, 3).
    auto [left, right] = std::ranges::minmax(uv, {}, &Vector2::x);
    auto [bottom, top] = std::ranges::minmax(uv, {}, &Vector2::y);
    return Rect::Between({left.x, bottom.y}, {right.x, top.y});
}

Rect CalculateUVBounds(const Mesh& mesh, int uvSet) {
    const std::span<const Vector2> sets[] = {mesh.uv, mesh.uv2, mesh.uv3, mesh.uv4};
    // A set number out of range gives the same empty rectangle as a set without UVs.
    return uvSet >= 0 && uvSet < std::ssize(sets) ? CalculateUVBounds(sets[uvSet]) : Rect();
}

void CopyMesh(const Mesh& source, Mesh& destination) {
    CopyFields(TypeOf<Mesh>(), &destination, &source);
    // Skinning needs a weight entry for each vertex and a bind pose for each bone, so both lists
    // must come along with the vertices.
    destination.boneWeights = source.boneWeights;
    destination.bindPoses = source.bindPoses;
}

Rect FullUVRect(Ref<Mesh> mesh) {
    if (!mesh) return {};
    const Bounds bounds = CalculateBounds(*mesh);
    const Rect uv = CalculateUVBounds(*mesh);
    // The division below needs a width and a height above zero; a mesh whose UVs all lie on one
    // line stops here.
    if (std::min(uv.width, uv.height) <= std::numeric_limits<float>::denorm_min()) return {};
    // Mesh units per UV unit. A mesh from 0 to 2 with UVs from 0.25 to 0.75 has a scale of 4, so
    // the whole texture reaches from 0 - 4 * 0.25 = -1 to 2 + 4 * 0.25 = 3.
    const Vector2 scale = Vector2(bounds.Size()) / uv.Size();
    return Rect::Between(Vector2(bounds.Min()) - scale * uv.Min(),
                         Vector2(bounds.Max()) + scale * (Vector2{1, 1} - uv.Max()));
}

std::array<Vector3, 8> IterateTransformedBoundingBoxCorners(Bounds bounds, const Matrix& matrix) {
    const Vector3 min = bounds.Min(), max = bounds.Max();
    std::array<Vector3, 8> corners;
    // The bits of i choose the side: 4 for x, 2 for y, 1 for z. So i = 5 is max x, min y, max z.
    for (std::size_t i = 0; i < corners.size(); ++i)
        corners[i] = matrix.Point({i & 4 ? max.x : min.x, i & 2 ? max.y : min.y, i & 1 ? max.z : min.z});
    return corners;
}

std::array<Vector3, 4> IterateTransformedBoundingBoxCorners(Rect rect, const Matrix& matrix) {
    return {matrix.Point(rect.Min()), matrix.Point({rect.x, rect.YMax()}), matrix.Point({rect.XMax(), rect.y}),
            matrix.Point(rect.Max())};
}

static Matrix Place(const Component& component, const Matrix& matrix) {
    // The right-hand factor acts first: from the component's space to the world, then on by the
    // caller's matrix.
    return matrix * component.GetTransform().ToWorld();
}

std::array<Vector3, 8> IterateTransformedBoundingBoxCorners(const SkinnedMeshRenderer& skin, const Matrix& matrix) {
    return IterateTransformedBoundingBoxCorners(skin.localBounds, Place(skin, matrix));
}

std::array<Vector3, 8> IterateTransformedBoundingBoxCorners(const MeshFilter& meshFilter, const Matrix& matrix) {
    return IterateTransformedBoundingBoxCorners(meshFilter.sharedMesh->GetBounds(), Place(meshFilter, matrix));
}

std::array<Vector3, 8> IterateTransformedBoundingBoxCorners(const SpriteRenderer& spriteRenderer,
                                                            const Matrix& matrix) {
    const Rect rect = spriteRenderer.sprite->GetRect();
    // The box is flat, so its eight corners fall on four points, each coming twice in a row.
    return IterateTransformedBoundingBoxCorners(Bounds::Between(rect.Min(), rect.Max()), Place(spriteRenderer, matrix));
}

std::array<Vector3, 4> IterateTransformedBoundingBoxCorners(const ElementRect& rectangleTransform,
                                                            const Matrix& matrix) {
    return IterateTransformedBoundingBoxCorners(rectangleTransform.GetRect(), Place(rectangleTransform, matrix));
}

Sequence<Vector3> IterateTransformedVertices(const MeshFilter& meshFilter, const Matrix& matrix) {
    return Sequence<Vector3>([filter = Ref(&meshFilter), matrix]() -> Walk<Vector3> {
        if (!filter->sharedMesh) co_return;
        // Worked out once at the first step of the walk, so moving the object later doesn't split
        // the vertices between two places.
        const Matrix place = Place(*filter, matrix);
        const std::vector<Vector3> vertices = filter->sharedMesh->vertices; // the mesh may change during the walk
        for (Vector3 vertex : vertices) co_yield place.Point(vertex);
    });
}

Sequence<Vector3> IterateTransformedVertices(const SpriteRenderer& spriteRenderer, const Matrix& matrix) {
    return Sequence<Vector3>([renderer = Ref(&spriteRenderer), matrix]() -> Walk<Vector3> {
        if (!renderer->sprite) co_return;
        for (Vector3 vertex :
             IterateTransformedBoundingBoxCorners(renderer->sprite->GetRect(), Place(*renderer, matrix)))
            co_yield vertex;
    });
}

} // namespace Orvel::ToolKit::MeshUtils
