/*
 * Carries one game's icon and banner from waiting to being shown. Init comes first, since it makes
 * the containers and the names by which TakeOriginals searches. TakeOriginals and Initialize can
 * then be called repeatedly: no copy is made until both originals are held and ready, and then the
 * work is done a single time. After that the display calls place the copies and report changes of
 * visibility, while touches on the copies come out as the item's own events.
 */
#include "cross_promo/views/gallery/BannerGalleryItem.h"

#include "corvane/graphics/Atlas.h"
#include "corvane/scene/World.h"
#include "corvane/system/Random.h"
#include "cross_promo/loading/StringUtils.h"
#include "cross_promo/service/OpenUIViewPromo.h"
#include "cross_promo/views/PromoIconOriginal.h"
#include "cross_promo/views/gallery/GalleryOffer.h"
#include "foundation/scene/TransformExtensions.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;
using StandardMenus::ButtonWidget;

/// They are destroyed only at the end of the frame, and must not start until then.
template<class T> static void RemoveComponents(SceneObject& root) {
    for (T* component : root.GetAllInChildren<T>(Search::InactiveToo)) {
        // Enable switches the whole copy on later in the same call, so a component that was merely
        // marked for destruction would still wake up with it.
        component->enabled = false;
        world->Destroy(component);
    }
}

static Bounds IconBoxOf(const PromoIconOriginal& original) {
    Bounds box = EstimateLocalBounds(original.Owner());
    // Makes the box square by its longer side: half sizes of 40 and 30 become 40 and 40, so that
    // icons of different shapes fill equal places.
    box.extents.x = box.extents.y = std::max(box.extents.x, box.extents.y);
    return box;
}

/// With the banner's button in its middle.
static Bounds BannerBoxOf(const PromoBannerOriginal& original) {
    Bounds box{original.CenterShift, original.Size / 2};
    box.Encapsulate(EstimateLocalBounds(original.Owner()));
    const Vector3 center = original.CenterShift + Vector3(original.ExtraShift.x, 0, 0);
    // Moving the middle sideways would uncover one edge, so the half width grows by the same
    // distance. A box from -50 to 50 whose middle moves to 10 gets a half width of 60 and reaches
    // from -40 - 10 = -50 to 70.
    box.extents.x += std::abs(center.x - box.center.x);
    box.center = center;
    return box;
}

static bool HasArea(Bounds box) {
    // NaN fails the comparisons and infinity the last test. Depth doesn't matter, as
    // GalleryCopy::Display divides by width and height alone.
    return box.extents.x > 0 && box.extents.y > 0 && std::isfinite(box.extents.x + box.extents.y);
}

void BannerGalleryItem::Init(const AppBundleInfo& bundleInfo, ZomaAppUILang language, std::string eventName,
                             const BannerGalleryElement* backdropTemplate) {
    BundleInfo = bundleInfo;
    analyticsEvent = std::move(eventName);
    icon.originalName = StringUtils::GetIconObjName(bundleInfo.AppTag(), language);
    banner.originalName = StringUtils::GetBannerObjName(bundleInfo.AppTag(), language);
    icon.container = &world->Create("Icon", &GetTransform()).GetTransform();
    banner.container = &world->Create("Banner", &GetTransform()).GetTransform();
    // The copy lives in the icon's container, so it is placed and scaled together with the icon.
    // SetupIcon later asks for its transform to decide which button the icon gets.
    if (backdropTemplate) backdrop = BannerGalleryElement(*backdropTemplate, *icon.container);
}

void BannerGalleryItem::Dispose() {
    Owner().SetActive(false);
    // Answers the Atlas::Expect of TakeOriginals. An item that never got its banner has expected
    // nothing, and so dismisses nothing.
    if (bannerOriginal) Atlas::Dismiss(bannerOriginal->PrefabRealRoot());
    world->Destroy(&Owner());
}

SceneObject* BannerGalleryItem::Picture::FindOriginal(const GalleryOffer& offer, float randomDelay) {
    SceneObject* found = offer.FindOriginal(originalName);
    if (!found || randomDelay <= 0) return found;
    // Drawn once, when the original is first found, and then kept; a new draw at each call would
    // keep moving the moment. Found at 10 s with a delay of 3 and a random value of 0.5, it is
    // handed out from 11.5 s on. Icon and banner each have their own time.
    if (!loadTime) loadTime = Time().unscaled + Random::Value() * randomDelay;
    return Time().unscaled >= *loadTime ? found : nullptr;
}

void BannerGalleryItem::TakeOriginals(const GalleryOffer& offer, float randomDelay) {
    // An original that is already held isn't searched for again, so repeated calls fill only the
    // gaps.
    if (SceneObject* found = iconOriginal ? nullptr : icon.FindOriginal(offer, randomDelay))
        iconOriginal = found->Get<PromoIconOriginal>();
    if (SceneObject* found = bannerOriginal ? nullptr : banner.FindOriginal(offer, randomDelay)) {
        bannerOriginal = found->Get<PromoBannerOriginal>();
        Atlas::Expect(bannerOriginal->PrefabRealRoot());
    }
}

bool BannerGalleryItem::IsLoaded() const { return iconOriginal && bannerOriginal; }

void BannerGalleryItem::Initialize() {
    if (state != State::Waiting || !IsLoaded() || !iconOriginal->IsReady() || !bannerOriginal->IsReady()) return;
    state = State::Failed; // also if the copying throws
    const Bounds iconBox = IconBoxOf(*iconOriginal), bannerBox = BannerBoxOf(*bannerOriginal);
    // Both boxes are checked before anything is copied, so a banner without extent doesn't leave a
    // lone icon behind.
    if (!HasArea(iconBox) || !HasArea(bannerBox)) return;
    SetupIcon(iconBox);
    SetupBanner(bannerBox);
    // Has to follow both setups, so that the copies and the backdrop are there to be reached.
    RecursiveSetLayer(GetTransform(), GetTransform().Parent()->Owner().layer);
    // Set before the event, so that its handlers already find IsInitialized() true.
    state = State::Initialized;
    OnInitialization(*icon.object, *banner.object);
}

void BannerGalleryItem::SetupIcon(Bounds box) {
    icon.Make(iconOriginal->Owner(), box);
    // The copy's controller gets the state and settings of the original here, before Enable
    // refreshes and starts it.
    if (icon.animationController)
        icon.animationController->Init(iconOriginal->PromoState(), iconOriginal->PromoSettings());
    icon.widget = backdrop.GetTransform() ? &PutIconOnBackdrop() : &ReplaceIconButton();
    icon.widget->Touched.Add(this, [this](ButtonWidget&) { OnTouchIcon(); });
    RemoveComponents<PromoIconOriginal>(*icon.object);
    RemoveComponents<OpenUIViewPromo>(*icon.object);
    icon.Enable(IconMayAnimate);
}

ButtonWidget& BannerGalleryItem::PutIconOnBackdrop() {
    backdrop.Display(Rect::Between(icon.bounds.Min(), icon.bounds.Max()), ScaleMode::StretchToFill);
    // Make left the icon between -0.5 and 0.5 in depth. The far side moves to 1.5, where the
    // backdrop goes, one unit behind the icon; Display then puts that far side, not the icon, at
    // the requested depth.
    icon.bounds = Bounds::Between(icon.bounds.Min(), icon.bounds.Max() + Vector3(0, 0, 1));
    Transform& place = *backdrop.GetTransform();
    place.SetLocalPosition({place.LocalPosition().x, place.LocalPosition().y, icon.bounds.Max().z});

    // Whatever moves the backdrop's animation root now carries the icon along.
    icon.object->GetTransform().SetParent(backdrop.AnimationRoot().Get());
    // The icon lies in front, so its own colliders would catch touches meant for the backdrop's
    // button.
    RemoveComponents<Collider>(*icon.object);
    return backdrop.Widget() ? *backdrop.Widget() : place.Owner().Add<TimelessButton>();
}

ButtonWidget& BannerGalleryItem::ReplaceIconButton() {
    const auto* former = icon.object->GetInChildren<ButtonWidget>(Search::InactiveToo);
    if (!former) return icon.object->Add<TimelessButton>();
    auto& button = former->Owner().Add<TimelessButton>();
    button.widgetSettings = former->widgetSettings;
    // Has to come after the settings are copied, which would overwrite it.
    button.widgetSettings.asyncTouch = true;
    return button;
}

void BannerGalleryItem::SetupBanner(Bounds box) {
    banner.Make(bannerOriginal->Owner(), box);
    // The copy's own component is needed for this one call, and is taken off right after it.
    banner.object->Get<PromoBannerOriginal>()->CopyFrom(*bannerOriginal);
    RemoveComponents<PromoBannerOriginal>(*banner.object);
    banner.widget = banner.object->GetInChildren<ButtonWidget>(Search::InactiveToo);
    // OnTouchBanner is raised by this link button alone. A banner without one is still shown, and
    // TriggerBanner works on the first button found, whichever kind that is.
    if (auto* link = banner.object->GetInChildren<OpenAppLinkButton>(Search::InactiveToo)) {
        link->uaEvent = analyticsEvent;
        link->referalsSource = ZomaAppReferalsSource::Cross;
        link->Touched.Add(this, [this](ButtonWidget&) { OnTouchBanner(); });
    }
    banner.Enable(BannerMayAnimate);
}

void BannerGalleryItem::DisplayIcon(Rect cameraRect, Rect fitRect, Vector2 offset) {
    icon.Show(cameraRect, fitRect, offset, 0, OnIconVisibilityChange);
}

void BannerGalleryItem::DisplayBanner(Rect cameraRect, Rect fitRect, Vector2 offset) {
    // A flattened banner is one unit deep, so with its far side at 1 it fills 0 to 1, and the
    // icons end at 0 just before it.
    banner.Show(cameraRect, fitRect, offset, 1, OnBannerVisibilityChange);
}

void BannerGalleryItem::Picture::Show(Rect cameraRect, Rect fitRect, Vector2 offset, float z,
                                      const Event<bool>& onVisibilityChange) {
    const Rect covered = Display(fitRect, offset, z);
    CullAnimations();
    // Display returns an empty rectangle when it can't place the copy, which therefore counts as
    // out of view.
    const bool isVisible = covered.width > 0 && covered.height > 0 && covered.Overlaps(cameraRect);
    // Raises the event on a change only. As the flag starts as false, a picture that is first
    // shown outside the view reports nothing.
    if (isVisible != std::exchange(wasVisible, isVisible)) onVisibilityChange(isVisible);
}

} // namespace Orvel::ToolKit::CrossPromotion
