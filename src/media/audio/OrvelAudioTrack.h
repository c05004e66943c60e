#pragma once
#include "corvane/animation/Timeline.h"
#include "media/audio/Sound.h"

namespace Orvel::ToolKit::Timeline {

/// A sound on a timeline. It pauses and ends with that, and is as loud as its clip weighs, unless it is fired and
/// forgotten: then it plays to its end by itself. One that loops is never forgotten.
class OrvelAudioBehaviour final : public Corvane::Playable {
    FIELDS(OrvelAudioBehaviour, Clip, Group, Loop, Volume, FireAndForget)
public:
    Corvane::Ref<Corvane::AudioClip> Clip;
    std::string Group = "Sound"; // of the AudioController
    bool Loop = false;
    float Volume = 1; // counts from 0 to 1
    bool FireAndForget = false;

    void OnPlay(double time, float speed) override;
    void OnPause() override;
    void OnStop() override;
    void SetWeight(float weight);

private:
    bool FollowsTimeline() const { return sound && (!FireAndForget || sound->Loop()); }

    Audio::SoundPtr sound;
};

struct OrvelAudioClip final : Corvane::TimelineClip {
    FIELDS(OrvelAudioClip, Template)
    OrvelAudioBehaviour Template; // each run plays a copy

    std::string DisplayName() const { return Template.Clip ? Template.Clip->name : "<NULL>"; }
    double ContentDuration() const override { return Template.Clip ? Template.Clip->Seconds() : DefaultDuration; }
    bool Loops() const override { return Template.Loop; }
    std::unique_ptr<Corvane::Playable> CreatePlayable() const override;
};

/// Plays its clips through the groups of the AudioController, so that their volumes and switches count.
///
///     { "type": "OrvelAudioTrack", "clips": [{ "start": 1, "easeOut": 0.2, "Template": { "Clip": "applause" } }] }
class OrvelAudioTrack final : public Corvane::TimelineTrack {
    FIELDS(OrvelAudioTrack, clips)
public:
    std::vector<OrvelAudioClip> clips;

    std::vector<const Corvane::TimelineClip*> Clips() const override;
    void Mix(std::span<const Input> inputs) override;
};

} // namespace Orvel::ToolKit::Timeline
