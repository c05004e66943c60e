#pragma once
#include "media/audio/Sound.h"

#include <optional>

/// The toolkit's sounds, for who just wants to play one. The game's own go through its AudioManager.
namespace Orvel::ToolKit::Audio {

inline constexpr char GroupNameSound[] = "sfx", GroupNameVoice[] = "voice_main", GroupNameMusic[] = "music";

/// Null without a clip that has samples. With `speedIsTime`, `speed` is the seconds that it shall take; with 0 it plays
/// at its own speed. `timeStart` is in seconds of the clip. Without a group's name it plays in "sfx".
SoundPtr PlaySound(Corvane::Ref<Corvane::AudioClip> clip, float volume = 1, float speed = 1, bool speedIsTime = false,
                   bool loop = false, std::optional<float> timeStart = {}, const std::string& groupName = {});
/// The same with the sound "Sounds/" + `clipPath`; null when there is none.
SoundPtr PlaySound(const std::string& clipPath, float volume = 1, float speed = 1, bool speedIsTime = false,
                   bool loop = false, std::optional<float> timeStart = {}, const std::string& groupName = {});

/// The click of the interface, unless the last one is still heard.
void PlayClick(float volume = 1);
/// That last one, or null.
SoundPtr& ClickSound();

/// The first that hasn't stopped, or null.
SoundPtr FindSound(Corvane::Ref<Corvane::AudioClip> clip);
SoundPtr FindSound(const std::string& clipName);
/// Ends all of this clip, the persistent ones, too.
void AbortSound(Corvane::Ref<Corvane::AudioClip> clip);
void AbortSound(const std::string& clipName);
/// Ends all that aren't persistent.
void AbortAllSounds();

// The volumes of the three groups; a new one is heard at once.
float SoundVolume();
float VoiceVolume();
float MusicVolume();
void SetSoundVolume(float volume);
void SetVoiceVolume(float volume);
void SetMusicVolume(float volume);

} // namespace Orvel::ToolKit::Audio
