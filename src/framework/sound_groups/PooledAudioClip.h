#pragma once
#include "corvane/audio/SoundGroup.h"

namespace Orvel::Template::Vizu {

/// A variation of a sound group, by their names; see SoundVariation for what it does. While there is no such variation
/// nothing happens, no callback is called, and it answers 0 and false; a missing group is a warning.
struct PooledAudioClip {
    std::string Group, ClipName;

    /// `volumePercentage` is a part of its own volume: 1 is all of it.
    void Play(float volumePercentage = 1, std::optional<float> pitch = {}, float delaySoundTime = 0) const;
    /// Ends when it no longer plays.
    Corvane::Task<> PlayAsync(float volumePercentage = 1, std::optional<float> pitch = {},
                              float delaySoundTime = 0) const;
    void PlayOnTransform(Corvane::Ref<Corvane::Transform> transform, float volumePercentage = 1,
                         std::optional<float> pitch = {}, float delaySoundTime = 0) const;

    void Stop() const;
    void Pause() const;
    void Resume() const;
    void Fade(float newVolume, float fadeTime, std::function<void()> completionCallback = {}) const;
    void FadeOutAndStop(std::function<void()> actionCallback = {}) const;

    /// The one that it was given in its template.
    float Volume() const;
    bool IsPlay() const;
};

} // namespace Orvel::Template::Vizu
