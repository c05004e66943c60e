/*
 * Plays the figure's animations as tasks and keeps the bubble and the sounds in step with them. A
 * reaction awaits one or more Play calls and then reaches GoIdle, which picks the loop by isAngry,
 * allows touches again and brings the bubble back. The anger outlasts the single reaction and also
 * decides how the guest walks, starts to chew and answers a touch.
 */
#include "game/customers/CustomerAnimator.h"

#include "corvane/system/Random.h"
#include "framework/help_hand/SkeletonAnimation.h"
#include "game/customers/Bounce.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using Template::Vizu::PlayAnimation;
using Template::Vizu::SkeletonAnimationPlayMode;
using enum CustomerAudioClipId;

/// What waits for the animation that this one replaces goes on to its own end inside this call. So a reaction first
/// plays, and then changes what the former one leaves behind: idleness, and a bubble that is shown.
Task<> CustomerAnimator::Play(const char* name) {
    return PlayAnimation(*skeleton, name, SkeletonAnimationPlayMode::Once, skeleton->data->mixTime);
}

void CustomerAnimator::GoIdle() {
    animationInProgress = false;
    skeleton->SetAnimation(isAngry ? "angry_loop" : "idle", true);
    ShowBubble();
}

Task<> CustomerAnimator::MoveTo(Vector3 targetPosition, bool walkImmediately) {
    HideBubble();
    if (walkImmediately) co_await Play(isAngry ? "walk_angry_start" : "walk_start");

    RoutineHandle steps = Run(CycleAudio(StepSound));
    Tween walk = Tweens::Move(GetTransform(), targetPosition, WalkTime);
    walk.SetEase(walkImmediately ? Ease::OutSine : Ease::InSine); // it comes to rest, or sets off from it
    if (isAngry) audio->PlayClip(WalkAngrySound, true);
    skeleton->SetAnimation(isAngry ? "walk_angry" : "walk", true);
    co_await walk.Completion();

    // CycleAudio has no end of its own, so the steps would sound on after the walk.
    steps.Stop();
    co_await Play("walk_to_idle");
    GoIdle();
}

Task<> CustomerAnimator::EatFood(bool correct) {
    // Started here but awaited later: the call lets a replaced reaction run to its GoIdle, which
    // clears the flag and shows the bubble. Only then may the flag be set and the bubble bounce;
    // in the other order a touch could interrupt the meal.
    Task<> opening = Play(isAngry ? "angry_to_chewing" : "idle_to_chewing");
    animationInProgress = true;
    BounceBubble();
    RoutineHandle chewing = Run(CycleAudio(ChewSound));
    co_await opening;
    // Played once in spite of its name, so the length of this animation sets how long the guest
    // chews.
    co_await Play("chewing_loop");
    chewing.Stop();
    co_await (correct ? Rejoice() : Spit());
    // Has to precede GoIdle, which chooses the loop by it: after a correct dish an angry guest
    // returns to "idle".
    isAngry = !correct;
    GoIdle();
}

Task<> CustomerAnimator::Rejoice() {
    co_await Play("chewing_to_idle");
    audio->PlayClip(HappyActionSound, true);
    HideBubble();
    co_await Play("happy");
}

Task<> CustomerAnimator::Spit() {
    HideBubble();
    bool isRainbow = Random::Range(0, 2) == 1;
    if (isRainbow) audio->PlayClip(RainbowSound, true);
    audio->PlayClip(SpitSound, true);
    co_await Play(isRainbow ? "spitting_rainbow" : "spitting");
    co_await AngryEmotion(false);
}

Task<> CustomerAnimator::BecomeAngry() {
    if (isAngry) co_return;
    // Set before the animation, because Customer::Update calls this in every frame below the
    // threshold. Otherwise each call would start the animation anew.
    isAngry = true;
    co_await Play("idle_to_angry");
    GoIdle();
}

Task<> CustomerAnimator::AngryEmotion(bool waitingTooLong) {
    audio->PlayClip(waitingTooLong ? AngryAction1 : AngryAction2, true);
    audio->PlayClip(waitingTooLong ? AngrySound1 : AngrySound2, true);
    co_await Play(waitingTooLong ? "angry_action1" : "angry_action2");
    // Set after the animation but before GoIdle, so that the guest falls into "angry_loop" even if
    // it was calm before.
    isAngry = true;
    GoIdle();
}

Task<> CustomerAnimator::PlayActionAnimation(bool forceHappy) {
    if (animationInProgress) co_return;
    // With forceHappy an angry guest shows joy, but isAngry stays, so it goes back to "angry_loop"
    // afterwards. The answer starts before the flag is set, since a replaced reaction would clear
    // it.
    Task<> answer = isAngry && !forceHappy ? AngryEmotion(false) : ShowJoy();
    animationInProgress = true;
    HideBubble();
    co_await answer;
}

Task<> CustomerAnimator::ShowJoy() {
    audio->PlayClip(HappyIdleSound, true);
    co_await Play("idle_action");
    GoIdle();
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
    // The former motion has to go first, or two tweens would pull at the same scale.
    bubbleMotion.Kill();
    bubbleMotion = Tweens::Scale(*bubble, scale, 0.2f);
}

void CustomerAnimator::BounceBubble() {
    bubbleMotion.Kill();
    // The bounce ends at the full scale, so the bubble is shown even when a motion that was hiding
    // it has been stopped halfway.
    bubbleMotion = Bounce(*bubble, DefaultFoodInfoScale);
}

} // namespace Orvel::Yumbalo
