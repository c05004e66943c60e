/*
 * Starts and stops the animations of a figure and turns their end into tasks. Both the free
 * PlayAnimation and a tween's Play go through Begin, which sets the animation and ties a task to
 * its entry. A tween adds the named moments and remembers its latest play; it must be configured
 * before it is played, as the factory does.
 */
#include "framework/help_hand/SkeletonAnimation.h"

#include "corvane/scene/World.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

static Task<> Begin(Skeleton& skeleton, const std::string& name, SkeletonAnimationPlayMode playMode,
                    std::optional<float> mixDuration) {
    auto entry = skeleton.SetAnimation(name, playMode == SkeletonAnimationPlayMode::Loop, mixDuration);
    // Shared by both handlers below, which may outlive this call. An animation that plays through
    // and is replaced later fires both, so the second TrySet must do no harm.
    auto end = std::make_shared<TaskSource<>>(&skeleton);
    std::function<void()> finish = [end] { end->TrySet(); };
    // A loop would report the end of its first round here, so it is left with onEnd alone.
    if (!entry->loop) entry->onComplete.Add(&skeleton, finish);
    entry->onEnd.Add(&skeleton, finish);
    return end->Get();
}

static void StopTweens(Skeleton& skeleton, float mixDuration) {
    for (auto* tween : skeleton.Owner().GetAllInChildren<SkeletonAnimationTween>()) tween->Stop(mixDuration);
}

Task<> PlayAnimation(Skeleton& skeleton, const std::string& name, SkeletonAnimationPlayMode playMode,
                     float mixDuration) {
    // This has to come before Begin: a tween of the same figure would otherwise put the empty
    // animation in place of the new one.
    StopTweens(skeleton, mixDuration);
    return Begin(skeleton, name, playMode, mixDuration);
}

void StopAnimation(Skeleton& skeleton, float mixDuration) {
    StopTweens(skeleton, mixDuration);
    // Needed besides the tweens, since a figure started by PlayAnimation may have none.
    skeleton.SetEmptyAnimation(mixDuration);
}

void ResetPose(Skeleton& skeleton) {
    for (auto* tween : skeleton.Owner().GetAllInChildren<SkeletonAnimationTween>()) tween->ResetPose();
    skeleton.ResetPose();
}

void SkeletonAnimationTween::Configure(std::string animationName, bool autoKill, bool autoStart,
                                       SkeletonAnimationPlayMode playMode, Skeleton& skeleton) {
    this->animationName = std::move(animationName);
    this->autoKill = autoKill;
    this->playMode = playMode;
    this->skeleton = &skeleton;
    // Last, since Play reads the fields set above. Its task is let go here, but Completion still
    // gives it.
    if (autoStart) Play().Forget();
}

Task<> SkeletonAnimationTween::Play() {
    const Task<> play = Begin(*skeleton, animationName, playMode, std::nullopt);
    // Only after Begin is the current entry the one of this play. Each play has its own entry, so
    // Tell is added every time.
    skeleton->Current()->onEvent.Add(this, &SkeletonAnimationTween::Tell);
    latestPlay = play;
    if (autoKill) GoAfter(play).Forget();
    return play;
}

Task<> SkeletonAnimationTween::GoAfter(Task<> play) {
    // Waiting for Settled instead of the play itself lets the clean-up follow a cancelled play,
    // too.
    co_await play.Settled();
    CleaUp();
}

Task<> SkeletonAnimationTween::Completion() const {
    if (!latestPlay) throw AnimationTweenException("Tween not played yet. Please play tween than await it");
    // It is kept after its end, so who asks late gets a task that is already over.
    return *latestPlay;
}

void SkeletonAnimationTween::CleaUp() { world->Destroy(this); }

SkeletonAnimationTween& SkeletonAnimationTweenFactory::CreateAnimationTween(Skeleton& skeleton,
                                                                            std::string animationName,
                                                                            SkeletonAnimationPlayMode playMode,
                                                                            bool autoStart, bool autoKill) const {
    auto& tween = skeleton.Owner().Add<SkeletonAnimationTween>();
    tween.Configure(std::move(animationName), autoKill, autoStart, playMode, skeleton);
    return tween;
}

SkeletonAnimationTween& SkeletonAnimationTweenFactory::CreateAnimationTween(SceneObject& object,
                                                                            std::string animationName,
                                                                            SkeletonAnimationPlayMode playMode,
                                                                            bool autoStart, bool autoKill) const {
    // Going through a Ref turns a missing figure into the NullReference; a bare null pointer would
    // give no such exception.
    return CreateAnimationTween(*Ref(object.Get<Skeleton>()), std::move(animationName), playMode, autoStart, autoKill);
}

} // namespace Orvel::Template::Vizu
