/*
 * Builds the scale animation as a sequence of two equal halves, which the derived effect extends
 * before it waits for the end.
 */
#include "game/views/BounceEffect.h"

#include "corvane/ui/Graphic.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

TweenSequence BounceEffect::Bounce() {
    TweenSequence bounce = Tweens::Sequence(this);
    bounce.SetEase(TouchEase).SetRealTime();
    bounce.Append(Tweens::Scale(Bouncing(), EndScale, BounceTimeInSeconds / 2));
    bounce.Append(Tweens::Scale(Bouncing(), StartScale, BounceTimeInSeconds / 2));
    return bounce;
}

// The tint is appended, so it starts after the bounce and adds another half: 0.3 seconds in all at
// the default of 0.2.
Task<> ColorBounceEffect::Execute() {
    TweenSequence bounce = Bounce();
    if (auto* graphic = Bouncing().Owner().Get<Graphic>())
        bounce.Append(Tweens::Tint(*graphic, EndColor, BounceTimeInSeconds / 2));
    return bounce.Completion();
}

} // namespace Orvel::Yumbalo
