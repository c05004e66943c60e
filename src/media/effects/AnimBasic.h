#pragma once
#include "corvane/animation/AnimationClip.h"
#include "corvane/scene/SceneObject.h"

#include <memory>

namespace Orvel::ToolKit::Utilities::Animation {

/// One named animation of an object, whether an Animation or an Animator plays it. It is only a handle: using it after
/// the component's end throws NullReference.
class AnimBasic {
public:
    /// Without a name, the animation that plays now. Null when there is no such animation. A missing object is an error
    /// line, and in a development build so is one that has neither component.
    static std::unique_ptr<AnimBasic> Create(Corvane::Ref<Corvane::SceneObject> obj, const std::string& animName = {});
    virtual ~AnimBasic() = default;

    std::string AnimName;
    const bool AnimWasSpecified;

    Corvane::SceneObject& SceneObject() const { return player->Owner(); }
    Corvane::Transform& Transform() const { return player->GetTransform(); }
    bool Enabled() const { return player->enabled; }
    void SetEnabled(bool enabled) { player->enabled = enabled; }
    bool IsActive() const { return player && SceneObject().IsActive() && Enabled(); }

    virtual Corvane::AnimationClip* CurrentClip() const = 0;
    float Length() const { return CurrentClip() ? CurrentClip()->length : 0; }
    virtual bool IsPlaying() const = 0;

    // In seconds of the clip, or normalized, where its length counts as 1. Times go on beyond its ends.
    virtual float Speed() const = 0;
    virtual void SetSpeed(float speed) = 0;
    virtual float Time() const = 0;
    virtual void SetTime(float time) = 0;
    float NormalizedSpeed() const { return Length() > 0 ? Speed() / Length() : 0; }
    void SetNormalizedSpeed(float speed) { SetSpeed(speed * Length()); }
    float NormalizedTime() const { return Length() > 0 ? Time() / Length() : 0; }
    void SetNormalizedTime(float time) { SetTime(time * Length()); }

    virtual Corvane::WrapMode WrapMode() const = 0;
    /// The pose stays as it is.
    virtual void SetWrapMode(Corvane::WrapMode mode) = 0;
    /// The time folded into the clip by the wrap mode.
    float WrapAnimTime() const;

    /// From its beginning, or backwards from its end. With `speedIsTime` the speed is a normalized one: 1/T plays it in
    /// T seconds. At an infinite speed it jumps to its end.
    void Play(float animSpeed = 1, bool speedIsTime = false);
    /// Leaves everything where it is.
    virtual void Stop() = 0;
    /// Puts everything where the animation has it at its present time, at once.
    virtual void Update() = 0;

protected:
    AnimBasic(Corvane::Component& player, const std::string& animName)
        : AnimName(animName),
          AnimWasSpecified(!animName.empty()),
          player(&player) {}

    /// Makes it the one that plays; false when that can't be.
    virtual bool Begin() = 0;

private:
    Corvane::Ref<Corvane::Component> player;
};

} // namespace Orvel::ToolKit::Utilities::Animation
