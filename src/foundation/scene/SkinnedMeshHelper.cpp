/*
 * Computes where the vertices of a skinned mesh are in its current pose. IterateSkinnedVertices
 * builds one matrix per bone, lets Bend blend them for each vertex and hands the result to a
 * callback; GetSkinnedVertices collects these in a list.
 */
#include "foundation/scene/SkinnedMeshHelper.h"

#include "corvane/core/PerWorld.h"

using namespace Corvane;

namespace Orvel::ToolKit::SkinnedMeshHelper {

namespace {

/// Keeps the memory of the bones' matrices from one call to the next.
struct Buffer {
    Buffer() { boneMatrices.reserve(64); }
    std::vector<Matrix> boneMatrices;
};

/// Nothing when no bone has a hold on it.
std::optional<Vector3> Bend(Vector3 vertex, const Mesh::BoneWeight& influence, std::span<const Matrix> bones,
                            int maxBones) {
    Vector3 sum;
    float weights = 0;
    for (std::size_t slot = 0; slot < influence.weights.size() && int(slot) < maxBones; ++slot) {
        const float weight = influence.weights[slot];
        // Also skips NaN, and leaves the bone number of an unused slot unchecked.
        if (!(weight > 0)) continue;
        const int bone = influence.bones[slot];
        // A negative number turns into a huge one in the cast, so one test covers both ends.
        if (std::size_t(bone) >= bones.size())
            throw OutOfRange("a vertex needs the missing bone " + std::to_string(bone));
        sum += bones[std::size_t(bone)].Point(vertex) * weight;
        weights += weight;
    }
    // Dividing makes up for slots cut off by the limit: weights 0.5, 0.3 and 0.2 with two bones
    // count as 0.625 and 0.375.
    return weights > 0 ? std::optional(sum / weights) : std::nullopt;
}

} // namespace

// Zero stands for no fixed number and sends the callers on to their next choice.
static int Counted(int bones) { return bones == 1 || bones == 2 || bones == 4 ? bones : 0; }

int GetMaxBoneCount(SkinWeights skinWeights) { return Counted(int(skinWeights)); }
int GetMaxBoneCount(SkinQuality skinQuality) {
    const int own = Counted(int(skinQuality));
    return own ? own : GetMaxBoneCount(PerWorld<QualitySettings>().skinWeights);
}
int GetMaxBoneCount(Ref<const SkinnedMeshRenderer> skin) {
    return GetMaxBoneCount(skin ? skin->quality : SkinQuality::Auto);
}

void IterateSkinnedVertices(const SkinnedMeshRenderer& skin, const Matrix& matrix, int maxBones,
                            const std::function<void(Vector3)>& visit) {
    const Mesh* mesh = skin.sharedMesh.Get();
    if (!mesh || mesh->vertices.empty() || mesh->bindPoses.empty() || mesh->boneWeights.empty() || skin.bones.empty())
        return;
    // Checked up front because the loops below index both lists without a test.
    if (mesh->boneWeights.size() < mesh->vertices.size() || mesh->bindPoses.size() < skin.bones.size())
        throw OutOfRange(skin.Title() + " has too few bone weights or bind poses");
    if (maxBones < 0) {
        const int limit = GetMaxBoneCount(&skin);
        maxBones = limit ? limit : 4;
    }

    std::vector<Matrix> bones = std::move(PerWorld<Buffer>().boneMatrices); // borrowed: `visit` may come here, too
    // Drops the last call's matrices but keeps their memory.
    bones.clear();
    for (std::size_t i = 0; i < skin.bones.size(); ++i) {
        // An empty bone slot follows the renderer's own transform, which keeps the numbering of
        // the others intact.
        const Transform& bone = skin.bones[i] ? *skin.bones[i] : skin.GetTransform();
        // Read from the right: from the mesh to the bone's space, to the world, then to the
        // caller's space.
        bones.push_back(matrix * bone.ToWorld() * mesh->bindPoses[i]);
    }
    for (std::size_t i = 0; i < mesh->vertices.size(); ++i) {
        const Vector3 vertex = mesh->vertices[i];
        visit(Bend(vertex, mesh->boneWeights[i], bones, maxBones).value_or(matrix.Point(vertex)));
    }
    // A throw before this line loses only the kept memory; the next call allocates again.
    PerWorld<Buffer>().boneMatrices = std::move(bones);
}

std::optional<std::vector<Vector3>> GetSkinnedVertices(Ref<const SkinnedMeshRenderer> skin, const Matrix& matrix,
                                                       int maxBones) {
    if (!skin || !skin->sharedMesh) return std::nullopt;
    std::vector<Vector3> vertices(skin->sharedMesh->vertices.size());
    // The callback comes at most once per vertex and in their order, so the iterator stays within
    // the list.
    IterateSkinnedVertices(*skin, matrix, maxBones, [next = vertices.begin()](Vector3 at) mutable { *next++ = at; });
    return vertices;
}

std::optional<std::vector<Vector3>> GetSkinnedVertices(Ref<const SkinnedMeshRenderer> skin, Space space, int maxBones) {
    return GetSkinnedVertices(skin, space == Space::Self ? Inverse(skin->GetTransform().ToWorld()) : Matrix(),
                              maxBones);
}

} // namespace Orvel::ToolKit::SkinnedMeshHelper
