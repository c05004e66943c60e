/*
 * Prepares a downloaded promo once and hands out copies of it afterwards. Start begins a chain of
 * two waits on the animation controller, first for the idle pose and then for the first frame,
 * with the subclass hooks called along the way. Only the end of that chain sets isReady, and until
 * then a request for a copy gets an empty reference. The copies list remembers what was handed
 * out, until it is destroyed or released.
 */
#include "cross_promo/views/PromoPrefabOriginal.h"

#include "corvane/scene/World.h"
#include "foundation/scene/GameObjectExtensions.h"
#include "foundation/scene/TransformExtensions.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

void PromoPrefabOriginal::Start() {
    if (!promoState) return;
    for (Transform* content : GetTransform().Children())
        content->Owner().SetActive(true); // or it would take neither poses nor touches
    ChangeHierarchy();
    animationController = &EnsureComponent<PromoAnimationBehaviour>(PrefabRealRoot());
    animationController->Init(BundleRevision(), IsIcon(), AnimationSettings(), *promoState, promoSettings);
    // The callback may come after this object is gone, so it holds a Ref and tests it instead of
    // relying on a bare this.
    animationController->ResetToIdleAsync([self = Ref(this)] {
        if (self) self->ResetAnimationToIdle();
    });
}

void PromoPrefabOriginal::ResetAnimationToIdle() {
    ScalePrefabAtStart();
    animationController->ResetToFirstFrameAsync([self = Ref(this)] {
        if (self) self->ResetAnimationToFirstFrame();
    });
}

void PromoPrefabOriginal::ResetAnimationToFirstFrame() {
    PrefabRealRoot().SetActive(false);
    AddTouchComponents();
    isReady = true;
}

SceneObject& PromoPrefabOriginal::PrefabRealRoot() {
    // The first answer is kept while that object lives, so a later change in the order of the
    // children doesn't alter what is copied.
    if (prefabRealRoot) return *prefabRealRoot;
    const std::vector<Transform*>& children = GetTransform().Children();
    if (children.empty())
        Log(Corvane::LogLevel::Error,
            Format("(PromoPrefabOriginal) This object should have prefab as a child: {0}. "
                   "Using this object instead of its child (just to avoid exceptions). At {1}",
                   Owner().name, float(Time().game)));
    prefabRealRoot = children.empty() ? &Owner() : &children.front()->Owner();
    return *prefabRealRoot;
}

bool PromoPrefabOriginal::IsActive() const { return std::ranges::any_of(copies, &Ref<SceneObject>::IsAlive); }

Ref<SceneObject> PromoPrefabOriginal::RequestPrefabCopy() {
    if (!isReady) return {};
    // Dead references go first, so that the front one returned below is a living copy.
    std::erase(copies, nullptr);
    if (!copies.empty() && !EnableMultipleCopies()) return copies.front();

    SceneObject& copy = world->Copy(PrefabRealRoot());
    ResetToParent(copy.GetTransform(), nullptr, PrefabRealRoot().GetTransform().Position());
    return copies.emplace_back(&copy);
}

void PromoPrefabOriginal::DestroyCopy(Ref<SceneObject> copy) {
    std::erase(copies, copy);
    world->Destroy(copy.Get());
}

void PromoPrefabOriginal::DestroyAllCopies() {
    // The list is emptied before the first copy is destroyed, so the loop walks over a list that
    // nobody else can change.
    for (const Ref<SceneObject>& copy : std::exchange(copies, {})) world->Destroy(copy.Get());
}

} // namespace Orvel::ToolKit::CrossPromotion
