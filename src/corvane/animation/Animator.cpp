/*
 * Takes an object through states that each may play a clip; during a transition both states' times
 * run on and their poses are mixed. Each frame moves the times and raises events, then samples,
 * then looks whether a state has to follow. Events and behaviours may play another state in the
 * middle of this, so every Jump counts up `jumps`, and Jump and Animate compare it to notice that.
 * Stays point into `states`, so its elements must keep their place.
 */
#include "corvane/animation/Animator.h"

#include "corvane/core/Clock.h"
#include "corvane/core/Guarded.h"
#include "corvane/graphics/Drawing.h"
#include "corvane/scene/SceneObject.h"

#include <algorithm>

namespace Corvane {

const AnimatorState* Animator::Find(std::string_view stateName) const {
    auto found = std::ranges::find(states, stateName, &AnimatorState::name);
    return found == states.end() ? nullptr : &*found;
}

const AnimatorState& Animator::Require(std::string_view stateName) const {
    if (const AnimatorState* state = Find(stateName)) return *state;
    throw Error("the animator has no state \"" + std::string(stateName) + '"');
}

void Animator::AfterLoad() {
    // A wrong name fails here already, not first when the state before it has ended.
    for (const AnimatorState& state : states)
        if (!state.next.empty()) Require(state.next);
}

void Animator::Play(std::string_view stateName) { Jump({&Require(stateName)}, true); }

void Animator::SetTime(std::string_view stateName, float time) { Jump({&Require(stateName), time}, false); }

void Animator::Jump(Stay stay, bool reenters) {
    // Both stays are replaced before a behaviour is told anything, so one that plays another state
    // from OnStateExit isn't overwritten afterwards.
    const std::optional<Stay> former[] = {std::exchange(current, stay), std::exchange(next, {})};
    const long jump = ++jumps;
    since = Time().frame;
    bool enters = true;
    for (const std::optional<Stay>& left : former) {
        if (!left) continue;
        // SetTime keeps a state that it is in already: no exit, no enter, and `begins` carries
        // over so that its first events aren't raised twice. If both former stays are in that
        // state, the second still gets its exit.
        if (!reenters && enters && left->state == stay.state) {
            enters = false;
            if (jump == jumps) current->begins = left->begins;
        } else
            Tell(*left->state, "OnStateExit", &StateBehaviour::OnStateExit);
    }
    // If an exit has played another state, this one is no longer current and isn't announced.
    if (enters && jump == jumps) Tell(*stay.state, "OnStateEnter", &StateBehaviour::OnStateEnter);
}

void Animator::Tell(const AnimatorState& state, const char* what, void (StateBehaviour::*call)(Animator&)) {
    for (std::size_t i = 0; i < Owner().Components().size(); ++i) { // a behaviour may add components
        auto* behaviour = dynamic_cast<StateBehaviour*>(Owner().Components()[i]);
        if (behaviour && behaviour->enabled && behaviour->state == state.name)
            Guarded(*behaviour, what, [&] { (behaviour->*call)(*this); });
    }
}

// Needs a state with a clip, which Sample has tested before.
static float PlaceInClip(const Animator::Stay& stay) {
    return WrapTime(stay.time, stay.state->Length(), stay.state->clip->wrapMode);
}

ClipTargets& Animator::TargetsOf(const Stay& stay) {
    // Only the first call changes the size, so the two references that Sample takes during a
    // transition stay valid together.
    targets.resize(states.size());
    return targets[std::size_t(stay.state - states.data())];
}

void Animator::Sample() {
    const AnimationClip* from = current ? current->state->clip.Get() : nullptr;
    const AnimationClip* to = next ? next->state->clip.Get() : nullptr;
    if (from && to) {
        const float seconds = current->state->transition;
        // The state being left sets the duration: 0.1 seconds into a transition of 0.4 gives 0.25.
        const float weight = seconds > 0 ? std::clamp(next->time / seconds, 0.0f, 1.0f) : 1;
        to->Sample(Owner(), PlaceInClip(*next), TargetsOf(*next), {*from, PlaceInClip(*current), TargetsOf(*current)},
                   weight);
    } else if (from || to) {
        const Stay& only = from ? *current : *next;
        (from ? from : to)->Sample(Owner(), PlaceInClip(only), TargetsOf(only));
    }
}

void Animator::Start() {
    if (!current && !states.empty()) Play(states.front().name);
}

void Animator::Advance(std::optional<Stay>& stay, float seconds) {
    if (!stay) return;
    // Time and `begins` are updated before the events are raised, since an event may replace this
    // stay; nothing of it is read afterwards.
    const float before = std::exchange(stay->time, stay->time + seconds);
    if (const AnimationClip* clip = stay->state->clip.Get())
        clip->RaiseEvents(Owner(), before, stay->time, clip->wrapMode, std::exchange(stay->begins, false));
}

void Animator::FollowTransitions() {
    const AnimatorState& state = *current->state;
    // The time isn't folded, so a looping clip is left after one round, too. A state without a
    // clip has length 0 and is left at once.
    if (!next && speed > 0 && !state.next.empty() && current->time >= state.Length()) {
        next = Stay{&Require(state.next)};
        Tell(*next->state, "OnStateEnter", &StateBehaviour::OnStateEnter);
    }
    // Also the way out when the behaviour told above has played another state, as that empties
    // `next`.
    if (!next || next->time < state.transition) return;
    current = std::exchange(next, {});
    Tell(state, "OnStateExit", &StateBehaviour::OnStateExit);
}

void Animator::Animate() {
    // Out of view the times stand still as well, so no events are raised and no state follows.
    if (!current || (restsOutOfView && !IsAnythingInView(Owner()))) return;
    const float seconds = since == Time().frame ? 0 : speed * (realTime ? Time().unscaledDelta : Time().delta);
    const long jump = jumps;
    Advance(current, seconds);
    Advance(next, seconds);
    Sample(); // also the last pose of a state that is left now
    if (jump == jumps) FollowTransitions();
}

} // namespace Corvane
