#pragma once
#include "corvane/scene/Component.h"

#include <memory>
#include <span>

namespace Corvane {

/// What one clip does during one run of a timeline.
class Playable {
public:
    virtual ~Playable() = default;
    /// The timeline has reached the clip, or goes on in it after a pause: at this time of the clip's content.
    virtual void OnPlay(double time, float speed) = 0;
    /// The timeline has paused in the clip, or left it.
    virtual void OnPause() = 0;
    /// The run is over.
    virtual void OnStop() = 0;
};

/// Something that lies on a track, and where. All times are seconds.
struct TimelineClip {
    FIELDS(TimelineClip, start, duration, clipIn, speed, easeIn, easeOut)
    static constexpr FieldRange fieldRanges[] = {
        {"start", 0, 3600}, {"duration", 0, 3600}, {"clipIn", 0, 3600}, {"speed", 0.01, 10}};
    static constexpr double DefaultDuration = 5;

    float start = 0;
    float duration = 0; // 0: until its content ends
    float clipIn = 0;   // so much of its content is skipped
    float speed = 1;
    float easeIn = 0, easeOut = 0; // in which its weight rises from 0 to 1, and falls again

    virtual ~TimelineClip() = default;
    virtual double ContentDuration() const { return DefaultDuration; }
    /// Whether its content begins anew at its end.
    virtual bool Loops() const { return false; }
    virtual std::unique_ptr<Playable> CreatePlayable() const = 0;
};

/// Clips of one kind, for the timeline on the same object.
class TimelineTrack : public Component {
    FIELDS(TimelineTrack)
public:
    struct Input {
        const TimelineClip* clip = nullptr;
        std::unique_ptr<Playable> playable{};
        float weight = 0; // 0 outside the clip
        bool isPlaying = false;
    };

    /// They must stay as they are during a run.
    virtual std::vector<const TimelineClip*> Clips() const = 0;
    /// Once a frame while the timeline plays, with one input for each clip.
    virtual void Mix(std::span<const Input> inputs) = 0;
};

/// Plays the tracks on its object, in real time like the sounds on them. It stops after its last clip, and when it is
/// switched off.
class Timeline final : public Component {
    FIELDS(Timeline, speed, playOnStart)
public:
    static constexpr FieldRange fieldRanges[] = {{"speed", 0.01, 10}};

    float speed = 1; // a clip keeps the one that it began with
    bool playOnStart = false;

    /// Begins a run, or goes on after a pause.
    void Play();
    void Pause();
    /// Ends the run; the next one begins at 0.
    void Stop();
    bool IsPlaying() const { return isPlaying; }
    double Seconds() const { return time; }

protected:
    void Start() override;
    void Animate() override;
    void OnDisable() override { Stop(); }

private:
    struct Lane {
        Ref<TimelineTrack> track;
        std::vector<TimelineTrack::Input> inputs{};
    };
    void BeginRun();
    void Evaluate();
    void Follow(TimelineTrack::Input& input) const;

    std::vector<Lane> lanes; // of the present run
    double time = 0, end = 0;
    bool isPlaying = false;
    long since = 0; // the frame in which it began to play adds nothing
};

} // namespace Corvane
