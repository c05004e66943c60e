#pragma once
#include "cross_promo/views/PromoIconOriginal.h"

namespace Orvel::ToolKit::CrossPromotion {

/// The icon of another game in a scene: 800 units wide and high, with an OpenUIViewPromo below it. The app places it
/// and switches it on and off. It moves while it is visible, and reports when it has been so for a while. A Static one
/// is visible while it is active; a Dynamic one while enough of it is in its camera's view, and nothing covers too
/// much.
class PromoIconCopy final : public Corvane::Component {
    FIELDS(PromoIconCopy)
public:
    std::string appTag;               // names the game
    std::string CategoryForAnalytics; // whatever the app wants to say about its place

    /// Before it is first switched on.
    void Init(PromoIconOriginal& comp, CPIconRemoteSettings& cpIconRemoteSettings,
              CPAnimRemoteSettings& cpAnimRemoteSettings, Corvane::Ref<AppStoreProxy> appStoreProxy,
              Corvane::Ref<PromoSettings> promoSettings);

    Corvane::Ref<PromoBannerOriginal> banner() const;
    /// Null when it has none.
    PromoAnimationBehaviour* animationController();
    void DestroyThisCopy();

    /// Its place among the icons, from 1 on. Setting or reading a smaller one is an error line.
    int PositionForAnalytics() const;
    void SetPositionForAnalytics(int position);
    void SendAnalytics(const std::string& action) const;
    void SendVisibilityAnalytics() const;

    // As in CrossUtils.h.
    void SetScale(Corvane::Vector3 targetScale, bool scaleIsLocal);
    void SetSize(Corvane::Vector3 targetSize);
    void SetPosition(Corvane::Vector3 targetPosition, bool positionIsLocal);
    void SetParent(Corvane::Ref<Corvane::Transform> parentTr, bool resetToParent);
    void SetParent(Corvane::Ref<Corvane::Transform> parentTr, Corvane::Vector3 localPosition,
                   Corvane::Vector3 localScale);

    void SetMovementType(IconMovementType newType);
    /// Absent: the main one. It begins without margins.
    void SetCamera(Corvane::Ref<Corvane::Camera> camera);

    // These count only if it is Dynamic by then. `targetCamera` is where the box is drawn for debugging.
    void SetCameraMargins(PromoCameraBounds::Margins margins);
    void AddStaticOverlappingArea(Corvane::Bounds bounds, Corvane::Ref<Corvane::Camera> targetCamera = {});
    void AddStaticOverlappingObject(Corvane::Ref<Corvane::SceneObject> gObj, bool includeChildren,
                                    Corvane::Ref<Corvane::Camera> targetCamera = {});
    void AddDynamicOverlappingBounds(Corvane::Bounds bounds, Corvane::Ref<Corvane::SceneObject> gObj,
                                     Corvane::Ref<Corvane::Camera> targetCamera = {});
    void AddDynamicOverlappingObject(Corvane::Ref<Corvane::SceneObject> gObj, bool includeChildren,
                                     Corvane::Ref<Corvane::Camera> targetCamera = {});

protected:
    void OnEnable() override;
    void Start() override;
    void LateUpdate() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    bool ReportsVisibility() const;
    bool IsAnimationTied() const;
    bool TestsVisibility() const;

    PromoCameraBounds& CameraBounds();
    void AddOverlapping(PromoObjectBounds bounds, Corvane::Ref<Corvane::Camera> targetCamera);
    bool IsVisible(std::optional<PromoIconBounds>& bounds, bool wasVisible);
    void DrawBoxes();

    void GoOnFromLastCopy();
    void SetAnalyticsVisibOnStartOrEnable(bool savedStateIsVisible, double timeDifference);
    void ChangeAnalyticsVisibStateAsync(bool isVisible);
    Corvane::Routine CommitAfterMinTime();

    void AnimateIfStatic();
    void SetAnimationState(bool isVisible);
    Corvane::Routine Enter();

    Corvane::Ref<PromoIconOriginal> original;
    Corvane::Injected<CPIconRemoteSettings> cpIconRemoteSettings;
    Corvane::Injected<CPAnimRemoteSettings> cpAnimRemoteSettings;
    Corvane::Ref<AppStoreProxy> appStoreProxy;
    Corvane::Ref<PromoSettings> promoSettings;
    Corvane::Ref<PromoAnimationBehaviour> animation;
    std::string bundleCode;
    ZomaAppUILang language{};
    int positionForAnalytics = 0;

    IconMovementType movementType = IconMovementType::Static;
    std::optional<PromoCameraBounds> cameraBounds;
    std::optional<PromoIconBounds> boundsForAnalytics, boundsForAnimation;
    std::vector<PromoObjectBounds> overlappingObjects;

    bool isVisibleForAnimation = false;
    bool isVisibleForAnalytics = false, newAnalyticsVisibState = false; // the second counts once it has lasted
    Corvane::RoutineHandle analyticsWait, entrance;
    std::optional<float> disabledTime;                         // real seconds
    std::string destroyedTimePrefsKey, destroyedStatePrefsKey; // empty before its start
};

} // namespace Orvel::ToolKit::CrossPromotion
