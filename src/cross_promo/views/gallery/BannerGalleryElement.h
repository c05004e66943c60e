#pragma once
#include "corvane/animation/Animation.h"
#include "corvane/physics/Collider2D.h"
#include "cross_promo/views/gallery/BannerGalleryOpacityManager.h"
#include "cross_promo/views/gallery/GalleryLayout.h"
#include "menus/widgets/ButtonWidget.h"

namespace Orvel::ToolKit::CrossPromotion {

/// A whole touch of a button, or only its wobble; if there is one.
inline void Trigger(const Corvane::Ref<StandardMenus::ButtonWidget>& widget, bool touch) {
    if (widget) touch ? widget->TriggerTouch() : widget->TriggerReaction();
}

/// A picture of the gallery that is moved and scaled into a rectangle; with a ButtonWidget, a button. Its object
/// belongs to the parent that it is given, and is switched off at first. What needs a part that it hasn't does nothing.
class BannerGalleryElement {
public:
    BannerGalleryElement() = default;
    /// Takes an object away from where it is, and measures its renderers. Null makes an element without any object.
    BannerGalleryElement(Corvane::Transform* transform, Corvane::Transform& parent);
    /// With a copy of the other's object.
    BannerGalleryElement(const BannerGalleryElement& original, Corvane::Transform& parent);
    /// One that isn't seen, and keeps presses from what lies deeper than `z`.
    BannerGalleryElement(std::string name, Corvane::Transform& parent, float z);

    /// In the parent's units. However small the picture turns out, all of `rect` takes touches.
    void Display(Corvane::Rect rect, ScaleMode scaleMode, float padding = 0);
    bool Enabled() const { return transform && transform->Owner().IsSwitchedOn(); }
    void SetEnabled(bool enabled);
    float Opacity() const { return opacityManager.GetOpacity(); }
    void SetOpacity(float opacity) { opacityManager.SetOpacity(opacity); }

    /// Has `action` called at each touch, as long as `owner` lives.
    void OnTouch(Corvane::Component& owner, std::function<void()> action);
    void Trigger(bool touch) { CrossPromotion::Trigger(widget, touch); }

    Corvane::Ref<Corvane::Transform> GetTransform() const { return transform; }
    /// What its animation moves, or else itself.
    Corvane::Ref<Corvane::Transform> AnimationRoot() const {
        return animation ? &animation->GetTransform() : transform;
    }
    Corvane::Ref<StandardMenus::ButtonWidget> Widget() const { return widget; }
    /// Of its renderers, unscaled and around its position; z as it was authored.
    Corvane::Bounds Bounds() const { return bounds; }

private:
    void Initialize(Corvane::Transform& object, Corvane::Transform& parent);
    void CoverWithCollider(Corvane::Rect rect);

    Corvane::Ref<Corvane::Transform> transform;
    Corvane::Bounds bounds;
    Corvane::Ref<Corvane::Animation> animation;
    Corvane::Ref<StandardMenus::ButtonWidget> widget;
    Corvane::Ref<Corvane::BoxCollider2D> collider;
    float colliderRadius = 0;
    BannerGalleryOpacityManager opacityManager;
};

} // namespace Orvel::ToolKit::CrossPromotion
