#pragma once
#include "corvane/audio/AudioClip.h"
#include "corvane/audio/AudioMixer.h"
#include "corvane/scene/Component.h"

namespace Corvane {

/// Plays sounds: one clip that it holds, and any number of others once over it. Its time follows the frames, whatever
/// the time scale is, so it is the same with and without a sound device. It falls silent when it is switched off.
class AudioSource final : public Component {
    FIELDS(AudioSource, clip, mixer, group, volume, pitch, loop, mute, playOnAwake)
public:
    Ref<AudioClip> clip;
    Ref<AudioMixer> mixer; // absent: only its own volume counts
    std::string group;     // of the mixer
    float volume = 1;
    float pitch = 1; // also the speed; sounds played once keep the one that they began with
    bool loop = false, mute = false;
    bool playOnAwake = false; // each time it is switched on

    /// Plays the clip from its beginning, in place of itself.
    void Play();
    /// Plays a clip over all others, once.
    void PlayOneShot(AudioClip& sound, float relativeVolume = 1);
    /// Ends everything it plays.
    void Stop();
    /// Holds everything it plays until `Unpause`, or until it plays something new.
    void Pause();
    void Unpause();
    /// Whether anything of it sounds now.
    bool IsPlaying() const;

    /// Where the clip stands, in samples of one channel; at its end it is back at 0.
    int SamplePosition() const { return int(main.position); }
    void SetSamplePosition(int position);

protected:
    void OnEnable() override;
    void OnDisable() override { Stop(); }
    void Update() override;
    void OnPause(bool paused) override;

private:
    /// One clip on its way. The voice only follows it.
    struct Playing {
        Ref<AudioClip> clip;
        double position = 0;
        float volume = 1, pitch = 1;
        std::unique_ptr<Voice> voice;
    };

    Playing main;
    std::vector<Playing> shots;
    bool isPlaying = false, isPaused = false;
};

} // namespace Corvane
