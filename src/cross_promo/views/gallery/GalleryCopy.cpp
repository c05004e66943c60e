/*
 * Turns an original into a flat copy that can be fitted into any rectangle. Make comes first and
 * records the bounds by which Display later scales and centres the container; Enable then switches
 * the copy on at zero scale. Display and CullAnimations are meant to be called repeatedly
 * afterwards, and the first call of the latter starts the clock for the intro.
 */
#include "cross_promo/views/gallery/GalleryCopy.h"

#include "corvane/animation/Animation.h"
#include "corvane/animation/Animator.h"
#include "corvane/scene/World.h"
#include "cross_promo/views/PromoAnimationBehaviour.h"
#include "foundation/scene/TransformExtensions.h"
#include "services/logging/LogFactory.h"

#include <cmath>

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

Bounds EstimateLocalBounds(const SceneObject& parent) {
    const Vector3 origin = parent.GetTransform().Position();
    Bounds box;
    // Only the parent's position is subtracted, so its rotation and scale remain in the result. An
    // object without children gives a box of no size.
    parent.Visit(Search::InactiveToo,
                 [&](SceneObject& each) { box.Encapsulate(each.GetTransform().Position() - origin); });
    return box;
}

void GalleryCopy::Make(const SceneObject& original, Bounds box) {
    object = &world->Copy(original, container.Get(), [](SceneObject& copy) { copy.SetActive(false); });
    // The divisor is at least 1, so flat originals neither divide by zero nor get stretched. With
    // depths from -3 to 5 it is 8, and the scale of 1/16 brings them to about -0.19 and 0.31,
    // within the half unit on either side that the bounds claim.
    const float depth = std::max({std::abs(box.Min().z), std::abs(box.Max().z), std::abs(box.Size().z), 1.f});
    ResetToParent(object->GetTransform(), container.Get(), {}, {1, 1, 0.5f / depth});
    bounds = {{box.center.x, box.center.y, 0}, {box.extents.x, box.extents.y, 0.5f}};
    animationController = object->GetInChildren<PromoAnimationBehaviour>(Search::InactiveToo);
}

void GalleryCopy::Enable(bool animate) {
    for (Transform* each : container->Owner().GetAllInChildren<Transform>(Search::InactiveToo))
        each->Owner().SetActive(true);
    container->SetLocalScale({});
    if (!animationController) return;
    animationController->RefreshSettings();
    if (animate)
        animationController->PlayAnimationSequence();
    else
        animationController->ResetToIdleAsync();
}

static std::string TextOf(Rect rect) { return Format("({0}, {1}, {2}, {3})", rect.x, rect.y, rect.width, rect.height); }

Rect GalleryCopy::Display(Rect rect, Vector2 offset, float z) {
    if (!container) return {};
    const Vector2 size = bounds.Size();
    const float scale = std::min(rect.width / size.x, rect.height / size.y);
    // Half of the room left over on each axis. A copy of 50 by 50 in a rectangle of 200 by 100 is
    // doubled, and can move 50 to either side but not up or down.
    const Vector2 slack = (rect.Size() - size * scale) / 2;
    auto within = [](float value, float most) { return std::max(std::min(value, most), -most); };
    const Vector2 center = rect.Center() + Vector2{within(offset.x, slack.x), within(offset.y, slack.y)};
    // Takes off the scaled middle of the bounds, as the copy needn't be centred on its origin.
    // Depth is left unscaled, like the container's.
    const Vector3 position{center.x - scale * bounds.center.x, center.y - scale * bounds.center.y, z - bounds.Max().z};

    // One bad value is enough to spoil the sum, so a single test covers all four.
    if (!std::isfinite(position.x + position.y + position.z + scale)) {
        LogFactory::CreateFor<GalleryCopy>().Error(
            "Non-finite values in BannerGalleryItem.Display(): {0}, {1}, {2}, {3}", container->Parent()->Owner().name,
            TextOf(Rect::Between(bounds.Min(), bounds.Max())), TextOf(rect), Format("({0}, {1})", offset.x, offset.y));
        container->SetLocalPosition({});
        container->SetLocalScale({});
        return {};
    }
    container->SetLocalPosition(position);
    container->SetLocalScale({scale, scale, 1});
    return Rect::Between(center - size * (scale / 2), center + size * (scale / 2));
}

void GalleryCopy::CullAnimations() {
    if (!animationController) return;
    if (!cullingTime) cullingTime = Time().unscaled + animationController->GetIntroClipLength();
    if (Time().unscaled <= *cullingTime) return;
    // No later time gets past the check above, so the copy's objects are walked through only once.
    cullingTime = INFINITY;
    animationController->Owner().Visit(Search::InactiveToo, [](SceneObject& each) {
        for (Component* component : each.Components()) {
            if (auto* animation = dynamic_cast<Animation*>(component)) animation->restsOutOfView = true;
            if (auto* animator = dynamic_cast<Animator*>(component)) animator->restsOutOfView = true;
        }
    });
}

} // namespace Orvel::ToolKit::CrossPromotion
