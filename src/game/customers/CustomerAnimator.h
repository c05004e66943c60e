#pragma once
#include "corvane/animation/Tween.h"
#include "corvane/skeleton/Skeleton.h"
#include "game/customers/CustomerAudio.h"

namespace Orvel::Yumbalo {

/// How a customer moves: its figure, its speech bubble and the sounds that go with them. Each of these reactions ends
/// in idleness, with the bubble shown. A new one takes the place of the one before it, which then ends at once.
class CustomerAnimator : public Corvane::Component {
    FIELDS(CustomerAnimator, DefaultFoodInfoScale, WalkTime, skeleton, bubble, audio)
public:
    static constexpr Corvane::FieldRange fieldRanges[] = {{"WalkTime", 0, 60}};

    /// Walks to a place in the world; `walkImmediately` plays the first step from standing, too.
    Corvane::Task<> MoveTo(Corvane::Vector3 targetPosition, bool walkImmediately);
    /// Chews, and then is happy, or spits and gets angry.
    Corvane::Task<> EatFood(bool correct);
    /// Turns angry, unless it is.
    Corvane::Task<> BecomeAngry();
    /// Shows anger about a dish that doesn't come, or about anything else.
    Corvane::Task<> AngryEmotion(bool waitingTooLong);
    /// Answers a touch, unless it eats or still answers the last one.
    Corvane::Task<> PlayActionAnimation(bool forceHappy);

    /// Puts on one of the shirts.
    void RandomizeSkin();
    /// Repeats a sound until it is stopped.
    Corvane::Routine CycleAudio(CustomerAudioClipId clip);

    /// From the first anger on until it has eaten something that it wanted.
    bool IsAngry() const { return isAngry; }
    Corvane::Skeleton& CustomerArt() const { return *skeleton; }

private:
    Corvane::Task<> Play(const char* name);
    Corvane::Task<> Rejoice();
    Corvane::Task<> Spit();
    Corvane::Task<> ShowJoy();
    void GoIdle();

    void ShowBubble() { ScaleBubble(DefaultFoodInfoScale); }
    void HideBubble() { ScaleBubble({}); }
    void ScaleBubble(Corvane::Vector3 scale);
    void BounceBubble();

    Corvane::Vector3 DefaultFoodInfoScale{-0.1f, 0.1f, 1};
    float WalkTime = 2.3f; // seconds, however far it is
    Corvane::Ref<Corvane::Skeleton> skeleton;
    Corvane::Ref<Corvane::Transform> bubble;
    Corvane::Ref<CustomerAudio> audio;

    bool isAngry = false;
    bool animationInProgress = false; // it eats or answers a touch
    Corvane::Tween bubbleMotion;
};

} // namespace Orvel::Yumbalo
