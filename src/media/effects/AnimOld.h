#pragma once
#include "corvane/animation/Animation.h"
#include "media/effects/AnimBasic.h"

namespace Orvel::ToolKit::Utilities::Animation {

/// A clip of an Animation. One that this doesn't have yet is looked for in "Animation/" and "Animations/", and added;
/// when it isn't there either, the name is empty and the handle of no use.
class AnimOld final : public AnimBasic {
public:
    AnimOld(Corvane::Animation& animation, const std::string& animName);

    Corvane::AnimationClip* CurrentClip() const override { return State().clip.Get(); }
    /// Whether the component plays anything.
    bool IsPlaying() const override { return animation->IsPlaying(); }
    float Speed() const override { return State().speed; }
    void SetSpeed(float speed) override { State().speed = speed; }
    float Time() const override { return State().time; }
    void SetTime(float time) override { State().time = time; }
    Corvane::WrapMode WrapMode() const override { return State().wrapMode; }
    void SetWrapMode(Corvane::WrapMode mode) override;
    void Stop() override;
    void Update() override;

private:
    bool Begin() override;
    Corvane::Animation::State& State() const;

    Corvane::Ref<Corvane::Animation> animation;
};

} // namespace Orvel::ToolKit::Utilities::Animation
