/*
 * Turns loaded content into an icon of standard size and hands out copies of it. ChangeHierarchy
 * has to run first, because scaling and touch both look for the object that it names. Scaling and
 * touch each offer a box for analytics, and the settings pick which is kept; PromoIconCopy::Init
 * later takes these boxes over. RequestCopy and MarkAsUnused work against each other through
 * unloadWait, and once Unload has set `destroying`, no more copies are given.
 */
#include "cross_promo/views/PromoIconOriginal.h"

#include "corvane/core/PerWorld.h"
#include "corvane/graphics/Enclosure.h"
#include "corvane/physics/BoxCollider.h"
#include "corvane/scene/World.h"
#include "cross_promo/loading/CrossBundleProvider.h"
#include "cross_promo/loading/StringUtils.h"
#include "cross_promo/service/CPAnimRemoteSettings.h"
#include "cross_promo/service/CPIconRemoteSettings.h"
#include "cross_promo/service/CrossConstants.h"
#include "cross_promo/service/OpenUIViewPromo.h"
#include "cross_promo/views/CrossUtils.h"
#include "cross_promo/views/PromoIconCopy.h"
#include "foundation/scene/TransformExtensions.h"
#include "foundation/text/StringExtensions.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;
using namespace CrossConstants;

namespace {

constexpr float LeastSize = 0.01f; // of what can be scaled

struct AllIcons {
    bool enableMultipleCopies = false;
};

/// Null leads to null.
Transform* Below(Transform* at, std::string_view path) {
    // For "A/B" it finds A below the start and then B below A. After a miss the rest of the path
    // is skipped over, so callers can chain lookups and check only the last result.
    for (std::string_view name : Split(path, '/')) at = at ? FindExact(*at, name) : nullptr;
    return at;
}

} // namespace

// The reference leads into the world's AllIcons, so writing through it changes the answer for
// every icon there.
bool& PromoIconOriginal::enableMultipleCopies() { return PerWorld<AllIcons>().enableMultipleCopies; }

void PromoIconOriginal::Init(std::string appTagValue, ZomaAppUILang langValue, int revision, std::string code,
                             float unloadDelay, CPIconRemoteSettings& iconSettings, CPAnimRemoteSettings& animSettings,
                             CrossPromoState& state, Ref<AppStoreProxy> proxy, Ref<Component> loader,
                             Ref<CrossPromotion::PromoSettings> settings) {
    // A tag that isn't empty marks an icon as set up, so calling with an empty one leaves it open
    // to another call.
    if (!appTag.empty()) return;
    appTag = std::move(appTagValue);
    language = langValue;
    bundleRevision = revision;
    bundleCode = std::move(code);
    unloadUnusedPromoDelay = unloadDelay;
    cpIconRemoteSettings = &iconSettings;
    cpAnimRemoteSettings = &animSettings;
    promoState = &state;
    appStoreProxy = proxy;
    itemLoader = loader;
    promoSettings = settings;
}

const PromoAnimationSettings& PromoIconOriginal::AnimationSettings() const {
    return cpAnimRemoteSettings->iconSettings();
}

/// The app places the real root, and a touch wobbles what lies below it.
void PromoIconOriginal::ChangeHierarchy() {
    if (GetTransform().Children().empty()) return;
    // Taken before the new root moves to the front, where front() would give the root itself.
    Transform& content = *GetTransform().Children().front();
    Transform& root = world->Create(Owner().name, &GetTransform()).GetTransform();
    root.Owner().Add<Enclosure>().area = IcoRoom;
    root.SetSiblingIndex(0);
    content.SetParent(&root, false);
    content.Owner().name = IcoTouchCtrlObjName;
}

void PromoIconOriginal::ScalePrefabAtStart() {
    Transform* touch = Below(&PrefabRealRoot().GetTransform(), IcoTouchCtrlObjName);
    Transform* ctrl = Below(touch, PromoScalingContainerObjName);
    const Transform* leftTop = Below(ctrl, IcoLeftTopAnchorObjPath);
    const Transform* rightBottom = Below(ctrl, IcoRightBottomAnchorObjPath);
    if (!leftTop || !rightBottom) return;
    const Vector3 diagonal = rightBottom->Position() - leftTop->Position();
    const float width = std::abs(diagonal.x), height = std::abs(diagonal.y);
    // Keeps the divisions below from blowing up. NaN can slip through the comparison with
    // LeastSize, so isfinite has to catch it, along with infinite sizes. Content rejected here
    // stays unscaled and gets no visual or animation box.
    if (std::min(width, height) < LeastSize || !std::isfinite(width + height)) return;

    const Bounds drawn = CrossUtils::GetBoundsOfFilteredObjectGroup(&PrefabRealRoot());
    // The smaller ratio keeps the proportions and lets the whole fit: anchors 400 by 200 apart
    // give 2 and 4 for a base of 800 by 800, so 2 is used and the result is 800 by 400.
    const float fitting = std::min(IcoBaseSize.x / width, IcoBaseSize.y / height);
    const float depth = drawn.Size().z;
    // Depth is only ever reduced, and flat content keeps a scale of 1 instead of dividing by
    // almost nothing.
    const Vector3 scale{fitting, fitting, depth > LeastSize ? std::min(IcoBaseSize.z / depth, 1.0f) : 1};
    Vector3 middle = leftTop->Position() + diagonal / 2;
    if (drawn != Bounds()) middle.z = drawn.center.z; // what draws nothing lies nowhere
    // Brings the middle to the origin, with ctrl so far unmoved and unscaled: a middle at x = 50
    // with scale 2 would land at 100, so ctrl goes to -100.
    ctrl->SetLocalPosition(-GetTransform().InverseTransformPoint(middle) * scale);
    ctrl->SetLocalScale(scale);

    // Has to follow the scaling, since it measures the content as it now stands in the world.
    MeasureForVisibility();
    if (Transform* marker = Below(touch, CrossBundleProvider::MarkerObjName)) {
        // The top right corner: x from one anchor, y from the other. Both are read again here
        // because they moved with ctrl, while the marker lies outside it.
        marker->SetPosition({rightBottom->Position().x, leftTop->Position().y, marker->Position().z});
        marker->Owner().SetActive(true);
    }
}

void PromoIconOriginal::MeasureForVisibility() {
    cpIconRemoteSettings->ParseAnalyticsKey();
    const Bounds drawn = CrossUtils::GetBoundsOfFilteredObjectGroup(&PrefabRealRoot());
    OfferBoundsForAnalytics(BoundsType::Visual, drawn);
    // The same condition as PromoIconCopy::IsAnimationTied. If they differed, a Dynamic copy could
    // be tied without a box and would never count as visible.
    if (cpAnimRemoteSettings->tieIconAnimToVisibility &&
        promoSettings->iconAnimationControlType == IconAnimationControlType::Auto)
        boundsForAnimation.emplace(drawn, &PrefabRealRoot(), cpAnimRemoteSettings->visibilityProportion, 1);
}

void PromoIconOriginal::OfferBoundsForAnalytics(BoundsType type, Bounds bounds) {
    // Called once with the visual box and once with the collider's; only the type that the
    // settings name is stored.
    if (!cpIconRemoteSettings->enableVisibilityAnalytics() || cpIconRemoteSettings->visibilityBoundsType != type)
        return;
    const float share = cpIconRemoteSettings->visibilityProportion;
    boundsForAnalytics.emplace(bounds, &PrefabRealRoot(), share, 1 - share);
}

void PromoIconOriginal::AddTouchComponents() {
    Transform* touch = Below(&PrefabRealRoot().GetTransform(), IcoTouchCtrlObjName);
    if (!touch) return;
    const Vector3 size{IcoBaseSize.x, IcoBaseSize.y, 1};
    touch->Owner().Add<BoxCollider>().size = size;
    // Bounds take half the size: 800 wide reaches 400 to each side. No anchors are needed, so this
    // box can exist even where ScalePrefabAtStart gave up.
    OfferBoundsForAnalytics(BoundsType::Collider, {touch->Position(), size / 2});
    StandardMenus::ButtonWidgetSettings& button = EnsureComponent<OpenUIViewPromo>(*touch).widgetSettings;
    button.parentalGate = false;
    button.isAudioEffect = promoSettings->isAudioEffect;
}

Ref<PromoIconCopy> PromoIconOriginal::RequestCopy() {
    if (destroying) return {};
    UnmarkAsUnused();
    const Ref<SceneObject> object = RequestPrefabCopy();
    if (!object) return {};
    // An object that already carries the component was set up by an earlier request, so it skips
    // Init and isn't switched on again.
    if (auto* known = object->Get<PromoIconCopy>()) return known;

    auto& copy = object->Add<PromoIconCopy>();
    copy.Init(*this, *cpIconRemoteSettings, *cpAnimRemoteSettings, appStoreProxy, promoSettings);
    // Only after Init: OnEnable reads the settings, and without them a Static icon with a tied
    // animation would miss its start.
    object->SetActive(true);
    return &copy;
}

void PromoIconOriginal::RemoveCopy(Ref<PromoIconCopy> copy) {
    if (copy && IsActive()) DestroyCopy(&copy->Owner());
}

void PromoIconOriginal::MarkAsUnused() {
    // A wait that already runs is left alone, so repeated calls don't put the unloading off.
    if (!IsActive() && !unloadWait.IsRunning()) unloadWait = Run(UnloadLater());
}

Routine PromoIconOriginal::UnloadLater() {
    co_yield Seconds(unloadUnusedPromoDelay);
    Unload();
}

void PromoIconOriginal::Unload() {
    // Set first, so that a request made while the copies go gets nothing.
    destroying = true;
    DestroyAllCopies();
    if (const Ref<PromoBannerOriginal> own = banner()) {
        own->DestroyAllCopies();
        world->Destroy(&own->Owner());
    }
    world->Destroy(&Owner());
}

Ref<PromoBannerOriginal> PromoIconOriginal::banner() {
    // The lookup is repeated until a banner is found or assigned. One that isn't ready is
    // remembered but not returned, so later calls only need to check it again.
    if (!knownBanner && itemLoader)
        if (Transform* holder = FindExact(itemLoader->GetTransform(), StringUtils::GetBannerObjName(appTag, language)))
            knownBanner = holder->Owner().GetInChildren<PromoBannerOriginal>();
    return knownBanner && knownBanner->IsReady() ? knownBanner : nullptr;
}

} // namespace Orvel::ToolKit::CrossPromotion
