/*
 * Fits a scene object into rectangles. The constructors that take, copy or build an object all end
 * in Initialize, which finds its optional parts and puts it, switched off, under the parent. The
 * bounds fixed at construction are the basis of each Display, which computes position and scale
 * afresh instead of adjusting the last ones, so repeated calls don't drift.
 */
#include "cross_promo/views/gallery/BannerGalleryElement.h"

#include "corvane/scene/World.h"
#include "foundation/scene/TransformExtensions.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;
using StandardMenus::ButtonWidget;

BannerGalleryElement::BannerGalleryElement(Transform* object, Transform& parent) {
    if (!object) return;
    // Brought to the origin before it is measured, so that the world bounds below are relative to
    // its own position; only z is kept.
    ResetToParent(*object, nullptr, {0, 0, object->LocalPosition().z});
    const std::vector<Renderer*> renderers = object->Owner().GetAllInChildren<Renderer>(Search::InactiveToo);
    // Starts from a real renderer, so that the default value of bounds doesn't enter the union.
    if (!renderers.empty()) bounds = renderers.front()->WorldBounds();
    for (const Renderer* renderer : renderers) bounds.Encapsulate(renderer->WorldBounds());
    Initialize(*object, parent);
}

BannerGalleryElement::BannerGalleryElement(const BannerGalleryElement& original, Transform& parent)
    : bounds(original.bounds) {
    if (original.transform) Initialize(world->Copy(original.transform->Owner(), &parent).GetTransform(), parent);
}

// There is no renderer to measure here, so the bounds are given. Their size must not be zero, or
// Display would return at its first check.
BannerGalleryElement::BannerGalleryElement(std::string name, Transform& parent, float z)
    : bounds{{0, 0, z}, Vector3::One / 2} {
    Transform& object = world->Create(std::move(name)).GetTransform();
    SceneObject& target = world->Create("Widget", &object);
    target.Add<BoxCollider2D>();
    auto& settings = target.Add<ButtonWidget>().widgetSettings;
    settings.asyncTouch = settings.useMouseDown = true;
    settings.isAudioEffect = settings.isTouchEffect = false;
    Initialize(object, parent);
}

void BannerGalleryElement::Initialize(Transform& object, Transform& parent) {
    transform = &object;
    SceneObject& root = object.Owner();
    animation = root.GetInChildren<Animation>(Search::InactiveToo);
    widget = root.GetInChildren<ButtonWidget>(Search::InactiveToo);
    if (widget) collider = widget->Owner().Get<BoxCollider2D>();
    // The authored radius is remembered because CoverWithCollider overwrites the collider's own.
    if (collider) colliderRadius = collider->edgeRadius;
    // Gathered before the root is switched off, since this search, unlike those above, doesn't ask
    // for inactive objects too.
    opacityManager = BannerGalleryOpacityManager(root.GetAllInChildren<Renderer>());
    root.SetActive(false);
    object.SetParent(&parent, false);
}

void BannerGalleryElement::Display(Rect rect, ScaleMode scaleMode, float padding) {
    const Vector2 size = bounds.Size();
    if (!transform || size.x <= 0 || size.y <= 0) return;
    // Padding may exceed the rectangle: a width of 10 with a padding of 6 gives 0 instead of -2.
    const Rect room{rect.x + padding, rect.y + padding, std::max(rect.width - 2 * padding, 0.f),
                    std::max(rect.height - 2 * padding, 0.f)};
    const Rect shown = ApplyScaleMode(room, size, scaleMode);
    const Vector2 scale{shown.width / size.x, shown.height / size.y};
    // Makes up for a pivot that isn't in the corner. With bounds from -1 to 1 and a target from 10
    // to 14 the scale is 2 and the position 12, which puts the left edge at 10.
    transform->SetLocalPosition(
        {shown.x - bounds.Min().x * scale.x, shown.y - bounds.Min().y * scale.y, bounds.center.z});
    transform->SetLocalScale({scale.x, scale.y, 1});
    // Gets the whole rectangle, not the padded room. A scale of zero is kept out, as the
    // collider's values are divided by it.
    if (collider && scale.x > 0 && scale.y > 0) CoverWithCollider(rect);
}

void BannerGalleryElement::CoverWithCollider(Rect rect) {
    const Vector3 scale = transform->LocalScale(), position = transform->LocalPosition();
    const Vector2 size{rect.width / scale.x, rect.height / scale.y};
    // Starts from the authored radius, so one small layout doesn't shrink it for good. The cap
    // keeps the size below from turning negative: with a side of 0.3 and a radius of 0.5 the
    // radius becomes 0.3 and that side 0.
    const float radius = std::min({colliderRadius, size.x, size.y});
    collider->offset = {(rect.Center().x - position.x) / scale.x, (rect.Center().y - position.y) / scale.y};
    collider->size = {size.x - radius, size.y - radius};
    collider->edgeRadius = radius;
}

void BannerGalleryElement::SetEnabled(bool enabled) {
    if (transform) transform->Owner().SetActive(enabled);
}

void BannerGalleryElement::OnTouch(Component& owner, std::function<void()> action) {
    if (widget) widget->Touched.Add(&owner, [action = std::move(action)](ButtonWidget&) { action(); });
}

} // namespace Orvel::ToolKit::CrossPromotion
