#pragma once
#include "corvane/animation/Animator.h"
#include "media/effects/AnimBasic.h"

namespace Orvel::ToolKit::Utilities::Animation {

/// A state of an Animator, also while a transition still leads to it. The speed is that of the whole animator, and the
/// wrap mode that of the clip, for everybody who plays it. Playing a state that isn't there does nothing, which a
/// development build logs.
class AnimNew final : public AnimBasic {
public:
    AnimNew(Corvane::Animator& animator, const std::string& animName);

    Corvane::AnimationClip* CurrentClip() const override;
    /// Until it has played once.
    bool IsPlaying() const override;
    float Speed() const override { return animator->speed; }
    void SetSpeed(float speed) override { animator->speed = speed; }
    /// 0 while the animator isn't in this state; setting it takes the animator there.
    float Time() const override { return Stay() ? Stay()->time : 0; }
    void SetTime(float time) override;
    Corvane::WrapMode WrapMode() const override { return CurrentClip() ? CurrentClip()->wrapMode : currentWrapMode; }
    void SetWrapMode(Corvane::WrapMode mode) override;
    void Stop() override { SetSpeed(0); }
    void Update() override { animator->Sample(); }

private:
    bool Begin() override;
    const Corvane::Animator::Stay* Stay() const;

    Corvane::Ref<Corvane::Animator> animator;
    Corvane::WrapMode currentWrapMode = Corvane::WrapMode::Default; // of a state without a clip
};

} // namespace Orvel::ToolKit::Utilities::Animation
