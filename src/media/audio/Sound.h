#pragma once
#include "corvane/audio/AudioSource.h"
#include "media/audio/FadeInfo.h"

namespace Orvel::ToolKit::Audio {

class Group;

/// One playing of a clip, on a source of its own; a Group makes it. It may be kept after its end: then it answers with
/// null, 0 or false, and setting anything does nothing.
class Sound {
public:
    static constexpr char PathToClickAudio[] = "UI/Sounds/SingleClick";
    /// The click of the interface, or null when the content has none.
    static Corvane::AudioClip* Click();

    bool DontDestroy = false; // spared by a StopAll that isn't forced, and when the listener is lost
    float UnloadFade = 0;     // seconds in which it fades out when the listener is lost; negative: it plays on

    /// Null once the group has let go of it.
    Group* GetGroup() const { return group; }
    Corvane::AudioSource* Source() const { return source.Get(); }
    Corvane::AudioClip* Clip() const { return source ? source->clip.Get() : nullptr; }
    /// That of its clip.
    std::string_view Name() const { return Clip() ? std::string_view(Clip()->name) : std::string_view(); }

    bool IsPlaying() const { return source && source->IsPlaying(); }
    /// Ended or destroyed; one that is paused isn't.
    bool Stopped() const;
    explicit operator bool() const { return !Stopped(); }
    bool Paused() const { return !IsPlaying(); }
    void SetPaused(bool paused);

    /// In seconds of the clip; a time that is set stays inside it.
    float Length() const { return Clip() ? float(Clip()->Seconds()) : 0; }
    float Time() const;
    void SetTime(float seconds);

    bool Loop() const { return source && source->loop; }
    void SetLoop(bool loop);
    /// Also the speed; negative: backwards.
    float Pitch() const { return source ? source->pitch : 0; }
    void SetPitch(float pitch);
    /// The seconds that the whole clip takes at that pitch. With 0 it plays at its own speed.
    float PlayLength() const;
    void SetPlayLength(float seconds);

    /// Its own; that of its group comes on top.
    float Volume() const { return volume; }
    void SetVolume(float newVolume);
    /// From its present volume; see FadeInfo::Initialize.
    void Fade(float duration, float newVolume) { fade.Initialize(volume, newVolume, duration); }

    /// Moves its fade on, and lets its volume and its group's be heard.
    void Update();
    /// Counts as stopped from now on, and is heard for so many game seconds more.
    void Destroy(float time = 0);

private:
    friend class Group;
    Sound(Group& group, Corvane::AudioSource& source, float volume) : group(&group), source(&source), volume(volume) {}

    Group* group;
    Corvane::Ref<Corvane::AudioSource> source;
    float volume;
    FadeInfo fade;
};

using SoundPtr = std::shared_ptr<Sound>;

/// The pitch at which a clip of this length takes so many seconds; 1 where there is none, as for 0 seconds.
float PitchToLast(float length, float seconds);

} // namespace Orvel::ToolKit::Audio
