#include "game/customers/CustomerAnimator.h"

#include "corvane/system/Random.h"
#include "framework/help_hand/SkeletonAnimation.h"
#include "game/customers/Bounce.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using Template::Vizu::PlayAnimation;
using Template::Vizu::SkeletonAnimationPlayMode;
using enum CustomerAudioClipId;

/// False when something else took its place before it was over.
Task<bool> CustomerAnimator::PlayOnce(std::string name) {
    co_await PlayAnimation(*skeleton, name, SkeletonAnimationPlayMode::Once, skeleton->data->mixTime);
    co_return skeleton->Current() && skeleton->Current()->isComplete;
}

void CustomerAnimator::GoIdle() {
    animationInProgress = false;
    skeleton->SetAnimation(isAngry ? "angry_loop" : "idle", true);
    ShowBubble();
}

Task<> CustomerAnimator::MoveTo(Vector3 targetPosition, bool walkImmediately) {
    HideBubble();
    if (walkImmediately) co_await PlayOnce(isAngry ? "walk_angry_start" : "walk_start");

    RoutineHandle steps = Run(CycleAudio(StepSound));
    Tween walk = Tweens::Move(GetTransform(), targetPosition, walkTime);
    walk.SetEase(walkImmediately ? Ease::OutSine : Ease::InSine); // it comes to rest, or sets off from it
    if (isAngry) audio->PlayClip(WalkAngrySound, true);
    skeleton->SetAnimation(isAngry ? "walk_angry" : "walk", true);
    co_await walk.Completion();

    steps.Stop();
    if (co_await PlayOnce("walk_to_idle")) GoIdle();
}

Task<> CustomerAnimator::EatFood(bool correct) {
    animationInProgress = true;
    BounceBubble();
    bool isOver = co_await Chew();
    isAngry = !correct;
    if (isOver) co_await (correct ? Rejoice() : Spit());
}

Task<bool> CustomerAnimator::Chew() {
    RoutineHandle chewing = Run(CycleAudio(ChewSound));
    bool isOver =
        co_await PlayOnce(isAngry ? "angry_to_chewing" : "idle_to_chewing") && co_await PlayOnce("chewing_loop");
    chewing.Stop();
    co_return isOver;
}

Task<> CustomerAnimator::Rejoice() {
    if (!co_await PlayOnce("chewing_to_idle")) co_return;
    audio->PlayClip(HappyActionSound, true);
    HideBubble();
    if (co_await PlayOnce("happy")) GoIdle();
}

Task<> CustomerAnimator::Spit() {
    HideBubble();
    bool isRainbow = Random::Range(0, 2) == 1;
    if (isRainbow) audio->PlayClip(RainbowSound, true);
    audio->PlayClip(SpitSound, true);
    if (co_await PlayOnce(isRainbow ? "spitting_rainbow" : "spitting")) co_await AngryEmotion(false);
}

Task<> CustomerAnimator::BecomeAngry() {
    if (isAngry) co_return;
    isAngry = true;
    if (co_await PlayOnce("idle_to_angry")) GoIdle();
}

Task<> CustomerAnimator::AngryEmotion(bool waitingTooLong) {
    audio->PlayClip(waitingTooLong ? AngryAction1 : AngryAction2, true);
    audio->PlayClip(waitingTooLong ? AngrySound1 : AngrySound2, true);
    bool isOver = co_await PlayOnce(waitingTooLong ? "angry_action1" : "angry_action2");
    isAngry = true;
    if (isOver) GoIdle();
}

Task<> CustomerAnimator::PlayActionAnimation(bool forceHappy) {
    if (animationInProgress) co_return;
    animationInProgress = true;
    HideBubble();
    if (isAngry && !forceHappy) {
        co_await AngryEmotion(false);
    } else {
        audio->PlayClip(HappyIdleSound, true);
        if (co_await PlayOnce("idle_action")) GoIdle();
    }
}

void CustomerAnimator::RandomizeSkin() {
    animationInProgress = false;
    skeleton->SetSkin("skin" + std::to_string(Random::Range(1, 4)));
}

Routine CustomerAnimator::CycleAudio(CustomerAudioClipId clip) {
    while (true) {
        audio->PlayClip(clip, true);
        co_yield Seconds(0.5f);
    }
}

void CustomerAnimator::ScaleBubble(Vector3 scale) {
    bubbleMotion.Kill();
    bubbleMotion = Tweens::Scale(*bubble, scale, 0.2f);
}

void CustomerAnimator::BounceBubble() {
    bubbleMotion.Kill();
    bubbleMotion = Bounce(*bubble, defaultFoodInfoScale);
}

} // namespace Orvel::Yumbalo
