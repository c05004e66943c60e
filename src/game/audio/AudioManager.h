#pragma once
#include "corvane/assets/Assets.h"
#include "corvane/audio/AudioSource.h"
#include "game/audio/IAudioManager.h"
#include "game/settings/Settings.h"

#include <map>

namespace Orvel::Yumbalo {

/// Plays all sounds of the game, each group on a source of its own. Until its mixer has loaded it is silent.
class AudioManager final : public IAudioManager {
public:
    explicit AudioManager(IPrefsService& prefsService);

    /// Ends when the mixer has loaded: what is asked for earlier isn't heard.
    const Corvane::Task<>& Loaded() const { return loading; }

    void PlaySound(Corvane::Ref<Corvane::AudioClip> clip, AudioGroupName group, bool randomPitch) override;
    void PlayMusic(Corvane::Ref<Corvane::AudioClip> clip) override;
    void UpdateSound() override;
    void UpdateMusic() override;
    void StopMusic() { Stop(AudioGroupName::Music); }
    void StopAllSounds() override;
    void StopLevelSounds() override;

private:
    Corvane::Task<> LoadMixer();
    Corvane::AudioSource& SourceOf(AudioGroupName group);
    Corvane::AudioSource& PrepareLoop(AudioGroupName group, Corvane::Ref<Corvane::AudioClip> clip);
    void Stop(AudioGroupName group);

    IPrefsService& prefsService;
    Corvane::AssetHandle<Corvane::AudioMixer> mixer;
    std::map<AudioGroupName, Corvane::Ref<Corvane::AudioSource>> audioSources;
    bool musicEnabled = IsSwitchedOn(prefsService, SettingsMusic);
    bool soundEnabled = IsSwitchedOn(prefsService, SettingsSound);
    Corvane::Task<> loading;
};

} // namespace Orvel::Yumbalo
