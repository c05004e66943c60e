/*
 * Measures a banner and wires up its store button. Init stores the services that the other methods
 * use unchecked, so it has to come before them; a copy gets them through CopyFrom, from an
 * original that has been through Init. Start then leaves a copy alone, so only originals go
 * through the base class's preparation.
 */
#include "cross_promo/views/PromoBannerOriginal.h"

#include "cross_promo/service/CPAnimRemoteSettings.h"
#include "cross_promo/service/CrossConstants.h"
#include "cross_promo/views/CrossUtils.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

void PromoBannerOriginal::Init(std::string tag, int revision, CPAnimRemoteSettings& animSettings,
                               CrossPromoState& state, StandardMenus::IParentalGateMenu& gate, Ref<AppStoreProxy> proxy,
                               Ref<CrossPromotion::PromoSettings> settings) {
    appTag = std::move(tag);
    bundleRevision = revision;
    cpAnimRemoteSettings = &animSettings;
    promoState = &state;
    parentalGate = &gate;
    appStoreProxy = proxy;
    promoSettings = settings;
}

void PromoBannerOriginal::CopyFrom(const PromoBannerOriginal& original) {
    isCopy = true;
    // Tag and revision are the copy's own, since they are among its FIELDS; the rest is taken from
    // the original.
    Init(appTag, bundleRevision, *original.cpAnimRemoteSettings, *original.promoState, *original.parentalGate,
         original.appStoreProxy, original.promoSettings);
    if (OpenAppLinkButton* link = GetLinkButton()) link->Construct(*parentalGate, appStoreProxy, *promoState);
}

const PromoAnimationSettings& PromoBannerOriginal::AnimationSettings() const {
    return cpAnimRemoteSettings->bannerSettings();
}

OpenAppLinkButton* PromoBannerOriginal::GetLinkButton() {
    SceneObject* button = FindChild(PrefabRealRoot(), CrossConstants::BannerOpenAppLinkName);
    return button ? &EnsureComponent<OpenAppLinkButton>(*button) : nullptr;
}

void PromoBannerOriginal::Start() {
    if (!isCopy) PromoPrefabOriginal::Start();
}

/// Those of the pictures below it. Empty bounds would lie at the world's origin, far from any original.
static Bounds BoundsOfButton(SceneObject& link) {
    const Bounds below = CrossUtils::GetBoundsOfFilteredObjectGroup(&link);
    if (below != Bounds()) return below;
    // Without pictures below it, the button's own picture counts, and failing that a box of no
    // size at its position.
    const Renderer* own = link.Get<Renderer>();
    return own ? own->WorldBounds() : Bounds{link.GetTransform().Position(), {}};
}

void PromoBannerOriginal::ScalePrefabAtStart() {
    SceneObject& root = PrefabRealRoot();
    SceneObject* link = FindChild(root, CrossConstants::BannerOpenAppLinkName);
    const Bounds all = CrossUtils::GetBoundsOfFilteredObjectGroup(&root);
    if (!link || all == Bounds()) return;

    constexpr float RoomInFront = 3;
    const Bounds button = BoundsOfButton(*link);
    // The box reaches from the button's lower edge to the top of the pictures, and 3 units further
    // to the front. With pictures from y -2 to 6 and a button starting at 0, it spans 0 to 6.
    const Bounds box = Bounds::Between({all.Min().x, button.Min().y, all.Min().z - RoomInFront}, all.Max());
    Size = box.Size();
    CenterShift = box.center - root.GetTransform().Position();
    // With the box's middle at x 5 and the button's at 8, this is 3.
    ExtraShift = {button.center.x - box.center.x, 0, 0};
}

void PromoBannerOriginal::AddTouchComponents() {
    OpenAppLinkButton* link = GetLinkButton();
    if (!link) return;
    link->Construct(*parentalGate, appStoreProxy, *promoState);
    link->referalsSource = ZomaAppReferalsSource::Cross;
    link->appKey = appTag;
    link->widgetSettings.isAudioEffect = promoSettings->isAudioEffect;
}

} // namespace Orvel::ToolKit::CrossPromotion
