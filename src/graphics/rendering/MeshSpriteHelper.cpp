/*
 * Builds quads of four vertices and two triangles, and scene objects that show them. Positions and
 * texture coordinates go through the same corner list, so that entries of one index belong
 * together. SpriteSubregion stands apart: it only calculates a rectangle.
 */
#include "graphics/rendering/MeshSpriteHelper.h"

#include "corvane/scene/World.h"

using namespace Corvane;

namespace Orvel::ToolKit::Utilities::MeshSpriteHelper {

static std::vector<Vector2> Corners(Rect rect, int firstIndex) {
    std::vector<Vector2> corners{rect.Min(), {rect.x, rect.YMax()}, rect.Max(), {rect.XMax(), rect.y}};
    // Puts the lower left at place `firstIndex`: with 1 the list begins at the lower right, and
    // the lower left comes second. The mask takes any whole number, so 5 counts as 1 and -1 as 3.
    std::ranges::rotate(corners, corners.end() - (firstIndex & 3));
    return corners;
}

void SetSpriteMesh(Mesh& mesh, std::optional<Matrix> matrix, Rect position, int positionIndex, std::optional<Rect> uv0,
                   int iuv0Index, std::optional<Rect> uv1, int iuv1Index, std::optional<Rect> uv2, int iuv2Index) {
    auto placed = [&](Vector3 v) { return matrix ? matrix->Vector(v) : v; };
    mesh.vertices.clear();
    for (Vector2 corner : Corners(position, positionIndex)) mesh.vertices.push_back(placed(corner));
    mesh.normals.assign(4, placed({0, 0, -1}));
    if (uv0) mesh.uv = Corners(*uv0, iuv0Index);
    if (uv1) mesh.uv2 = Corners(*uv1, iuv1Index);
    if (uv2) mesh.uv3 = Corners(*uv2, iuv2Index);
    // Turning the corner list keeps its direction, so this order fits every `positionIndex`.
    mesh.triangles = {0, 1, 2, 0, 2, 3};
    mesh.subMeshes.clear();
}

Rect SpriteRect(Bounds bounds, bool horizontal) {
    const Vector3 min = bounds.Min(), size = bounds.Size();
    return {min.x, horizontal ? min.z : min.y, size.x, horizontal ? size.z : size.y};
}

Mesh& SpriteMesh(Rect rect, bool horizontal) {
    Matrix place;
    if (horizontal) place.y = {0, 0, 1};
    Mesh& mesh = *Build<Mesh>();
    SetSpriteMesh(mesh, place, rect, 0, Rect{0, 0, 1, 1});
    return mesh;
}

SceneObject& Sprite(Rect rect, bool horizontal) {
    SceneObject& object = world->Create("sprite");
    object.Add<MeshRenderer>();
    object.Add<MeshFilter>().sharedMesh = &SpriteMesh(rect, horizontal);
    return object;
}

Rect SpriteSubregion(Rect bounds, Rect region, Vector2 size) {
    // Pixels become shares of the sprite: if it is 2 wide, pixels 64 to 128 of 128 begin 1 from
    // its left and cover 1. Neither part of `size` may be 0.
    const Vector2 corner = bounds.Min() + bounds.Size() * (region.Min() / size);
    const Vector2 covered = bounds.Size() * (region.Size() / size);
    return {corner.x, corner.y, covered.x, covered.y};
}

} // namespace Orvel::ToolKit::Utilities::MeshSpriteHelper
