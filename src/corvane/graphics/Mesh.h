#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/graphics/Sprite.h"

#include <array>

namespace Corvane {

enum class MeshTopology { Triangles, Quads, Lines, LineStrip, Points };
ENUM_NAMES(MeshTopology, Triangles, Quads, Lines, LineStrip, Points)

/// A part of a mesh: some of its vertices, and what they make.
struct SubMesh {
    FIELDS(SubMesh, topology, indices)
    MeshTopology topology = MeshTopology::Triangles;
    std::vector<int> indices;
};

/// Triangles of any shape.
class Mesh final : public Asset {
    FIELDS(Mesh, vertices, uv, colors, triangles, normals, tangents, uv2, uv3, uv4, subMeshes)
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

    // Renderers take no notice of these.
    std::vector<Vector3> normals;
    std::vector<Vector4> tangents;
    std::vector<Vector2> uv2, uv3, uv4;
    std::vector<SubMesh> subMeshes;

    Bounds GetBounds() const;
    /// Without sub-meshes its triangles count as one.
    int SubMeshCount() const { return std::max(int(subMeshes.size()), 1); }
    /// Its vertices for drawing; they hold until the next call. Throws when one of `indices` names none.
    std::span<const DrawList::Corner> Corners(std::span<const int> indices, Color tint) const;
};

/// The mesh that a MeshRenderer on the same object shows.
class MeshFilter final : public Component {
    FIELDS(MeshFilter, sharedMesh)
public:
    Ref<Mesh> sharedMesh;
};

/// A component that draws a mesh's look by itself.
class IMeshLook {
public:
    virtual ~IMeshLook() = default;
    virtual void DrawMesh(DrawList& list, Color tint) const = 0;
};

class MeshRenderer final : public Renderer {
    FIELDS(MeshRenderer, sprite, meshHints)
public:
    Ref<Sprite> sprite; // what its texture coordinates lie in; none: plain colours
    std::optional<MeshHints> meshHints;
    Ref<IMeshLook> look; // draws in place of the triangles; the mesh still gives the bounds

    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;

private:
    const Mesh* GetMesh() const;
};

enum class SkinQuality { Auto = 0, OneBone = 1, TwoBones = 2, FourBones = 4 };
ENUM_NAMES(SkinQuality, Auto, OneBone, TwoBones, FourBones)

enum class SkinWeights { OneBone = 1, TwoBones = 2, FourBones = 4, Unlimited = 255 };

/// What the project has chosen for all that don't choose for themselves: PerWorld<QualitySettings>().
struct QualitySettings {
    SkinWeights skinWeights = SkinWeights::FourBones;
};

/// Holds a mesh that bones bend. It has its place in the world, but isn't drawn.
class SkinnedMeshRenderer final : public Renderer {
    FIELDS(SkinnedMeshRenderer, sharedMesh, rootBone, bones, quality, skinHints)
public:
    Ref<Mesh> sharedMesh;
    Ref<Transform> rootBone;
    std::vector<Ref<Transform>> bones;
    SkinQuality quality = SkinQuality::Auto;
    Bounds localBounds;
    std::optional<SkinHints> skinHints;

    Bounds WorldBounds() const override { return BoundsOf(localBounds, GetTransform().ToWorld()); }
    void Draw(DrawList&) const override {}
};

} // namespace Corvane
