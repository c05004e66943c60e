/*
 * Turns a mesh's vertices into tinted corners and hands them to a DrawList together with the
 * object's world matrix. The mesh comes from the MeshFilter on the same object, so a renderer
 * without one draws nothing, whatever else it has.
 */
#include "corvane/graphics/Mesh.h"

#include "corvane/scene/SceneObject.h"

namespace Corvane {

Bounds Mesh::GetBounds() const { return Bounds::Around(vertices); }

std::span<const DrawList::Corner> Mesh::Corners(std::span<const int> indices, Color tint) const {
    // A negative index becomes a huge std::size_t, so the one comparison rejects it as well.
    for (int index : indices)
        if (std::size_t(index) >= vertices.size())
            throw Error("the mesh \"" + name + "\" has no vertex " + std::to_string(index));

    // All meshes share this buffer: a call for another mesh overwrites the corners, too.
    static std::vector<DrawList::Corner> corners; // keeps its memory
    corners.clear();
    for (std::size_t i = 0; i < vertices.size(); ++i) {
        // Vertices beyond the end of `colors` keep the plain tint.
        Color own = i < colors.size() ? colors[i] : Color::White;
        corners.push_back({vertices[i], i < uv.size() ? uv[i] : Vector2(), tint * own});
    }
    return corners;
}

const Mesh* MeshRenderer::GetMesh() const {
    const MeshFilter* filter = Owner().Get<MeshFilter>();
    return filter ? filter->sharedMesh.Get() : nullptr;
}

Bounds MeshRenderer::WorldBounds() const {
    const Mesh* mesh = GetMesh();
    Bounds local = mesh ? mesh->GetBounds() : Bounds();
    return BoundsOf(local, GetTransform().ToWorld());
}

void MeshRenderer::Draw(DrawList& list) const {
    const Mesh* mesh = GetMesh();
    if (!mesh) return;
    if (look) return look->DrawMesh(list, FinalColor());
    const auto corners = mesh->Corners(mesh->triangles, FinalColor());
    if (const Sprite* texture = sprite.Get())
        list.Add(*texture, GetTransform().ToWorld(), corners, mesh->triangles);
    else if (sprite.IsAbsent()) // one that was unloaded draws nothing
        list.Add(nullptr, GetTransform().ToWorld(), corners, mesh->triangles);
}

} // namespace Corvane
