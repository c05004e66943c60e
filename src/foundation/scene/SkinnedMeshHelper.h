#pragma once
#include "corvane/graphics/Mesh.h"

#include <functional>

namespace Orvel::ToolKit {

enum class Space { World = 0, Self = 1 };

namespace SkinnedMeshHelper {

using Corvane::Matrix;
using Corvane::Ref;
using Corvane::SkinnedMeshRenderer;
using Corvane::Vector3;

/// How many bones may move one vertex: 1, 2 or 4, and 0 for no limit. Without a choice of its own, the project's
/// counts.
int GetMaxBoneCount(Corvane::SkinWeights skinWeights);
int GetMaxBoneCount(Corvane::SkinQuality skinQuality);
int GetMaxBoneCount(Ref<const SkinnedMeshRenderer> skin = nullptr);

/// Calls `visit` with each vertex where the bones have it now, taken from the world by `matrix`; with none when mesh,
/// bones, weights or bind poses are missing. Only the first `maxBones` weights of a vertex count; -1 leaves that to the
/// renderer. A vertex without any weight is moved by `matrix` alone, and the renderer stands in for a bone that is
/// gone. Throws OutOfRange when bones, weights and bind poses don't fit together.
void IterateSkinnedVertices(const SkinnedMeshRenderer& skin, const Matrix& matrix, int maxBones,
                            const std::function<void(Vector3)>& visit);

/// The same as a list, which has zeros where that would give none. Nothing without a renderer or mesh.
std::optional<std::vector<Vector3>> GetSkinnedVertices(Ref<const SkinnedMeshRenderer> skin, const Matrix& matrix,
                                                       int maxBones = -1);
std::optional<std::vector<Vector3>> GetSkinnedVertices(Ref<const SkinnedMeshRenderer> skin, Space space,
                                                       int maxBones = -1);

} // namespace SkinnedMeshHelper

using SkinnedMeshHelper::GetSkinnedVertices;

} // namespace Orvel::ToolKit
