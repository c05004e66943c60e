/*
 * Plays each clip through an audio source of its own, which is added to a host object, and keeps
 * the sounds in a list in the order of their start. Volume, switch and fade belong to the group
 * and reach the sounds when Update goes through them. The same Update drops what has stopped, so
 * it has to be called regularly. Searches share one filtered walk.
 */
#include "media/audio/Group.h"

#include "media/audio/AudioController.h"
#include "media/audio/AudioMixerGroupSettings.h"

namespace Orvel::ToolKit::Audio {

using namespace Corvane;

Group::Group(std::string name)
    : Name(std::move(name)),
      IsIndependent(false),
      MixerGroup(ZomaAudioMixer::GetGroup(Name)) {}

Group::Group(std::string name, AudioMixerGroup mixerGroup, ObjectRef defaultContainer)
    : Name(std::move(name)),
      IsIndependent(true),
      MixerGroup(std::move(mixerGroup)),
      DefaultContainer(defaultContainer) {}

Group::~Group() {
    // Others may hold a sound for longer than the group lives; its pointer back mustn't dangle.
    for (const SoundPtr& sound : sounds) sound->group = nullptr;
}

SceneObject* Group::HostFor(ObjectRef gameObj) const {
    // The controller is asked for in any case: it is what updates this group.
    SceneObject* usual = IsIndependent ? DefaultContainer.Get() : &AudioController::Instance().Owner();
    return gameObj ? gameObj.Get() : usual;
}

AudioMixerGroup Group::GetAudioMixerGroup(const AudioClip& clip) const {
    // The settings count for named groups only; an independent one keeps what its owner gave it.
    if (IsIndependent) return MixerGroup;
    const std::string name = AudioMixerGroupSettings::Instance().GetAudioMixerGroupName(clip);
    return name.empty() ? MixerGroup : ZomaAudioMixer::GetGroup(name);
}

SoundPtr Group::Play(ClipRef clip, ObjectRef gameObj, float spatial, float speed, bool loop, bool dontDestroy,
                     float soundVolume) {
    // The clip is checked before HostFor, which may bring the controller into being, and before
    // the mixer lookup, which needs a real clip.
    SceneObject* host = clip && !clip->IsEmpty() ? HostFor(gameObj) : nullptr;
    if (!host) return nullptr;
    const AudioMixerGroup output = GetAudioMixerGroup(*clip);
    auto& source = host->Add<AudioSource>();
    source.mixer = output.mixer;
    source.group = output.name;
    source.spatialBlend = spatial;
    source.clip = clip;
    source.loop = loop;
    source.pitch = speed;

    SoundPtr sound = sounds.emplace_back(new Sound(*this, source, soundVolume));
    sound->DontDestroy = dontDestroy;
    sound->Update(); // first, or its first moment would be heard at full volume
    source.Play();
    return sound;
}

void Group::StopAll(bool force) {
    for (const SoundPtr& sound : sounds)
        if (force || !sound->DontDestroy) sound->Destroy();
    // Clears the list now, so that SoundsCount is right without waiting for the next update.
    RemoveStopped();
}

void Group::SetEnabled(bool isEnabled) {
    enabled = isEnabled;
    // Hands the new state to the sounds at once instead of in the next frame.
    Update();
}

void Group::SetVolume(float newVolume) {
    volume = newVolume;
    Update();
}

void Group::FadeAll(float duration, float newVolume) {
    for (const SoundPtr& sound : sounds) sound->Fade(duration, newVolume);
}

Sequence<SoundPtr> Group::Where(std::function<bool(const Sound&)> fits) const {
    return Sequence<SoundPtr>([this, fits = std::move(fits)]() -> Walk<SoundPtr> {
        const std::vector<SoundPtr> present = sounds; // who walks may play and stop sounds
        // Asked at each step, so a sound that stops during the walk is left out although the copy
        // has it. One that starts meanwhile isn't in the copy.
        for (const SoundPtr& sound : present)
            if (!sound->Stopped() && fits(*sound)) co_yield sound;
    });
}

Sequence<SoundPtr> Group::Sounds() const {
    return Where([](const Sound&) { return true; });
}

Sequence<SoundPtr> Group::Find(ClipRef clip) const {
    return Where([clip](const Sound& sound) { return sound.Clip() == clip.Get(); });
}

Sequence<SoundPtr> Group::Find(std::string clipName) const {
    return Where([clipName = std::move(clipName)](const Sound& sound) { return sound.Name() == clipName; });
}

void Group::Update() {
    // Comes before the sounds, so that they get this frame's volume. The result is ignored: a
    // group whose fade has a negative end stays, at 0.
    fade.Update(volume);
    for (const SoundPtr& sound : sounds) sound->Update();
    RemoveStopped();
}

void Group::RemoveStopped() {
    for (const SoundPtr& sound : sounds)
        if (sound->Stopped()) {
            sound->Destroy();
            // Once out of the list, the sound is beyond the reach of the destructor, so the link
            // is cut here.
            sound->group = nullptr;
        }
    // A second pass, because erasing inside the loop above would invalidate its iterators. Destroy
    // has taken the source away, which marks what goes.
    std::erase_if(sounds, [](const SoundPtr& sound) { return !sound->Source(); });
}

} // namespace Orvel::ToolKit::Audio
