#include "corvane/graphics/Mesh.h"

#include "corvane/scene/SceneObject.h"

namespace Corvane {

Bounds Mesh::GetBounds() const { return Bounds::Around(vertices); }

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
    std::size_t count = mesh->vertices.size();
    for (int index : mesh->triangles)
        if (std::size_t(index) >= count)
            throw Error("the mesh \"" + mesh->name + "\" has no vertex " + std::to_string(index));

    static std::vector<DrawList::Corner> corners; // keeps its memory
    corners.clear();
    Color tint = FinalColor();
    for (std::size_t i = 0; i < count; ++i) {
        Vector2 uv = i < mesh->uv.size() ? mesh->uv[i] : Vector2();
        Color own = i < mesh->colors.size() ? mesh->colors[i] : Color::White;
        corners.push_back({mesh->vertices[i], uv, tint * own});
    }
    if (const Sprite* texture = sprite.Get())
        list.Add(*texture, GetTransform().ToWorld(), corners, mesh->triangles);
    else
        list.Add(nullptr, GetTransform().ToWorld(), corners, mesh->triangles);
}

} // namespace Corvane
