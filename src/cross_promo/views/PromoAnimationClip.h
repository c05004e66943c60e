/*
 * Declares a phase that is a single named clip, holding a reference to a component it doesn't own.
 */
#pragma once
#include "corvane/animation/Animation.h"
#include "cross_promo/views/IPromoAnimationItem.h"

namespace Orvel::ToolKit::CrossPromotion {

/// A phase that is one clip.
class PromoAnimationClip final : public IPromoAnimationItem {
public:
    PromoAnimationClip(Corvane::Ref<Corvane::Animation> animation, std::string clipName)
        : animation(animation),
          clipName(std::move(clipName)) {}

    bool disabled() const;
    /// In seconds.
    float GetClipLength() const;
    Corvane::Routine SetLastFrameAsync();

    // Asks for this clip by name, so it is false while the component plays another one, such as
    // the intro during the background's turn.
    bool isPlaying() const override { return animation && animation->IsPlaying(clipName); }
    void SetFirstFrame() override;
    Corvane::Routine SetFirstFrameAsync() override;
    Corvane::Routine PlayAsync() override;
    void Stop() override;

private:
    Corvane::Ref<Corvane::Animation> animation;
    std::string clipName;
};

} // namespace Orvel::ToolKit::CrossPromotion
