/*
 * Lets a timeline drive sounds of the AudioController's groups. Each run gets its own copy of a
 * clip's template; that starts the sound on its first OnPlay and takes up the same one after a
 * pause, while Mix passes the weights on.
 */
#include "media/audio/OrvelAudioTrack.h"

#include "media/audio/AudioController.h"

namespace Orvel::ToolKit::Timeline {

void OrvelAudioBehaviour::OnPlay(double time, float speed) {
    // A sound that was fired and forgotten isn't set back or started again when the timeline
    // resumes.
    if (sound && !FollowsTimeline()) return;
    // Silent until it stands at its time.
    if (!sound) sound = Audio::AudioController::GetGroup(Group).Play(Clip, nullptr, 0, speed, Loop, false, 0);
    if (!sound) return;
    sound->SetTime(float(time));
    sound->SetVolume(std::clamp(Volume, 0.0f, 1.0f));
    sound->SetPaused(false);
}

void OrvelAudioBehaviour::OnPause() {
    if (FollowsTimeline()) sound->SetPaused(true);
}

void OrvelAudioBehaviour::OnStop() {
    if (FollowsTimeline()) sound->Destroy();
}

void OrvelAudioBehaviour::SetWeight(float weight) {
    // Its source is gone, so the sound is over; letting go of it allows the next OnPlay to start a
    // new one.
    if (sound && !sound->Source()) sound = nullptr;
    // With a Volume of 3 and a weight of 0.5 this gives 0.5, since the volume is limited first.
    if (FollowsTimeline()) sound->SetVolume(std::clamp(Volume, 0.0f, 1.0f) * weight);
}

std::unique_ptr<Corvane::Playable> OrvelAudioClip::CreatePlayable() const {
    return std::make_unique<OrvelAudioBehaviour>(Template);
}

std::vector<const Corvane::TimelineClip*> OrvelAudioTrack::Clips() const {
    std::vector<const Corvane::TimelineClip*> all;
    for (const OrvelAudioClip& clip : clips) all.push_back(&clip);
    return all;
}

void OrvelAudioTrack::Mix(std::span<const Input> inputs) {
    // The cast holds because Clips returns only OrvelAudioClips, and these create no other
    // playable.
    for (const Input& input : inputs) static_cast<OrvelAudioBehaviour&>(*input.playable).SetWeight(input.weight);
}

} // namespace Orvel::ToolKit::Timeline
