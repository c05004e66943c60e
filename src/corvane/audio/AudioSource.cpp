#include "corvane/audio/AudioSource.h"

#include "corvane/audio/AudioListener.h"
#include "corvane/core/Clock.h"

#include <algorithm>
#include <cmath>

namespace Corvane {

void AudioSource::OnEnable() {
    if (playOnAwake) Play();
}

void AudioSource::Play() {
    if (!clip || !IsActiveAndEnabled()) return;
    Unpause();
    main = {clip, 1, pitch, loop};
    main.hold = AssetHold(clip->origin);
    isRunning = true;
    Follow(main);
}

void AudioSource::PlayOneShot(AudioClip& sound, float relativeVolume) {
    if (!IsActiveAndEnabled()) return;
    Unpause();
    Playing& shot = shots.emplace_back(Playing{&sound, relativeVolume, pitch});
    shot.hold = AssetHold(sound.origin);
    Follow(shot);
}

void AudioSource::Stop() {
    main = {};
    shots.clear();
    isRunning = isPaused = false;
}

void AudioSource::Pause() {
    isPaused = true;
    HoldVoices(true);
}

void AudioSource::Unpause() {
    if (std::exchange(isPaused, false)) HoldVoices(isInBackground);
}

void AudioSource::OnPause(bool paused) {
    isInBackground = paused;
    HoldVoices(paused || isPaused);
}

void AudioSource::HoldVoices(bool hold) {
    auto apply = [hold](Playing& playing) {
        if (playing.voice) hold ? playing.voice->Pause() : playing.voice->Resume();
    };
    apply(main);
    std::ranges::for_each(shots, apply);
}

bool AudioSource::IsPlaying() const {
    return !isPaused && (isRunning || std::ranges::any_of(shots, [](const Playing& shot) { return !IsOver(shot); }));
}

void AudioSource::SetSamplePosition(int position) {
    main.position = position;
    if (isRunning && main.voice) main.voice->SetPosition(position);
}

bool AudioSource::IsOver(const Playing& playing, float secondsAgo) {
    if (!playing.clip) return true;
    const AudioClip& clip = *playing.clip;
    return clip.IsReady() && playing.position >= double(clip.Length()) + double(secondsAgo) * clip.Rate();
}

float AudioSource::Loudness() const {
    if (mute || !AudioListener::IsThere()) return 0;
    return mixer ? volume * mixer->VolumeOf(group) : volume;
}

/// Gives it a voice as soon as its clip can be heard, and the present volume and pitch.
void AudioSource::Follow(Playing& playing) const {
    if (!playing.clip || !playing.clip->IsReady()) return;
    float loudness = Loudness() * playing.volume;
    if (!playing.voice) {
        playing.voice = playing.clip->Start({loudness, playing.pitch, playing.loops, int(playing.position)});
        return;
    }
    playing.voice->SetVolume(loudness);
    playing.voice->SetPitch(playing.pitch);
}

void AudioSource::Update() {
    if (isPaused || isInBackground) return;
    auto advance = [this](Playing& playing) {
        Follow(playing);
        if (playing.clip && playing.clip->IsReady())
            playing.position += double(Time().unscaledDelta) * playing.clip->Rate() * std::max(playing.pitch, 0.0f);
    };
    std::ranges::for_each(shots, advance);
    // The device runs a little behind the frames, so a voice may finish its last moments.
    std::erase_if(shots, [](const Playing& shot) { return IsOver(shot, 0.25f); });
    if (!isRunning) return;
    main.pitch = pitch;
    advance(main);
    if (!IsOver(main)) return;
    if (loop && main.clip) {
        main.position = std::fmod(main.position, main.clip->Length());
        if (main.voice && !main.loops) main.voice->SetPosition(int(main.position));
        return;
    }
    isRunning = false;
    main.position = 0;
    main.hold = {};
    if (main.loops) main.voice = nullptr;
}

} // namespace Corvane
