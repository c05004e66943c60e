#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/graphics/Sprite.h"

#include <array>

namespace Corvane {

/// Triangles of any shape.
class Mesh final : public Asset {
    FIELDS(Mesh, vertices, uv, colors, triangles)
public:
    /// Which bones move a vertex, and how much each of them does.
    struct BoneWeight {
        std::array<int, 4> bones{};
        std::array<float, 4> weights{};
    };

    std::vector<Vector3> vertices;
    std::vector<Vector2> uv;    // one for each vertex, or none; from the lower left, 0, 0, to the upper right, 1, 1
    std::vector<Color> colors;  // one for each vertex, or none
    std::vector<int> triangles; // three vertices each
    std::vector<BoneWeight> boneWeights;
    std::vector<Matrix> bindPoses; // from the mesh into the space of each bone

    Bounds GetBounds() const;
};

/// The mesh that a MeshRenderer on the same object shows.
class MeshFilter final : public Component {
    FIELDS(MeshFilter, sharedMesh)
public:
    Ref<Mesh> sharedMesh;
};

class MeshRenderer final : public Renderer {
    FIELDS(MeshRenderer, sprite)
public:
    Ref<Sprite> sprite; // what its texture coordinates lie in; none: plain colours

    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;

private:
    const Mesh* GetMesh() const;
};

enum class SkinQuality { Auto = 0, OneBone = 1, TwoBones = 2, FourBones = 4 };
ENUM_NAMES(SkinQuality, Auto, OneBone, TwoBones, FourBones)

/// Holds a mesh that bones bend. It has its place in the world, but isn't drawn.
class SkinnedMeshRenderer final : public Renderer {
    FIELDS(SkinnedMeshRenderer, sharedMesh, rootBone, bones, quality)
public:
    Ref<Mesh> sharedMesh;
    Ref<Transform> rootBone;
    std::vector<Ref<Transform>> bones;
    SkinQuality quality = SkinQuality::Auto;
    Bounds localBounds;

    Bounds WorldBounds() const override { return BoundsOf(localBounds, GetTransform().ToWorld()); }
    void Draw(DrawList&) const override {}
};

} // namespace Corvane
