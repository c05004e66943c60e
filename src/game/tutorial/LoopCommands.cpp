/*
 * Runs the help hand's endless animations, a pulsing tap and a repeated swipe. Both first set the
 * hand's place and scale, so whatever an earlier command left there doesn't matter. They then wait
 * on a tween that loops without end, so it takes the cancellation, or the end of the tween itself,
 * to finish them.
 */
#include "game/tutorial/LoopCommands.h"

#include "corvane/animation/ParticleSystem.h"
#include "framework/extensions/TweenExtensions.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using Template::Vizu::AsTaskWithCancellationToken;
using Template::Vizu::HelpHand;

constexpr Vector3 MinimalScale{0.015f, 0.015f, 1}, MaximumScale{0.018f, 0.018f, 1};
constexpr float ScaleDuration = 0.3f;
constexpr float SwipeScale = 0.01f;

Task<> ClickWithBounceLoopCommand::Execute(HelpHand& hand, Cancellation cancellation) {
    hand.GetTransform().SetPosition(Position);
    // The pulse starts and ends at this scale, so its rounds join without a jump. One round, down
    // to 0.015 and back to 0.018, takes 0.6 seconds.
    hand.GetTransform().SetLocalScale(MaximumScale);
    if (auto* sparkle = hand.Owner().GetInChildren<ParticleSystem>()) sparkle->emission = false;
    co_await hand.PlayAnimation("Show");
    Tween pulse = Tweens::Sequence()
                      .Append(Tweens::Scale(hand.GetTransform(), MinimalScale, ScaleDuration))
                      .Append(Tweens::Scale(hand.GetTransform(), MaximumScale, ScaleDuration))
                      .SetLoops(-1);
    co_await AsTaskWithCancellationToken(pulse, cancellation);
}

Task<> SwipeLoopCommand::Execute(HelpHand& hand, Cancellation cancellation) {
    hand.GetTransform().SetPosition(StartPosition);
    hand.GetTransform().SetLocalScale(Vector3::One * SwipeScale);
    Tween swipe =
        Tweens::Move(hand.GetTransform(), FinishPosition, Duration).SetEase(Ease::InOutQuadratic).SetLoops(-1);
    return AsTaskWithCancellationToken(swipe, cancellation);
}

} // namespace Orvel::Yumbalo
