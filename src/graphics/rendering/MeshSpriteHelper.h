#pragma once
#include "corvane/graphics/Mesh.h"
#include "corvane/scene/SceneObject.h"

/// Meshes of one quad. A horizontal one lies in x and z; its normals point to the viewer all the same.
namespace Orvel::ToolKit::Utilities::MeshSpriteHelper {

using Corvane::Bounds, Corvane::Mesh, Corvane::Rect, Corvane::Vector2;

/// A rectangle's corners go clockwise from the lower left into a mesh's lists, beginning at their index: one more turns
/// the picture by a quarter. The matrix doesn't move it; texture coordinates that aren't given stay as they were.
void SetSpriteMesh(Mesh& mesh, std::optional<Corvane::Matrix> matrix, Rect position, int positionIndex,
                   std::optional<Rect> uv0 = {}, int iuv0Index = 0, std::optional<Rect> uv1 = {}, int iuv1Index = 0,
                   std::optional<Rect> uv2 = {}, int iuv2Index = 0);

/// What a box covers of the plane.
Rect SpriteRect(Bounds bounds, bool horizontal);

/// A new one that shows a whole texture. It belongs to the caller.
Mesh& SpriteMesh(Rect rect, bool horizontal);
inline Mesh& SpriteMesh(Bounds bounds, bool horizontal) {
    return SpriteMesh(SpriteRect(bounds, horizontal), horizontal);
}

/// A new object "sprite" that shows such a mesh. The caller disposes of both.
Corvane::SceneObject& Sprite(Rect rect, bool horizontal);
inline Corvane::SceneObject& Sprite(Bounds bounds, bool horizontal) {
    return Sprite(SpriteRect(bounds, horizontal), horizontal);
}

/// The part of a sprite that shows these pixels of a texture of this size.
Rect SpriteSubregion(Rect bounds, Rect region, Vector2 size);
inline Rect SpriteSubregion(Bounds bounds, Rect region, Vector2 size, bool horizontal) {
    return SpriteSubregion(SpriteRect(bounds, horizontal), region, size);
}

} // namespace Orvel::ToolKit::Utilities::MeshSpriteHelper
