#pragma once
#include "corvane/audio/AudioClip.h"
#include "corvane/core/EnumNames.h"

namespace Orvel::Yumbalo {

/// Groups of the mixer, by name.
enum class AudioGroupName { Music = 0, UI = 1, Gameplay = 2, Loop = 3, VictoryJiggle = 4 };
ENUM_NAMES(AudioGroupName, Music, UI, Gameplay, Loop, VictoryJiggle)

/// What the game lets be heard, as far as its settings allow.
class IAudioManager {
public:
    virtual ~IAudioManager() = default;
    /// An absent clip plays nothing.
    virtual void PlaySound(Corvane::Ref<Corvane::AudioClip> clip, AudioGroupName group, bool randomPitch) = 0;
    /// Round and round, in place of the music before.
    virtual void PlayMusic(Corvane::Ref<Corvane::AudioClip> clip) = 0;
    /// Reads the switch for sounds again; switched off, those that play end.
    virtual void UpdateSound() = 0;
    /// Reads the switch for music again. Music that plays already goes on; after a time without, the last one begins
    /// again.
    virtual void UpdateMusic() = 0;
    /// All but the music.
    virtual void StopAllSounds() = 0;
    /// What belongs to the level itself, for a pause: the belt and the customers.
    virtual void StopLevelSounds() = 0;
};

} // namespace Orvel::Yumbalo
