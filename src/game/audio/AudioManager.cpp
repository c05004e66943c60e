/*
 * Keeps one audio source for each group, made on first use, and plays clips on them as far as the
 * two switches and the mixer allow. The switches are copies of the settings, read at construction
 * and again by UpdateSound and UpdateMusic.
 */
#include "game/audio/AudioManager.h"

#include "corvane/scene/World.h"
#include "corvane/system/Random.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

// The field loading is declared last, so the mixer, the map and the switches exist already when
// LoadMixer begins to run.
AudioManager::AudioManager(IPrefsService& prefsService) : prefsService(prefsService), loading(LoadMixer()) {}

Task<> AudioManager::LoadMixer() { mixer = co_await Assets::Load<AudioMixer>("AudioMixer"); }

/// On an object that stays when scenes change, so that nothing is cut off.
AudioSource& AudioManager::SourceOf(AudioGroupName group) {
    // A reference into the map: what is assigned to it below is kept for the next call. An entry
    // whose source is empty is filled anew. The mixer is dereferenced further down, so callers
    // must have checked it.
    Ref<AudioSource>& source = audioSources[group];
    if (source) return *source;
    SceneObject& object = world->Create(EnumText(group) + " sound");
    world->KeepAcrossScenes(object);
    source = &object.Add<AudioSource>();
    source->mixer = &*mixer;
    source->group = EnumText(group);
    return *source;
}

AudioSource& AudioManager::PrepareLoop(AudioGroupName group, Ref<AudioClip> clip) {
    AudioSource& source = SourceOf(group);
    source.loop = true;
    source.clip = clip;
    return source;
}

void AudioManager::Stop(AudioGroupName group) {
    // Looks without adding, so that stopping a group that has never played makes no source for it.
    auto source = audioSources.find(group);
    if (source != audioSources.end() && source->second) source->second->Stop();
}

void AudioManager::PlaySound(Ref<AudioClip> clip, AudioGroupName group, bool randomPitch) {
    if (!clip || !soundEnabled || !mixer) return;
    // A loop takes the place of the clip before it, while the other groups use PlayOneShot. The
    // random pitch has no effect on it.
    if (group == AudioGroupName::Loop) return PrepareLoop(group, clip).Play();
    AudioSource& source = SourceOf(group);
    source.pitch = randomPitch ? Random::Range(0.8f, 1.2f) : 1;
    source.PlayOneShot(*clip);
}

void AudioManager::PlayMusic(Ref<AudioClip> clip) {
    if (!clip || !mixer) return;
    AudioSource& source = PrepareLoop(AudioGroupName::Music, clip); // also while it is off, for when it is switched on
    if (musicEnabled) source.Play();
}

void AudioManager::UpdateSound() {
    // Sounds that are ended here don't come back when the switch is on again; UpdateMusic does
    // that for music alone.
    soundEnabled = IsSwitchedOn(prefsService, SettingsSound);
    if (!soundEnabled) StopAllSounds();
}

void AudioManager::UpdateMusic() {
    musicEnabled = IsSwitchedOn(prefsService, SettingsMusic);
    if (!musicEnabled) return StopMusic();
    if (mixer && !SourceOf(AudioGroupName::Music).IsPlaying()) SourceOf(AudioGroupName::Music).Play();
}

void AudioManager::StopAllSounds() {
    StopLevelSounds();
    Stop(AudioGroupName::UI);
    Stop(AudioGroupName::VictoryJiggle);
}

void AudioManager::StopLevelSounds() {
    Stop(AudioGroupName::Loop);
    Stop(AudioGroupName::Gameplay);
}

} // namespace Orvel::Yumbalo
