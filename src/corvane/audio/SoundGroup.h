#pragma once
#include "corvane/animation/Tween.h"
#include "corvane/audio/AudioSource.h"

namespace Corvane {

/// One sound of a group, known by the name of its object. It has one voice, and its delays and fades take real time.
class SoundVariation final : public Component {
    FIELDS(SoundVariation, clip, volume, pitch, loop, fadeOutSeconds)
public:
    static constexpr FieldRange fieldRanges[] = {{"volume", 0, 1}, {"pitch", -10, 10}, {"fadeOutSeconds", 0, 3600}};

    Ref<AudioClip> clip;
    float volume = 1, pitch = 1; // with which it begins; fades don't change them
    bool loop = false;
    float fadeOutSeconds = 0.5f;

    struct Options {
        float volume = 1;             // a part of its own
        std::optional<float> pitch{}; // in place of its own
        float delay = 0;              // seconds
        Ref<Transform> follows{};     // it is heard from there
    };
    /// Plays it from the beginning, in place of what it played before.
    void Play(const Options& options);
    void Stop();
    void Pause();
    void Resume();
    /// Also while it waits for its delay; not while it is paused.
    bool IsPlaying() const { return !isPaused && (delayLeft || (source && source->IsPlaying())); }

    /// Takes what it plays to another volume. Another fade, Play and Stop end this one, and `then` isn't called.
    void FadeTo(float newVolume, float seconds, std::function<void()> then = {});
    void FadeOutAndStop(std::function<void()> then = {});

protected:
    void Update() override;
    void OnDisable() override { Stop(); }

private:
    AudioSource& Source();
    void Follow();

    Ref<AudioSource> source;
    Ref<Transform> follows;
    std::optional<float> delayLeft;
    bool isPaused = false;
    Tween fade;
};

/// Sounds that belong together: the variations on the objects below it. While it is enabled, anybody finds it by the
/// name of its object.
class SoundGroup final : public Component {
    FIELDS(SoundGroup, mixer, mixerGroup)
public:
    Ref<AudioMixer> mixer;
    std::string mixerGroup;

    /// The first of this name; null, with a warning, when there is none.
    static SoundGroup* Find(std::string_view groupName);

    /// The active ones, in the order of their objects.
    std::vector<SoundVariation*> Variations() const;
    /// The first of this name, or null.
    SoundVariation* FindVariation(std::string_view variationName) const;

protected:
    void OnEnable() override { all.push_back(this); }
    void OnDisable() override { std::erase(all, this); }

private:
    static inline std::vector<SoundGroup*> all;
};

} // namespace Corvane
