/*
 * Plays the clips of all tracks on an object along one clock. Play builds a lane for each track
 * with a playable for each clip, and Animate moves the time on. Evaluate then starts or holds each
 * playable as the time enters or leaves its clip, and lets the tracks mix the weighted inputs.
 * Pause keeps the lanes, while Stop drops them, so the next Play builds them anew.
 */
#include "corvane/animation/Timeline.h"

#include "corvane/core/Clock.h"
#include "corvane/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace Corvane {

static double DurationOf(const TimelineClip& clip) {
    // Content of 5 s with clipIn 1 at speed 2 lasts (5 - 1) / 2 = 2 s.
    return clip.duration > 0 ? clip.duration : std::max(clip.ContentDuration() - clip.clipIn, 0.0) / clip.speed;
}

static double ContentTime(const TimelineClip& clip, double elapsed) {
    const double time = clip.clipIn + elapsed * clip.speed;
    // With clipIn 1 and speed 2, 3 s into the clip give 7, which is 2 in looping content of 5 s.
    return clip.Loops() && clip.ContentDuration() > 0 ? std::fmod(time, clip.ContentDuration()) : time;
}

static float WeightOf(const TimelineClip& clip, double elapsed) {
    // A ramp of length 0 is never divided by, because inside the clip the seconds aren't negative.
    auto ramp = [](double seconds, float length) { return seconds < length ? float(seconds / length) : 1; };
    return ramp(elapsed, clip.easeIn) * ramp(DurationOf(clip) - elapsed, clip.easeOut);
}

static void Hold(TimelineTrack::Input& input) {
    // The flag is cleared first, so a playable hears of a pause only once, however often it is
    // held.
    if (std::exchange(input.isPlaying, false)) input.playable->OnPause();
}

void Timeline::BeginRun() {
    end = 0;
    for (TimelineTrack* track : Owner().GetAll<TimelineTrack>()) {
        Lane& lane = lanes.emplace_back(Lane{track});
        for (const TimelineClip* clip : track->Clips()) {
            lane.inputs.push_back({clip, clip->CreatePlayable()});
            end = std::max(end, clip->start + DurationOf(*clip));
        }
    }
}

void Timeline::Play() {
    if (isPlaying || !IsActiveAndEnabled()) return;
    if (lanes.empty()) BeginRun();
    isPlaying = true;
    since = Time().frame;
    Evaluate();
}

void Timeline::Pause() {
    isPlaying = false;
    for (Lane& lane : lanes) std::ranges::for_each(lane.inputs, Hold);
}

void Timeline::Stop() {
    Pause();
    time = 0;
    // The lanes are taken out before the calls, so an OnStop that calls Play builds a new run
    // without touching the old one.
    for (Lane& lane : std::exchange(lanes, {}))
        for (TimelineTrack::Input& input : lane.inputs) input.playable->OnStop();
}

void Timeline::Follow(TimelineTrack::Input& input) const {
    const TimelineClip& clip = *input.clip;
    const double elapsed = time - clip.start;
    // The end is outside, so of two clips that meet, only the later one plays at that moment.
    const bool isInside = elapsed >= 0 && elapsed < DurationOf(clip);
    input.weight = isInside ? WeightOf(clip, elapsed) : 0;
    if (!isInside) return Hold(input);
    if (!std::exchange(input.isPlaying, true)) input.playable->OnPlay(ContentTime(clip, elapsed), speed * clip.speed);
}

void Timeline::Evaluate() {
    for (Lane& lane : lanes) {
        if (!lane.track || !lane.track->enabled) {
            // The time goes on meanwhile; once enabled again, the track's clips start at the place
            // reached by then.
            std::ranges::for_each(lane.inputs, Hold);
            continue;
        }
        for (TimelineTrack::Input& input : lane.inputs) Follow(input);
        lane.track->Mix(lane.inputs);
    }
}

void Timeline::Start() {
    if (playOnStart) Play();
}

void Timeline::Animate() {
    if (!isPlaying || since == Time().frame) return;
    time += double(Time().unscaledDelta) * speed;
    if (time >= end) return Stop();
    Evaluate();
}

} // namespace Corvane
