/*
 * Plays the single steps of a help hand: taps, pulses, fades, swipes and waits. Commands with a
 * position place the hand first and then run their animation or delay under the caller's
 * cancellation. The three click commands share one tap, and two of them one pulse. Swiping with an
 * object is the plain swipe, once a copy has been put into the hand.
 */
#include "game/tutorial/HandCommands.h"

#include "corvane/core/Register.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/scene/World.h"
#include "corvane/ui/Picture.h"
#include "framework/extensions/TweenExtensions.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using Template::Vizu::AsTaskWithCancellationToken;
using Template::Vizu::HelpHand;

constexpr float MinimalScale = 0.95f, MaximumScale = 1;
constexpr float ScaleDuration = 0.3f, FadeDuration = 0.7f;

// Moves the hand before its animation starts, so that it doesn't appear at its old place. The
// animation gets no cancellation; that is passed only to what follows the tap.
static Task<> Tap(HelpHand& hand, Vector3 position) {
    hand.GetTransform().SetPosition(position);
    return hand.PlayAnimation("Show");
}

// Goes to 0.95 and then to 1, in 0.3 seconds each. These are scales to reach, not factors: a hand
// at 0.5 first grows to 0.95.
static TweenSequence Pulse(HelpHand& hand) {
    TweenSequence pulse = Tweens::Sequence();
    for (float scale : {MinimalScale, MaximumScale})
        pulse.Append(Tweens::Scale(hand.GetTransform(), scale, ScaleDuration).SetEase(Ease::InOutQuadratic));
    return pulse;
}

Task<> ClickCommand::Execute(HelpHand& hand, Cancellation cancellation) {
    co_await Tap(hand, Position);
    co_await Delay(LifeTime, cancellation);
}

Task<> ClickWithBounceCommand::Execute(HelpHand& hand, Cancellation cancellation) {
    co_await Tap(hand, Position);
    co_await AsTaskWithCancellationToken(Pulse(hand), cancellation);
}

Task<> ClickWithFadeCommand::Execute(HelpHand& hand, Cancellation cancellation) {
    co_await Tap(hand, Position);
    // The fade is appended, so it starts when the pulse is over; together they take 0.6 + 0.7 =
    // 1.3 seconds.
    co_await AsTaskWithCancellationToken(Pulse(hand).Append(hand.Fade(FadeDuration)), cancellation);
}

Task<> SwipeCommand::Execute(HelpHand& hand, Cancellation cancellation) {
    hand.GetTransform().SetPosition(StartPosition);
    Tween swipe = Tweens::Move(hand.GetTransform(), FinishPosition, Duration).SetEase(Ease::InOutQuadratic);
    return AsTaskWithCancellationToken(swipe, cancellation);
}

// Only a missing list is replaced by the two picture types; an empty one that is passed in stays
// empty.
SwipeWithObjectCommand::SwipeWithObjectCommand(Vector3 startPosition, Vector3 finishPosition,
                                               Vector3 helpObjectPosition, float duration,
                                               Ref<SceneObject> sceneObjectToCopy,
                                               std::optional<Behaviours> behavioursToIgnore)
    : SwipeCommand(startPosition, finishPosition, duration),
      HelpObjectPosition(helpObjectPosition),
      SceneObjectToCopy(sceneObjectToCopy),
      BehavioursToIgnore(behavioursToIgnore.value_or(Behaviours{&TypeOf<Picture>(), &TypeOf<SpriteRenderer>()})) {}

Task<> SwipeWithObjectCommand::Execute(HelpHand& hand, Cancellation cancellation) {
    SceneObject& copy = world->Copy(*SceneObjectToCopy);
    // The lossy scale takes in the scales of the parents: an original at 0.5 below a parent at 2
    // gives the copy 1.
    copy.GetTransform().SetLocalScale(SceneObjectToCopy->GetTransform().LossyScale());
    // The object is in the hand before the swipe begins, so it makes the whole way.
    hand.SetObject(copy, HelpObjectPosition, BehavioursToIgnore);
    co_await SwipeCommand::Execute(hand, cancellation);
}

Task<> TimeoutCommand::Execute(HelpHand&, Cancellation cancellation) { co_await Delay(Timeout, cancellation); }

} // namespace Orvel::Yumbalo
