/*
 * Poses and plays one named clip of an Animation component, and looks the clip up anew for each
 * call, so one that has gone makes the call do nothing.
 */
#include "cross_promo/views/PromoAnimationClip.h"

#include "foundation/scene/AnimationExtensions.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

bool PromoAnimationClip::disabled() const {
    const Animation::State* state = animation ? animation->Find(clipName) : nullptr;
    return !state || !state->clip;
}

float PromoAnimationClip::GetClipLength() const { return disabled() ? 0 : animation->Find(clipName)->Length(); }

void PromoAnimationClip::SetFirstFrame() {
    if (!disabled()) SetFirstFrameOfAnimation(animation, clipName);
}

Routine PromoAnimationClip::SetFirstFrameAsync() {
    if (disabled()) co_return;
    SetFirstFrameOfAnimation(animation, clipName);
    co_yield EndOfFrame();
}

Routine PromoAnimationClip::SetLastFrameAsync() {
    if (disabled()) co_return;
    SetLastFrameOfAnimation(animation, clipName);
    co_yield EndOfFrame();
}

Routine PromoAnimationClip::PlayAsync() {
    if (disabled()) co_return;
    animation->Play(clipName).Forget();
    // Waits until the component plays nothing at all, not just this clip.
    co_yield Until([this] { return animation && !animation->IsPlaying(); });
}

void PromoAnimationClip::Stop() {
    // Intro and background can share one component, so another clip playing there is left alone.
    if (isPlaying()) animation->Stop();
}

} // namespace Orvel::ToolKit::CrossPromotion
