/*
 * Measures renderers and places transforms. Failing work is caught by Try, which turns the
 * exception into a log line and an empty result. The measuring functions build on each other, from
 * one renderer's box to that of a filtered tree. SetSize and SetScale meet in Scale, which turns
 * world scales into local ones.
 */
#include "cross_promo/views/CrossUtils.h"

#include "corvane/core/Clock.h"
#include "corvane/core/Log.h"
#include "corvane/system/Device.h"
#include "corvane/system/Format.h"
#include "cross_promo/service/CrossConstants.h"
#include "foundation/device/SystemUtilitiesProxy.h"
#include "foundation/scene/TransformExtensions.h"

namespace Orvel::ToolKit::CrossPromotion::CrossUtils {

using namespace Corvane;

void LogFailure(const char* operation) {
    if (!ThisDevice().isDevelopmentBuild) return;
    Log(Corvane::LogLevel::Error,
        Format("{0}() failed! {1} At {2}", operation, Describe(std::current_exception()), float(Time().game)));
}

// The result type needs a default value, such as a zero Bounds; void works too. What the work did
// before it threw stays done.
template<class Work> static auto Try(const char* operation, Work work) try { return work(); } catch (...) {
    LogFailure(operation);
    return decltype(work())();
}

bool isTablet() { return SystemUtilitiesProxy::IsTablet(); }

Bounds GetRendBounds(Ref<Renderer> rend) {
    return Try("GetRendBounds", [&] { return rend->WorldBounds(); });
}
Bounds GetRendBounds(Ref<SceneObject> obj) {
    return Try("GetObjRend", [&] { return GetRendBounds(Ref(obj->Get<Renderer>())); });
}
Vector3 GetRendSize(Ref<SceneObject> obj, bool takeScaleAway) {
    return Try("GetRendSize", [&] {
        const Vector3 scale = takeScaleAway ? obj->GetTransform().LocalScale() : Vector3::One;
        // A world width of 4 at a local scale of 2 gives 2. The parents' scale stays in the
        // result.
        return GetRendBounds(obj).Size() / scale;
    });
}

Bounds GetBoundsOfObjectGroup(const std::vector<Renderer*>& renderers) {
    return Try("GetBoundsOfObjectGroup", [&] {
        // Starts empty, because a default box would pull its own place into the group.
        std::optional<Bounds> group;
        for (Ref<Renderer> renderer : renderers) {
            const Bounds bounds = renderer->WorldBounds();
            // A flat depth is fine, but a box without width or height would still stretch the
            // group to where it stands.
            if (bounds.extents.x == 0 || bounds.extents.y == 0) continue;
            if (group)
                group->Encapsulate(bounds);
            else
                group = bounds;
        }
        return group.value_or(Bounds());
    });
}
Bounds GetBoundsOfObjectGroup(Ref<SceneObject> obj) {
    return Try("GetBoundsOfObjectGroup", [&] { return GetBoundsOfObjectGroup(obj->GetAllInChildren<Renderer>()); });
}
Bounds GetBoundsOfFilteredObjectGroup(Ref<SceneObject> obj) {
    return Try("GetBoundsOfFilteredObjectGroup", [&] {
        std::vector<Renderer*> renderers;
        GetAllAcceptableRenderers(&*obj, renderers);
        return GetBoundsOfObjectGroup(renderers);
    });
}

void GetAllAcceptableRenderers(Ref<SceneObject> parent, std::vector<Renderer*>& list) {
    Try("GetAllAcceptableRenderers", [&] {
        for (Transform* place : parent->GetTransform().Children()) {
            SceneObject& child = place->Owner();
            if (child.name.ends_with(CrossConstants::ExcludedObjectGroupSuffix)) continue;
            Renderer* own = child.Get<Renderer>();
            if (own && !child.name.ends_with(CrossConstants::ExcludedObjectsSuffix)) list.push_back(own);
            // Each level has its own Try, so a branch that fails is logged and its siblings are
            // still gathered.
            GetAllAcceptableRenderers(&child, list);
        }
    });
}
std::vector<Renderer*> GetAllAcceptableRenderers(Ref<SceneObject> parent) {
    std::vector<Renderer*> list;
    // Checked here because this line stands outside Try; a null parent is left to the call below,
    // which has one.
    if (Renderer* own = parent ? parent->Get<Renderer>() : nullptr) list.push_back(own);
    GetAllAcceptableRenderers(parent, list);
    return list;
}

static void Scale(Transform& place, Vector3 scale, bool isLocal) {
    // With a local scale of 2 under a parent of 3 the world scale is 6; a target of 12 becomes 12
    // / 6 * 2 = 4.
    if (!isLocal) scale = scale / place.LossyScale() * place.LocalScale();
    // Also turns a positive infinite depth into 1, so content with no depth of its own can pass
    // the check below.
    scale.z = std::min(scale.z, 1.0f);
    // One NaN or infinity spoils the sum. The throw comes before the change, so the transform
    // keeps its scale.
    if (!std::isfinite(scale.x + scale.y + scale.z)) throw InvalidOperation(place.Title() + " has no size to scale");
    place.SetLocalScale(scale);
}

void SetSize(Ref<Transform> objTr, Vector3 baseSize, Vector3 targetSize) {
    const Vector3 ratio = targetSize / baseSize;
    // A base of 2 by 1 and a target of 4 by 4 give the ratios 2 and 4; the smaller one makes it 4
    // by 2.
    const float fitting = std::min(ratio.x, ratio.y);
    Try("SetSize", [&] { Scale(*objTr, {fitting, fitting, ratio.z}, false); });
}
void SetScale(Ref<Transform> objTr, Vector3 targetScale, bool scaleIsLocal) {
    Try("SetScale", [&] { Scale(*objTr, targetScale, scaleIsLocal); });
}
void SetPosition(Ref<Transform> objTr, Vector3 targetPosition, bool positionIsLocal) {
    Try("SetPosition",
        [&] { positionIsLocal ? objTr->SetLocalPosition(targetPosition) : objTr->SetPosition(targetPosition); });
}
void SetParent(Ref<Transform> objTr, Ref<Transform> parentTr, Vector3 localPosition, Vector3 localScale) {
    Try("SetParent", [&] { ResetToParent(*objTr, parentTr.Get(), localPosition, localScale); });
}
void SetParent(Ref<Transform> objTr, Ref<Transform> parentTr, bool resetToParent) {
    Try("SetParent", [&] { resetToParent ? ResetToParent(*objTr, parentTr.Get()) : objTr->SetParent(parentTr.Get()); });
}

} // namespace Orvel::ToolKit::CrossPromotion::CrossUtils
