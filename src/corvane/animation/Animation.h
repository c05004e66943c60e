#pragma once
#include "corvane/animation/AnimationClip.h"
#include "corvane/core/Task.h"
#include "corvane/scene/Component.h"

#include <memory>

namespace Corvane {

/// Plays clips by name on its object, one at a time.
class Animation final : public Component {
    FIELDS(Animation, clips, defaultClip, playOnStart, realTime, restsOutOfView)
public:
    /// How a clip is played here.
    struct State {
        Ref<AnimationClip> clip;
        std::string name;
        WrapMode wrapMode = WrapMode::Once;
        float speed = 1; // negative: backwards
        float time = 0;  // seconds; beyond the length in a loop
        ClipTargets targets{};
        float Length() const { return clip->length; }
        /// The wrap mode that counts.
        WrapMode Mode() const { return wrapMode == WrapMode::Default ? clip->wrapMode : wrapMode; }
        /// The time folded into the clip by that.
        float PlaceInClip() const { return WrapTime(time, Length(), Mode()); }
    };

    std::vector<Ref<AnimationClip>> clips;
    Ref<AnimationClip> defaultClip; // absent: the first one
    bool playOnStart = false;
    bool realTime = false;       // goes on while the game's time stands still
    bool restsOutOfView = false; // stands still while no renderer here or below is in a camera's view

    /// Plays a clip from its beginning, or from its end when its speed is negative. The task ends with the clip; it is
    /// cancelled when the clip is stopped or replaced. Throws when there is no clip of that name.
    Task<> Play(const std::string& clipName);
    Task<> Play(); // the default clip
    /// Leaves everything where it is.
    void Stop();
    bool IsPlaying() const { return playing; }
    bool IsPlaying(const std::string& clipName) const;
    /// The state of the clip that plays or played last, or null.
    State* Current() { return current; }

    /// The state of a clip, which stays as long as this component; null when there is none of that name.
    State* Find(const std::string& clipName);
    void AddClip(AnimationClip& clip, std::string clipName);
    /// The clip that a plain Play plays, or null.
    AnimationClip* DefaultClip() const;

    /// Puts everything where the current clip has it at its present time, at once.
    void Sample();
    /// Stops, and puts everything where a clip has it at a time, which no loop folds. Throws when there is no such
    /// clip.
    void Pose(const std::string& clipName, float time);

protected:
    void Start() override;
    void Animate() override;

private:
    State& Require(const std::string& clipName);

    std::vector<std::unique_ptr<State>> states;
    State* current = nullptr;
    bool playing = false;
    bool begins = false; // no events have been raised yet
    long since = 0;      // the frame in which it began to play adds nothing
    TaskSource<> end;
};

} // namespace Corvane
