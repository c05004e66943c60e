#include "game/views/BounceEffect.h"

#include "corvane/ui/Graphic.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

TweenSequence BounceEffect::Bounce() {
    TweenSequence bounce = Tweens::Sequence(this);
    bounce.SetEase(touchEase).SetRealTime();
    bounce.Append(Tweens::Scale(Bouncing(), endScale, bounceTimeInSeconds / 2));
    bounce.Append(Tweens::Scale(Bouncing(), startScale, bounceTimeInSeconds / 2));
    return bounce;
}

Task<> ColorBounceEffect::Execute() {
    TweenSequence bounce = Bounce();
    if (auto* graphic = Bouncing().Owner().Get<Graphic>())
        bounce.Append(Tweens::Tint(*graphic, endColor, bounceTimeInSeconds / 2));
    return bounce.Completion();
}

} // namespace Orvel::Yumbalo
