/*
 * Runs one shown icon: it works out whether the icon is seen, switches the animation at once, and
 * reports a sighting only after it has lasted. Init supplies the settings, and until then
 * visibility is neither tested nor reported. A Static icon takes its state from being switched on,
 * while LateUpdate asks IsVisible about a Dynamic one, separately for analytics and animation.
 * OnDestroy saves the analytics state, and Start reads it back for the next copy with the same tag
 * and language.
 */
#include "cross_promo/views/PromoIconCopy.h"

#include "corvane/graphics/Enclosure.h"
#include "corvane/scene/World.h"
#include "cross_promo/service/AppStoreProxy.h"
#include "cross_promo/service/CPAnalytics.h"
#include "cross_promo/service/CPAnimRemoteSettings.h"
#include "cross_promo/service/CPLocalPrefs.h"
#include "cross_promo/service/CrossConstants.h"
#include "cross_promo/views/CrossUtils.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

void PromoIconCopy::Init(PromoIconOriginal& comp, CPIconRemoteSettings& iconSettings,
                         CPAnimRemoteSettings& animSettings, Ref<AppStoreProxy> proxy, Ref<PromoSettings> settings) {
    original = &comp;
    appTag = comp.appTag;
    bundleCode = comp.bundleCode;
    language = comp.language;
    cpIconRemoteSettings = &iconSettings;
    cpAnimRemoteSettings = &animSettings;
    appStoreProxy = proxy;
    promoSettings = settings;
    movementType = settings->iconMovementType;
    // Both boxes are bound anew to this copy's object, so they follow the copy and not the
    // original. A box that the original lacks stays absent, and IsVisible then answers false for
    // it.
    if (comp.boundsForAnalytics) boundsForAnalytics.emplace(*comp.boundsForAnalytics, &Owner());
    if (comp.boundsForAnimation) boundsForAnimation.emplace(*comp.boundsForAnimation, &Owner());

    if (PromoAnimationBehaviour* controller = animationController()) {
        controller->Init(comp.PromoState(), comp.PromoSettings());
        controller->RefreshSettings();
    }
}

Ref<PromoBannerOriginal> PromoIconCopy::banner() const { return original ? original->banner() : nullptr; }

PromoAnimationBehaviour* PromoIconCopy::animationController() {
    // Searched again at each call until one is found. Inactive objects count, because Init runs
    // before RequestCopy switches the copy on.
    if (!animation) animation = Owner().GetInChildren<PromoAnimationBehaviour>(Search::InactiveToo);
    return animation.Get();
}

// With an original, RemoveCopy does the work, and only while that original is active; without one,
// as before Init, the object is destroyed directly.
void PromoIconCopy::DestroyThisCopy() { original ? original->RemoveCopy(this) : world->Destroy(&Owner()); }

// ---- Its life ----

void PromoIconCopy::OnEnable() {
    // disabledTime is absent the first time, so Start sets the analytics state then, from what the
    // last copy saved. Later times judge by how long the icon was off.
    if (ReportsVisibility() && disabledTime)
        SetAnalyticsVisibOnStartOrEnable(isVisibleForAnalytics, Time().RealTime() - *disabledTime);
    AnimateIfStatic();
}

void PromoIconCopy::Start() {
    if (appStoreProxy) appStoreProxy->PreloadAppStoreViewer(appTag);
    if (ReportsVisibility()) GoOnFromLastCopy();
    // An untied animation starts here once and plays whatever the visibility; the other callers of
    // SetAnimationState ask for a tied one.
    if (!IsAnimationTied()) SetAnimationState(true);
}

void PromoIconCopy::LateUpdate() {
    if (!TestsVisibility()) return;
    // Has to come before IsVisible and DrawBoxes, which use cameraBounds without checking it;
    // CameraBounds creates it if need be.
    CameraBounds().Refresh();
    // Compared with the state being waited for, not the one already committed. Otherwise each
    // frame of a wait would look like a new change and start the wait over.
    if (ReportsVisibility() && IsVisible(boundsForAnalytics, newAnalyticsVisibState) != newAnalyticsVisibState)
        ChangeAnalyticsVisibStateAsync(!newAnalyticsVisibState);
    if (IsAnimationTied() && IsVisible(boundsForAnimation, isVisibleForAnimation) != isVisibleForAnimation)
        SetAnimationState(!isVisibleForAnimation);
    DrawBoxes();
}

void PromoIconCopy::OnDisable() {
    if (ReportsVisibility()) disabledTime = Time().RealTime();
    const bool isBeingDestroyed = Owner().IsActive() && !CanRun(); // then there is nothing left to rewind
    // Clearing isVisibleForAnimation is what lets AnimateIfStatic play the animation again at the
    // next OnEnable.
    if (IsAnimationTied() && isVisibleForAnimation && !isBeingDestroyed) SetAnimationState(false);
}

void PromoIconCopy::OnDestroy() {
    // The keys are set in GoOnFromLastCopy, so a copy that never started, or didn't report, leaves
    // no record and can't overwrite that of another.
    if (destroyedTimePrefsKey.empty()) return;
    CPLocalPrefs::SetCurrentTimeOffset(destroyedTimePrefsKey);
    CPLocalPrefs::SetBool(destroyedStatePrefsKey, isVisibleForAnalytics);
    CPLocalPrefs::TriggerSaveToFile();
}

// ---- Its place ----

void PromoIconCopy::SetScale(Vector3 targetScale, bool scaleIsLocal) {
    CrossUtils::SetScale(&GetTransform(), targetScale, scaleIsLocal);
}
void PromoIconCopy::SetSize(Vector3 targetSize) {
    CrossUtils::SetSize(&GetTransform(), CrossConstants::IcoBaseSize, targetSize);
}
void PromoIconCopy::SetPosition(Vector3 targetPosition, bool positionIsLocal) {
    CrossUtils::SetPosition(&GetTransform(), targetPosition, positionIsLocal);
}
void PromoIconCopy::SetParent(Ref<Transform> parentTr, bool resetToParent) {
    CrossUtils::SetParent(&GetTransform(), parentTr, resetToParent);
}
void PromoIconCopy::SetParent(Ref<Transform> parentTr, Vector3 localPosition, Vector3 localScale) {
    CrossUtils::SetParent(&GetTransform(), parentTr, localPosition, localScale);
}

// ---- Whether it is seen ----

bool PromoIconCopy::ReportsVisibility() const {
    return cpIconRemoteSettings && cpIconRemoteSettings->enableVisibilityAnalytics();
}
bool PromoIconCopy::IsAnimationTied() const {
    // Init sets promoSettings along with cpAnimRemoteSettings, so testing the latter first also
    // guards the use of the former.
    return cpAnimRemoteSettings && cpAnimRemoteSettings->tieIconAnimToVisibility &&
           promoSettings->iconAnimationControlType == IconAnimationControlType::Auto;
}
bool PromoIconCopy::TestsVisibility() const {
    return movementType == IconMovementType::Dynamic && (ReportsVisibility() || IsAnimationTied());
}

void PromoIconCopy::SetMovementType(IconMovementType newType) {
    // An inactive icon needs no more than the new type, since OnEnable acts on it later.
    if (std::exchange(movementType, newType) == newType || !IsActiveAndEnabled()) return;
    AnimateIfStatic();
    // LateUpdate no longer tests a Static icon, so one that was last found hidden would stay so.
    // Going to Dynamic needs no such step: the next LateUpdate corrects both states.
    if (newType == IconMovementType::Static && ReportsVisibility() && !newAnalyticsVisibState)
        ChangeAnalyticsVisibStateAsync(true);
}

void PromoIconCopy::SetCamera(Ref<Camera> camera) {
    if (!camera) camera = Camera::Main();
    // This builds the camera's box afresh, so margins set earlier are lost and SetCameraMargins
    // has to be called after it.
    cameraBounds.emplace(camera);
    if (boundsForAnalytics) boundsForAnalytics->SetRenderCamera(camera);
    if (boundsForAnimation) boundsForAnimation->SetRenderCamera(camera);
}

PromoCameraBounds& PromoIconCopy::CameraBounds() {
    if (!cameraBounds) SetCamera({});
    return *cameraBounds;
}

void PromoIconCopy::SetCameraMargins(PromoCameraBounds::Margins margins) {
    if (TestsVisibility()) CameraBounds().SetMargins(margins);
}

void PromoIconCopy::AddStaticOverlappingArea(Bounds bounds, Ref<Camera> targetCamera) {
    AddOverlapping(PromoObjectBounds(bounds), targetCamera);
}
void PromoIconCopy::AddStaticOverlappingObject(Ref<SceneObject> gObj, bool includeChildren, Ref<Camera> targetCamera) {
    if (gObj) AddOverlapping({gObj, true, includeChildren}, targetCamera);
}
void PromoIconCopy::AddDynamicOverlappingBounds(Bounds bounds, Ref<SceneObject> gObj, Ref<Camera> targetCamera) {
    if (gObj) AddOverlapping({bounds, gObj}, targetCamera);
}
void PromoIconCopy::AddDynamicOverlappingObject(Ref<SceneObject> gObj, bool includeChildren, Ref<Camera> targetCamera) {
    if (gObj) AddOverlapping({gObj, false, includeChildren}, targetCamera);
}
void PromoIconCopy::AddOverlapping(PromoObjectBounds bounds, Ref<Camera> targetCamera) {
    // Boxes are only ever added, and one added twice is merely tested twice. The camera is set on
    // the stored element, not on the parameter.
    if (TestsVisibility()) overlappingObjects.emplace_back(bounds).SetRenderCamera(targetCamera);
}

// `wasVisible` picks the rule: an icon that was hidden is held to the one for appearing, a visible
// one to the one for leaving.
bool PromoIconCopy::IsVisible(std::optional<PromoIconBounds>& bounds, bool wasVisible) {
    if (!bounds) return false;
    bounds->Refresh();
    // With a minVisibleArea of 320000, an area of 319999.2 in view still passes and 319998
    // doesn't. Covering works the other way: with a limit of 320000, 319999 is already too much.
    constexpr float Leeway = 1; // of area, for what rounding takes
    const PromoRectVisibilityAreas areas = bounds->GetAreaForNewState(!wasVisible);
    const std::optional<float> inView = cameraBounds->Contains(*bounds);
    // An absent area isn't the same as a small one: with a minVisibleArea of 0 any area would
    // pass, and only absence tells that the icon is out of view.
    if (!inView || *inView < areas.minVisibleArea - Leeway) return false;

    // Each box is judged alone and their areas aren't added up: against a limit of half the icon,
    // two that cover 30% each don't hide it. The search ends at the first that covers enough.
    return std::ranges::none_of(overlappingObjects, [&](PromoObjectBounds& other) {
        other.Refresh();
        const std::optional<float> covered = other.Overlaps(*bounds);
        return covered && *covered >= areas.maxOverlappedArea - Leeway;
    });
}

void PromoIconCopy::DrawBoxes() {
    const auto& [analytics, animated] = promoSettings->drawIconBoundingBoxes;
    // The remote enableTestDrawBounds can turn on the analytics boxes without the local setting;
    // the animation box has the local one alone.
    const bool drawsAnalytics =
        ReportsVisibility() && (analytics.drawIconBoundingBox || cpIconRemoteSettings->enableTestDrawBounds);
    const bool drawsAnimation = IsAnimationTied() && animated.drawIconBoundingBox;
    if (!drawsAnalytics && !drawsAnimation) return;

    auto colorOf = [](const PromoUsageAnalyticsLog& colors, bool isVisible) {
        return isVisible ? colors.iconIsVisibleColor : colors.iconIsHiddenColor;
    };
    if (drawsAnalytics && boundsForAnalytics)
        boundsForAnalytics->DrawBoundingBox(analyticsWait.IsRunning() ? analytics.iconIsChangingStateColor
                                                                      : colorOf(analytics, isVisibleForAnalytics));
    if (drawsAnimation && boundsForAnimation)
        boundsForAnimation->DrawBoundingBox(colorOf(animated, isVisibleForAnimation));

    // The camera and the covering objects are shared by both uses, so they are drawn once, and the
    // analytics colours win if both are on.
    const PromoUsageAnalyticsLog& colors = drawsAnalytics ? analytics : animated;
    cameraBounds->DrawBoundingBox(colors.cameraColor);
    for (const PromoObjectBounds& other : overlappingObjects) other.DrawBoundingBox(colors.iconOverlappingObjectsColor);
}

// ---- What it reports ----

static int Checked(int position) {
    // A bad position is logged but still passed on, so the event goes out with it. It starts at 0,
    // so sending before SetPositionForAnalytics logs the error too.
    if (position <= 0)
        Log(Corvane::LogLevel::Error, "PositionForAnalytics must be > 0. Please, set a correct position.");
    return position;
}
int PromoIconCopy::PositionForAnalytics() const { return Checked(positionForAnalytics); }
void PromoIconCopy::SetPositionForAnalytics(int position) { positionForAnalytics = Checked(position); }

void PromoIconCopy::SendAnalytics(const std::string& action) const {
    CPAnalytics::SendEvent(CPAnalytics::IconEvent, {{"action", action},
                                                    {"tag", appTag},
                                                    {"position", PositionForAnalytics()},
                                                    {"category", CategoryForAnalytics},
                                                    {"bundle", bundleCode},
                                                    {"lang", EnumText(language)}});
}

void PromoIconCopy::SendVisibilityAnalytics() const {
    if (ReportsVisibility()) SendAnalytics("visible");
}

static void Forget(const std::string& timeKey, const std::string& stateKey) {
    // The time key stands for the pair, as OnDestroy writes both. Without it nothing is deleted
    // and no save is triggered.
    if (!CPLocalPrefs::HasKey(timeKey)) return;
    CPLocalPrefs::DeleteKey(timeKey);
    CPLocalPrefs::DeleteKey(stateKey);
    CPLocalPrefs::TriggerSaveToFile();
}

/// An icon that the next scene shows again at once isn't seen anew.
void PromoIconCopy::GoOnFromLastCopy() {
    const std::string timeKey = CPLocalPrefs::CreateKey("icon.destroyTime." + appTag);
    const std::string stateKey = CPLocalPrefs::CreateKey("icon.destroyState." + appTag);
    Forget(timeKey, stateKey); // of versions that knew no languages
    destroyedTimePrefsKey = timeKey + '_' + EnumText(language);
    destroyedStatePrefsKey = stateKey + '_' + EnumText(language);

    // With nothing saved, the state falls back to false, which by itself makes the icon count as
    // not yet seen.
    const DateTime longAgo;
    SetAnalyticsVisibOnStartOrEnable(
        CPLocalPrefs::GetBool(destroyedStatePrefsKey, false),
        DateTime::UtcNow().SecondsSince(CPLocalPrefs::GetTimeOffset(destroyedTimePrefsKey, longAgo)));
    // Only after both were read. The record serves one copy; a later one finds it only if a copy
    // has been destroyed in between.
    Forget(destroyedTimePrefsKey, destroyedStatePrefsKey);
}

void PromoIconCopy::SetAnalyticsVisibOnStartOrEnable(bool savedStateIsVisible, double timeDifference) {
    // With a visibilityMinTime of 2, an icon seen before and away for 1.5 seconds goes on as
    // visible without a new report; after 2 seconds it has to earn one again.
    isVisibleForAnalytics = savedStateIsVisible && timeDifference < cpIconRemoteSettings->visibilityMinTime;
    // Assumes that the icon is in view. If a Dynamic one isn't, the next LateUpdate notices the
    // difference and starts a wait for hidden.
    newAnalyticsVisibState = true;
    if (!isVisibleForAnalytics) ChangeAnalyticsVisibStateAsync(true);
}

void PromoIconCopy::ChangeAnalyticsVisibStateAsync(bool isVisible) {
    newAnalyticsVisibState = isVisible;
    // At most one wait runs, so a change back restarts the full time instead of letting the older
    // wait commit early.
    analyticsWait.Stop();
    analyticsWait = Run(CommitAfterMinTime());
}

Routine PromoIconCopy::CommitAfterMinTime() {
    co_yield Seconds(cpIconRemoteSettings->visibilityMinTime);
    // Only a step from hidden to visible is reported. With a minimum of 2 seconds, an icon that
    // hides at 0 and returns at 1 commits visible over visible at 3, and sends nothing.
    const bool wasVisible = std::exchange(isVisibleForAnalytics, newAnalyticsVisibState);
    if (isVisibleForAnalytics && !wasVisible) SendVisibilityAnalytics();
}

// ---- How it moves ----

void PromoIconCopy::AnimateIfStatic() {
    // The check of isVisibleForAnimation keeps an animation that already plays from starting over.
    if (IsAnimationTied() && !isVisibleForAnimation && movementType == IconMovementType::Static)
        SetAnimationState(true);
}

void PromoIconCopy::SetAnimationState(bool isVisible) {
    // Set even when there is no controller, so that LateUpdate doesn't see a change again in every
    // frame.
    isVisibleForAnimation = isVisible;
    PromoAnimationBehaviour* controller = animationController();
    if (!controller) return;
    if (!isVisible) return controller->StopAnimationSequence();
    controller->PlayAnimationSequence();
    // An older entrance still waiting would set the area back to IcoRoom in the middle of the new
    // one.
    entrance.Stop();
    entrance = Run(Enter());
}

/// However long the intro of its content takes.
Routine PromoIconCopy::Enter() {
    Enclosure* place = Owner().Get<Enclosure>();
    if (!place) co_return;
    place->area = CrossConstants::IcoEntrance;
    co_yield Seconds(CrossConstants::IcoEntranceTime);
    place->area = CrossConstants::IcoRoom;
}

} // namespace Orvel::ToolKit::CrossPromotion
