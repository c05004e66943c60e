#pragma once
#include "corvane/graphics/Material.h"
#include "corvane/scene/SceneObject.h"

#include <optional>

// What data may say about a renderer for painters that know light, shadow and depth. Ours don't: hints are kept and
// copied, but change no picture, and their modes are plain numbers. A renderer has none unless it is given some.

namespace Corvane {

class Mesh;

/// For any renderer.
struct RenderHints {
    FIELDS(RenderHints, dynamicOcclusion, receiveShadows, forcedOff, lightmapIndex, realtimeLightmapIndex,
           lightmapScaleOffset, realtimeLightmapScaleOffset, probeVolume, probeAnchor, lightProbeUsage,
           reflectionProbeUsage, motionVectorMode, shadowCastingMode, rayTracingMode, priority, renderingLayerMask,
           sortingLayerId, sortingLayerName, furtherMaterials)
    bool dynamicOcclusion = true, receiveShadows = true, forcedOff = false;
    int lightmapIndex = -1, realtimeLightmapIndex = -1;
    Vector4 lightmapScaleOffset{1, 1, 0, 0}, realtimeLightmapScaleOffset{1, 1, 0, 0};
    Ref<SceneObject> probeVolume;
    Ref<Transform> probeAnchor;
    int lightProbeUsage = 0, reflectionProbeUsage = 0, motionVectorMode = 0, shadowCastingMode = 0, rayTracingMode = 0;
    int priority = 0;
    std::uint32_t renderingLayerMask = 1;
    int sortingLayerId = 0;
    std::string sortingLayerName;
    std::vector<Ref<Material>> furtherMaterials; // after the renderer's shared one
};

struct MeshHints {
    FIELDS(MeshHints, additionalVertexStreams, illuminationVertexStream)
    Ref<Mesh> additionalVertexStreams, illuminationVertexStream;
};

struct SkinHints {
    FIELDS(SkinHints, recalculatePerRender, motionVectors, updateWhenOffscreen)
    bool recalculatePerRender = false, motionVectors = false, updateWhenOffscreen = false;
};

struct SpriteHints {
    FIELDS(SpriteHints, adaptiveThreshold, maskInteraction, sortPoint, tileMode)
    float adaptiveThreshold = 0.5f;
    int maskInteraction = 0, sortPoint = 0, tileMode = 0;
};

struct ParticleHints {
    FIELDS(ParticleHints, alignment, maskInteraction, renderMode, sortMode, allowRoll, instancing, freeformStretching,
           rotateWithStretch, cameraVelocityScale, velocityScale, lengthScale, minSize, maxSize, normalDirection,
           shadowBias, sortingFudge, flip, pivot, mesh, trailMaterial)
    int alignment = 0, maskInteraction = 0, renderMode = 0, sortMode = 0;
    bool allowRoll = true, instancing = false, freeformStretching = false, rotateWithStretch = true;
    float cameraVelocityScale = 0, velocityScale = 0, lengthScale = 1, minSize = 0, maxSize = 1;
    float normalDirection = 1, shadowBias = 0, sortingFudge = 0;
    Vector3 flip, pivot;
    Ref<Mesh> mesh;
    Ref<Material> trailMaterial;
};

} // namespace Corvane
