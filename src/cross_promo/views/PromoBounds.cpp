/*
 * Keeps a rectangle and a depth range for a camera's view, an object or an icon, and measures how
 * much of one lies over another. Refresh recomputes them only when the camera's or object's values
 * have changed, so it has to run before areas are compared. A comparison first rules out pairs by
 * depth, then takes the common area from SharedArea. No value means that they don't meet, or that
 * the bounds asked are stopped.
 */
#include "cross_promo/views/PromoBounds.h"

#include "corvane/math/Intersection.h"
#include "cross_promo/views/CrossUtils.h"
#include "cross_promo/views/DrawPromoBounds.h"
#include "graphics/extensions/BoundsExtensions.h"
#include "graphics/extensions/VectorExtensions.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

void PromoBounds::DrawBoundingBox(Color color) const {
    Camera* camera = renderCamera ? renderCamera.Get() : Camera::Main();
    if (IsStopped() || !camera) return;

    const Vector2 around[] = {{rect.x, zMin}, {rect.XMax(), zMin}, {rect.XMax(), zMax}, {rect.x, zMax}};
    auto corner = [&](int i, float y) { return Vector3(around[i % 4].x, y, around[i % 4].y); };
    auto& lines = EnsureComponent<DrawPromoBounds>(*camera);
    // Each round adds a lower edge, an upper edge and an upright, which makes the twelve edges of
    // the box. The corner after the last wraps round to the first.
    for (int i = 0; i < 4; ++i) {
        const Vector3 low = corner(i, rect.y), high = corner(i, rect.YMax());
        lines.SetParameters(std::array{low, corner(i + 1, rect.y), high, corner(i + 1, rect.YMax()), low, high}, color);
    }
}

std::optional<float> PromoBounds::SharedArea(const PromoBounds& other) const {
    if (!rect.Overlaps(other.rect)) return {};
    const Rect shared = Intersection(rect, other.rect);
    return std::max(shared.width, 0.0f) * std::max(shared.height, 0.0f);
}

PromoCameraBounds::PromoCameraBounds(Ref<Camera> camera) : camera(camera) {
    SetRenderCamera(camera);
    Refresh(true);
}

bool PromoCameraBounds::Refresh(bool forceRefresh) {
    if (IsStopped()) return false;
    const View view{camera->GetTransform().Position(), camera->orthographicSize, camera->Aspect(), camera->nearClip,
                    camera->farClip};
    if (std::exchange(last, view) == view && !forceRefresh) return false;

    constexpr float TooNear = 1.5f;
    // The orthographic size is half the height: size 5 and aspect 2 reach 10 to each side and 5 up
    // and down.
    const Vector2 middle = view.position, reach{view.size * view.aspect, view.size};
    rect = Rect::Between(middle - reach + Vector2{margins.left, margins.bottom},
                         middle + reach - Vector2{margins.right, margins.top});
    // For a camera at z -10 with near plane 0.5 and no margin, the range starts at -8.
    zMin = view.position.z + margins.zMin + view.nearClip + TooNear;
    zMax = view.position.z - margins.zMax + view.farClip;
    return true;
}

void PromoCameraBounds::SetMargins(Margins newMargins) {
    margins = newMargins;
    // Margins are not part of the compared view, so without force new ones would wait until the
    // camera changes.
    Refresh(true);
}

std::optional<float> PromoCameraBounds::Contains(const PromoBounds& icon) const {
    // The icon's whole depth has to lie inside the range, while its rectangle may stick out.
    if (IsStopped() || zMax <= icon.zMax || zMin >= icon.zMin) return {};
    return SharedArea(icon);
}

PromoObjectBounds::PromoObjectBounds(Bounds bounds) : isStatic(true) { SetBox(bounds); }

PromoObjectBounds::PromoObjectBounds(Bounds bounds, Ref<SceneObject> gObj) : followed(gObj) {
    if (!gObj) return;
    // Kept relative to the object, together with its scale at this moment, so that Refresh can
    // follow both movement and growth.
    base = {bounds.center - gObj->GetTransform().Position(), bounds.extents};
    baseScale = gObj->GetTransform().LossyScale();
    PromoObjectBounds::Refresh();
}

PromoObjectBounds::PromoObjectBounds(Ref<SceneObject> gObj, bool isStatic, bool includeChildren) {
    if (!gObj) return;
    const Bounds bounds = includeChildren ? CrossUtils::GetBoundsOfObjectGroup(gObj) : CrossUtils::GetRendBounds(gObj);
    *this = isStatic ? PromoObjectBounds(bounds) : PromoObjectBounds(bounds, gObj);
}

PromoObjectBounds::PromoObjectBounds(const PromoObjectBounds& promoBounds, Ref<SceneObject> gObj)
    : PromoObjectBounds(promoBounds) {
    followed = gObj;
    // The box is still that of the first object; forgetting the last place makes the next Refresh
    // work it out for the new one, even at the same place.
    last.reset();
}

// Fixed bounds never stop. Those that follow an object stop while it is inactive, gone or was null
// from the start.
bool PromoObjectBounds::IsStopped() const { return !isStatic && !(followed && followed->IsActive()); }

bool PromoObjectBounds::Refresh(bool forceRefresh) {
    if (isStatic || IsStopped()) return false;
    const Place place{followed->GetTransform().Position(), followed->GetTransform().LossyScale()};
    if (std::exchange(last, place) == place && !forceRefresh) return false;

    auto ratio = [](float now, float then) { return then == 0 ? 1 : now / then; }; // flat things have no depth scale
    const Vector3 grown{ratio(place.scale.x, baseScale.x), ratio(place.scale.y, baseScale.y),
                        ratio(place.scale.z, baseScale.z)};
    const Vector3 reach = base.extents * grown; // negative where it is mirrored
    // With a base centre 1 to the right, a reach of 2 and a scale gone from 1 to 2, the centre
    // lies 2 to the right and the reach is 4.
    SetBox({place.position + base.center * grown, Extensions::Vector3Extensions::Absolute(reach)});
    return true;
}

void PromoObjectBounds::SetBox(Bounds bounds) {
    rect = Extensions::BoundsExtensions::ToRect(bounds);
    zMin = bounds.Min().z;
    zMax = bounds.Max().z;
}

std::optional<float> PromoObjectBounds::Overlaps(const PromoBounds& icon) const {
    // Only what lies wholly behind the icon is left out; anything in front of it counts, however
    // near to the camera.
    if (IsStopped() || zMin > icon.zMax) return {};
    return SharedArea(icon);
}

PromoIconBounds::PromoIconBounds(Bounds bounds, Ref<SceneObject> gObj, float toVisibleAreaProportion,
                                 float toHiddenAreaProportion)
    : PromoObjectBounds(bounds, gObj),
      shareToAppear(toVisibleAreaProportion),
      shareToStay(1 - toHiddenAreaProportion) {}

PromoIconBounds::PromoIconBounds(const PromoIconBounds& promoBounds, Ref<SceneObject> gObj)
    : PromoObjectBounds(promoBounds, gObj),
      shareToAppear(promoBounds.shareToAppear),
      shareToStay(promoBounds.shareToStay) {}

PromoRectVisibilityAreas PromoIconBounds::GetAreaForNewState(bool toVisible) const {
    const float whole = rect.width * rect.height;
    // For an icon of area 4 and a share to appear of 0.75, 3 are needed and 1 is left over. A
    // hidden proportion of 0.75 gives a share to stay of 0.25, so 1 is needed and 3 are left.
    const float needed = whole * (toVisible ? shareToAppear : shareToStay);
    return {needed, whole - needed};
}

} // namespace Orvel::ToolKit::CrossPromotion
