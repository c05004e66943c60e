#pragma once
#include "corvane/graphics/Mesh.h"

/// The four pairs by their index. Any other index has bone -1 and weight 0, and can't be set. All give copies.
namespace Orvel::ToolKit::Extensions::BoneWeightExtensions {

using BoneWeight = Corvane::Mesh::BoneWeight;

struct Pair {
    int boneIndex = -1;
    float weight = 0;
};

constexpr Pair Get(BoneWeight b, int index) {
    const auto i = std::size_t(index);
    return i < b.bones.size() ? Pair{b.bones[i], b.weights[i]} : Pair();
}
constexpr int GetIndex(BoneWeight b, int index) { return Get(b, index).boneIndex; }
constexpr float GetWeight(BoneWeight b, int index) { return Get(b, index).weight; }

constexpr BoneWeight Set(BoneWeight b, int index, int boneIndex, float weight) {
    const auto i = std::size_t(index);
    if (i >= b.bones.size()) return b;
    b.bones[i] = boneIndex;
    b.weights[i] = weight;
    return b;
}
constexpr BoneWeight SetIndex(BoneWeight b, int index, int value) { return Set(b, index, value, GetWeight(b, index)); }
constexpr BoneWeight SetWeight(BoneWeight b, int index, float value) {
    return Set(b, index, GetIndex(b, index), value);
}

constexpr float SumWeight(BoneWeight b) { return b.weights[0] + b.weights[1] + b.weights[2] + b.weights[3]; }
/// With a sum of 1, unless it is 0.
constexpr BoneWeight Normalized(BoneWeight b) {
    const float sum = SumWeight(b);
    if (sum == 0) return b;
    for (float& weight : b.weights) weight /= sum;
    return b;
}

} // namespace Orvel::ToolKit::Extensions::BoneWeightExtensions
