#pragma once
#include "corvane/assets/AssetHold.h"
#include "corvane/audio/AudioClip.h"
#include "corvane/audio/AudioMixer.h"
#include "corvane/scene/Component.h"

namespace Corvane {

/// Plays sounds: the clip that it holds, and any number of others once and over it. Its time follows the frames,
/// whatever the time scale is, so it is the same with and without a sound device. Switched off, it stops.
class AudioSource final : public Component {
    FIELDS(AudioSource, clip, mixer, group, volume, pitch, loop, mute, playOnAwake, spatialBlend)
public:
    static constexpr FieldRange fieldRanges[] = {{"volume", 0, 1}, {"pitch", -10, 10}, {"spatialBlend", 0, 1}};
    static constexpr float NearDistance = 10; // from the listener; beyond it, what is twice as far is half as loud

    Ref<AudioClip> clip;
    Ref<AudioMixer> mixer; // absent: only its own volume counts
    std::string group;     // of the mixer
    float volume = 1;
    float pitch = 1; // also the speed, backwards when negative; a sound played once keeps the one that it began with
    bool loop = false, mute = false;
    bool playOnAwake = false; // and each time it is switched on again
    float spatialBlend = 0;   // how much it counts where it is

    /// Plays its clip from the beginning, or backwards from the end, in place of what it played of it before.
    void Play();
    /// Plays a sound once, over everything else.
    void PlayOneShot(AudioClip& sound, float relativeVolume = 1);
    /// Ends everything it plays.
    void Stop();
    /// Holds everything it plays until it goes on or plays something new.
    void Pause();
    void Unpause();
    bool IsPlaying() const;
    /// Lets its fields be heard at once; without this they count from its next update.
    void Apply();

    /// Where its clip stands, in samples of one channel. After its end that is 0.
    int SamplePosition() const { return int(main.position); }
    void SetSamplePosition(int position);

protected:
    void OnEnable() override;
    void OnDisable() override;
    void Update() override;
    void OnPause(bool) override { HoldOrResumeVoices(); }

private:
    /// A clip on its way. The voice only follows it.
    struct Playing {
        Ref<AudioClip> clip;
        float volume = 1, pitch = 1;
        bool loops = false;
        double position = 0;
        std::unique_ptr<Voice> voice{};
        bool isVoiceReversed = false;
        AssetHold hold{}; // it is heard to its end, also when the pop-up or scene that brought it has gone

        int VoicePosition() const { return isVoiceReversed ? clip->Length() - 1 - int(position) : int(position); }
    };
    Playing Begin(AudioClip& sound, float relativeVolume, bool loops) const;
    float Loudness() const;
    void Follow(Playing& playing) const;
    bool IsHeld() const;
    void HoldOrResumeVoices();
    static bool IsOver(const Playing& playing, float secondsAgo = 0);

    Playing main;
    std::vector<Playing> shots;
    bool isRunning = false; // the main clip
    bool isPaused = false;
};

} // namespace Corvane
