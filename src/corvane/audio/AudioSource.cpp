/*
 * Each clip under way is a Playing whose position, in samples, Update moves on by the unscaled
 * time of the frame; its voice on the sound device only has to match. Begin builds one and Follow
 * gives it a voice, for the main clip as for the shots. So a lost voice can be replaced where the
 * clip stands, and a clip without a voice still ends on time.
 */
#include "corvane/audio/AudioSource.h"

#include "corvane/audio/AudioListener.h"
#include "corvane/core/Clock.h"
#include "corvane/scene/Transform.h"
#include "corvane/scene/World.h"

#include <algorithm>
#include <cmath>

namespace Corvane {

void AudioSource::OnEnable() {
    if (playOnAwake) Play();
}

void AudioSource::OnDisable() {
    // A main clip that ended by itself may still be sounding its last moments. Its voice is handed
    // over before Stop, which would cut it off.
    if (!isRunning && main.voice && AudioClip::speaker) AudioClip::speaker->PlayOut(std::move(main.voice));
    Stop();
}

AudioSource::Playing AudioSource::Begin(AudioClip& sound, float relativeVolume, bool loops) const {
    // Backwards it begins at the last sample: a clip of 100 samples starts at 99, which
    // VoicePosition turns into 0 of the reversed sound.
    Playing playing{&sound, relativeVolume, pitch, loops, pitch < 0 ? std::max(sound.Length() - 1.0, 0.0) : 0};
    playing.hold = AssetHold(sound.origin);
    Follow(playing);
    return playing;
}

void AudioSource::Play() {
    if (!clip || !IsActiveAndEnabled()) return;
    // This comes before Begin, which gives no voice while the source is held. Paused shots go on
    // with it.
    Unpause();
    main = Begin(*clip, 1, loop);
    isRunning = !IsOver(main);
}

void AudioSource::PlayOneShot(AudioClip& sound, float relativeVolume) {
    if (!IsActiveAndEnabled()) return;
    Unpause();
    shots.push_back(Begin(sound, relativeVolume, false));
}

void AudioSource::Stop() {
    main = {};
    shots.clear();
    isRunning = isPaused = false;
}

void AudioSource::Pause() {
    isPaused = true;
    HoldOrResumeVoices();
}

void AudioSource::Unpause() {
    if (std::exchange(isPaused, false)) HoldOrResumeVoices();
}

/// It asks the world, since OnPause doesn't reach who is switched off at that moment.
bool AudioSource::IsHeld() const { return isPaused || world->IsPaused(); }

void AudioSource::HoldOrResumeVoices() {
    // Whether it is held is asked anew, so Unpause during a pause of the world leaves the voices
    // paused.
    auto apply = [hold = IsHeld()](Playing& playing) {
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
    if (isRunning && main.voice && main.clip) main.voice->SetPosition(main.VoicePosition());
}

void AudioSource::Apply() {
    for (Playing& shot : shots) Follow(shot);
    if (!isRunning) return;
    // Shots keep the pitch they began with. When the sign changes here, Follow starts a voice in
    // the other direction.
    main.pitch = pitch;
    Follow(main);
}

bool AudioSource::IsOver(const Playing& playing, float secondsAgo) {
    if (!playing.clip || playing.clip->IsEmpty()) return true;
    const AudioClip& clip = *playing.clip;
    // At 44100 samples a second, 0.25 seconds let a clip of 1000 samples run on to 12025.
    const double beyond = double(secondsAgo) * clip.Rate();
    return playing.pitch < 0 ? playing.position < -beyond : playing.position >= clip.Length() + beyond;
}

float AudioSource::Loudness() const {
    const AudioListener* listener = AudioListener::Present();
    if (mute || !listener) return 0;
    const float loudness = mixer ? volume * mixer->VolumeOf(group) : volume;
    if (spatialBlend <= 0) return loudness;
    const float distance = Distance(GetTransform().Position(), listener->GetTransform().Position());
    // At distance 40 the quotient is 10 / 40 = 0.25, and a blend of 0.5 makes that 0.625. Anything
    // nearer than 10 counts as 10, so closeness adds no loudness.
    return loudness * std::lerp(1.0f, NearDistance / std::max(distance, NearDistance), spatialBlend);
}

/// Gives it a voice as soon as its clip can be heard, and the present volume and pitch.
void AudioSource::Follow(Playing& playing) const {
    if (!playing.clip || playing.clip->IsEmpty()) return;
    float loudness = Loudness() * playing.volume;
    const bool backwards = playing.pitch < 0;
    const float speed = std::abs(playing.pitch);
    if (playing.voice && !playing.voice->IsLost() && playing.isVoiceReversed == backwards) {
        playing.voice->SetVolume(loudness);
        playing.voice->SetPitch(speed);
        return;
    }
    if (IsHeld()) { // a new one would sound at once
        playing.voice = nullptr;
        return;
    }
    // VoicePosition reads this flag, so it is set before the voice starts.
    playing.isVoiceReversed = backwards;
    playing.voice = playing.clip->Start({loudness, speed, playing.loops, playing.VoicePosition()}, backwards);
}

void AudioSource::Update() {
    if (IsHeld()) return;
    Apply();
    auto advance = [](Playing& playing) {
        if (playing.clip && !playing.clip->IsEmpty())
            playing.position += double(Time().unscaledDelta) * playing.clip->Rate() * playing.pitch;
    };
    std::ranges::for_each(shots, advance);
    // The device runs a little behind the frames, so a voice may finish its last moments.
    std::erase_if(shots, [](const Playing& shot) { return IsOver(shot, 0.25f); });
    if (!isRunning) return;
    advance(main);
    if (!IsOver(main)) return;
    if (loop && main.clip && !main.clip->IsEmpty()) {
        // In a clip of 1000 samples, 1050 becomes 50 and, backwards, -30 becomes 970.
        main.position -= std::floor(main.position / main.clip->Length()) * main.clip->Length();
        // A voice begun as a loop goes round by itself; one begun before loop was switched on must
        // be sent back.
        if (main.voice && !main.loops) main.voice->SetPosition(main.VoicePosition());
        return;
    }
    isRunning = false;
    main.position = 0;
    main.hold = {};
    // A looping voice would go round for ever once loop is switched off. Any other may finish its
    // last moments.
    if (main.loops) main.voice = nullptr;
}

} // namespace Corvane
