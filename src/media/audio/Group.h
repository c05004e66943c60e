#pragma once
#include "corvane/core/Sequence.h"
#include "corvane/scene/SceneObject.h"
#include "media/audio/Sound.h"
#include "media/audio/ZomaAudioMixer.h"

namespace Orvel::ToolKit::Audio {

/// Sounds with a volume, a mute switch and a fade in common.
class Group {
public:
    using ClipRef = Corvane::Ref<Corvane::AudioClip>;
    using ObjectRef = Corvane::Ref<Corvane::SceneObject>;

    /// One of the AudioController's: it plays into the mixer's group of its name, unless the settings say otherwise.
    explicit Group(std::string name);
    /// An independent one, whose owner calls Update.
    Group(std::string name, AudioMixerGroup mixerGroup, ObjectRef defaultContainer);
    Group(const Group&) = delete;
    ~Group();

    const std::string Name;
    const bool IsIndependent;
    AudioMixerGroup MixerGroup;
    ObjectRef DefaultContainer;

    /// Plays a clip on an object, with which it ends; without one, on the controller's or the default container.
    /// `spatial` is how much the object's place counts; a negative speed plays backwards. Null without a clip
    /// that has samples, and when an independent group has no object.
    SoundPtr Play(ClipRef clip, ObjectRef gameObj, float spatial, float speed, bool loop, bool dontDestroy,
                  float soundVolume = 1);
    SoundPtr Play(ClipRef clip, float speed = 1, bool loop = false, bool dontDestroy = false) {
        return Play(clip, nullptr, 0, speed, loop, dontDestroy);
    }
    SoundPtr Play(ObjectRef gameObj, ClipRef clip, float speed = 1, bool loop = false, bool dontDestroy = false) {
        return Play(clip, gameObj, gameObj ? 1 : 0, speed, loop, dontDestroy);
    }
    /// Only with `force` the persistent ones, too.
    void StopAll(bool force = false);

    /// Switched off, its sounds play on unheard.
    bool Enabled() const { return enabled; }
    void SetEnabled(bool isEnabled);
    float Volume() const { return volume; }
    void SetVolume(float newVolume);
    /// Fades its own volume, or that of each of its sounds; see FadeInfo::Initialize.
    void Fade(float duration, float newVolume) { fade.Initialize(volume, newVolume, duration); }
    void FadeAll(float duration, float newVolume);

    /// Those that haven't stopped, the oldest first. A walk mustn't outlast the group.
    Corvane::Sequence<SoundPtr> Sounds() const;
    Corvane::Sequence<SoundPtr> Find(ClipRef clip) const;
    Corvane::Sequence<SoundPtr> Find(std::string clipName) const;
    /// With those that have stopped since the last update.
    int SoundsCount() const { return int(sounds.size()); }

    /// Moves all fades on, and lets go of what has stopped.
    void Update();

private:
    Corvane::SceneObject* HostFor(ObjectRef gameObj) const;
    AudioMixerGroup GetAudioMixerGroup(const Corvane::AudioClip& clip) const;
    Corvane::Sequence<SoundPtr> Where(std::function<bool(const Sound&)> fits) const;
    void RemoveStopped();

    std::vector<SoundPtr> sounds;
    bool enabled = true;
    float volume = 1;
    FadeInfo fade;
};

} // namespace Orvel::ToolKit::Audio
