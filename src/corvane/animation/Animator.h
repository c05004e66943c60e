#pragma once
#include "corvane/animation/AnimationClip.h"
#include "corvane/scene/Component.h"

#include <optional>

namespace Corvane {

class Animator;

struct AnimatorState {
    FIELDS(AnimatorState, name, clip, next, transition)
    static constexpr FieldRange fieldRanges[] = {{"transition", 0, 3600}};

    std::string name;
    Ref<AnimationClip> clip; // played by its own wrap mode; absent: nothing moves
    std::string next;        // the state that follows when the clip has played once; empty: it stays
    float transition = 0;    // seconds in which the one goes over into the other

    float Length() const { return clip ? clip->length : 0; }
};

/// Hears when the animator on its object enters and leaves one state. A failure is logged and ends that call only.
class StateBehaviour : public Component {
    FIELDS(StateBehaviour, state)
public:
    std::string state;

    virtual void OnStateEnter(Animator&) {} // when the transition to it begins
    virtual void OnStateExit(Animator&) {}  // when the transition from it has ended
};

/// Animates its object by states, of which it is always in one, from its start on in the first.
class Animator final : public Component {
    FIELDS(Animator, states, speed, realTime, restsOutOfView)
public:
    static constexpr FieldRange fieldRanges[] = {{"speed", -1000, 1000}};

    /// A state that it is in.
    struct Stay {
        const AnimatorState* state = nullptr;
        float time = 0;     // seconds; they go on beyond the ends of the clip
        bool begins = true; // no events have been raised yet
    };

    std::vector<AnimatorState> states; // not to be changed once it plays
    float speed = 1;                   // negative: backwards, and no state follows
    bool realTime = false;             // goes on while the game's time stands still
    bool restsOutOfView = false;       // stands still while no renderer here or below is in a camera's view

    /// Null when it has none of that name.
    const AnimatorState* Find(std::string_view stateName) const;
    /// Null before its start.
    const Stay* Current() const { return current ? &*current : nullptr; }
    /// Null unless it is in a transition.
    const Stay* Next() const { return next ? &*next : nullptr; }

    /// Leaves whatever state it is in, and enters this one at once. Throws an Error when there is no such state.
    void Play(std::string_view stateName);
    /// The same at a time, but a state that it is in already isn't left and entered again.
    void SetTime(std::string_view stateName, float time);
    /// Puts everything where its states have it, at once.
    void Sample();

    /// Throws an Error when a state leads to one that isn't there.
    void AfterLoad();

protected:
    void Start() override;
    void Animate() override;

private:
    const AnimatorState& Require(std::string_view stateName) const;
    void Jump(Stay stay, bool reenters);
    void Advance(std::optional<Stay>& stay, float seconds);
    void FollowTransitions();
    void Tell(const AnimatorState& state, const char* what, void (StateBehaviour::*call)(Animator&));

    ClipTargets& TargetsOf(const Stay& stay);

    std::optional<Stay> current, next;
    std::vector<ClipTargets> targets; // of each state
    long jumps = 0;                   // events and behaviours may play another state
    long since = 0;                   // the frame of a jump adds nothing
};

} // namespace Corvane
