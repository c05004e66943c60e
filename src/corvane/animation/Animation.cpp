/*
 * Moves one clip at a time along its object. Play chooses a state and poses the object at once;
 * Animate then advances the time, samples the clip, raises the events passed and completes the
 * task when the clip is over. States are made when first asked for and then kept, so a speed or
 * wrap mode set on one lasts.
 */
#include "corvane/animation/Animation.h"

#include "corvane/core/Clock.h"
#include "corvane/graphics/Drawing.h"
#include "corvane/scene/SceneObject.h"

#include <algorithm>

namespace Corvane {

AnimationClip* Animation::DefaultClip() const {
    if (defaultClip || clips.empty()) return defaultClip.Get();
    return clips.front().Get();
}

// Known states come first, then the listed clips, then the default one. States are held by
// pointer, so their addresses stay good while the list grows.
Animation::State* Animation::Find(const std::string& clipName) {
    auto known =
        std::ranges::find(states, clipName, [](const auto& state) -> const std::string& { return state->name; });
    if (known != states.end()) return known->get();
    auto fits = [&](const Ref<AnimationClip>& clip) { return clip && clip->name == clipName; };
    auto clip = std::ranges::find_if(clips, fits);
    if (clip == clips.end() && !fits(defaultClip)) return nullptr;
    AddClip(clip == clips.end() ? *defaultClip : **clip, clipName);
    return states.back().get();
}

void Animation::AddClip(AnimationClip& clip, std::string clipName) {
    states.push_back(std::make_unique<State>(State{&clip, std::move(clipName), clip.wrapMode}));
}

Animation::State& Animation::Require(const std::string& clipName) {
    if (State* state = Find(clipName)) return *state;
    throw Error(Owner().name + " has no animation \"" + clipName + '"');
}

Task<> Animation::Play(const std::string& clipName) {
    State& next = Require(clipName);
    // Parts with the former play's task, so that the one returned below belongs to this play
    // alone.
    end.Reset();
    current = &next;
    playing = begins = true;
    since = Time().frame;
    next.time = next.speed < 0 ? next.Length() : 0;
    Sample();
    return end.Get();
}
Task<> Animation::Play() {
    AnimationClip* clip = DefaultClip();
    if (!clip) throw Error(Owner().name + " has no animation");
    return Play(clip->name);
}

void Animation::Stop() {
    playing = false;
    end.TryCancel();
}

bool Animation::IsPlaying(const std::string& clipName) const { return playing && current->name == clipName; }

void Animation::Sample() {
    if (current) current->clip->Sample(Owner(), current->PlaceInClip(), current->targets);
}

void Animation::Pose(const std::string& clipName, float time) {
    State& state = Require(clipName);
    Stop();
    current = &state;
    state.time = time;
    state.clip->Sample(Owner(), time, state.targets);
}

void Animation::Start() {
    if (playOnStart && !playing) Play().Forget();
}

void Animation::Animate() {
    if (!playing) return;
    if (!current->clip) return Stop(); // it was unloaded
    // Leaves before the time moves, so events and the end wait too.
    if (restsOutOfView && !IsAnythingInView(Owner())) return;
    State& state = *current;
    const float before = state.time;
    if (since != Time().frame) state.time += state.speed * (realTime ? Time().unscaledDelta : Time().delta);
    Sample();
    // The exchange clears begins before any event is raised; if it is set afterwards, an event has
    // called Play.
    state.clip->RaiseEvents(Owner(), before, state.time, state.Mode(), std::exchange(begins, false));
    if (begins || !playing) return; // an event has begun a clip, or stopped this one
    bool isOver = state.speed < 0 ? state.time <= 0 : state.time >= state.Length();
    // Default is left only when the clip says so too, and it ends like Once. Clips in other modes
    // keep playing until stopped or replaced.
    if (!isOver || (state.Mode() != WrapMode::Once && state.Mode() != WrapMode::Default)) return;
    playing = false;
    end.TrySet();
}

} // namespace Corvane
