#pragma once
#include "corvane/scene/SceneObject.h"
#include "cross_promo/views/PromoAnimationBehaviour.h"

namespace Orvel::ToolKit::CrossPromotion {

class AppStoreProxy;
class CPAnimRemoteSettings;

/// Holds a downloaded icon or banner, which is the first child of its object. From its start on it prepares that, for
/// some frames, and then keeps it switched off, in the pose of its first frame, to be copied. A copy of the holder
/// itself has had no Init, and prepares nothing.
class PromoPrefabOriginal : public Corvane::Component {
    FIELDS(PromoPrefabOriginal)
public:
    bool IsReady() const { return isReady; }
    /// Whether one of its copies is still there.
    bool IsActive() const;
    /// What is copied. Without a child that is the holder itself, and an error line.
    Corvane::SceneObject& PrefabRealRoot();

    /// A switched-off copy among the roots of the active scene; or, unless there may be several, the one that is there
    /// already. Absent until it is ready.
    Corvane::Ref<Corvane::SceneObject> RequestPrefabCopy();
    void DestroyCopy(Corvane::Ref<Corvane::SceneObject> copy);
    void DestroyAllCopies();
    /// They stay, but are no longer its own.
    void ReleaseCopies() { copies.clear(); }

    virtual bool IsIcon() const = 0;
    virtual int BundleRevision() const = 0;
    virtual const PromoAnimationSettings& AnimationSettings() const = 0;
    virtual bool EnableMultipleCopies() const = 0;
    CrossPromoState& PromoState() const { return *promoState; }
    Corvane::Ref<CrossPromotion::PromoSettings> PromoSettings() const { return promoSettings; }

protected:
    void Start() override;

    // The steps of the preparation, in their order. What they miss in the content, they pass over.
    virtual void ChangeHierarchy() {}
    virtual void ScalePrefabAtStart() {} // in the idle pose
    virtual void AddTouchComponents() {}

    Corvane::Injected<CrossPromoState> promoState;
    Corvane::Injected<CPAnimRemoteSettings> cpAnimRemoteSettings;
    Corvane::Ref<AppStoreProxy> appStoreProxy;
    Corvane::Ref<CrossPromotion::PromoSettings> promoSettings;

private:
    void ResetAnimationToIdle();
    void ResetAnimationToFirstFrame();

    std::vector<Corvane::Ref<Corvane::SceneObject>> copies;
    Corvane::Ref<PromoAnimationBehaviour> animationController;
    Corvane::Ref<Corvane::SceneObject> prefabRealRoot;
    bool isReady = false;
};

} // namespace Orvel::ToolKit::CrossPromotion
