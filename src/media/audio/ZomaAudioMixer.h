#pragma once
#include "corvane/audio/AudioMixer.h"

namespace Orvel::ToolKit::Audio {

/// A group of a mixer, or none.
struct AudioMixerGroup {
    Corvane::Ref<Corvane::AudioMixer> mixer;
    std::string name;

    explicit operator bool() const { return mixer.IsAlive(); }
};

/// The mixer of all the toolkit's sounds. While the content has none, each call looks for it again, and fails.
namespace ZomaAudioMixer {

inline constexpr char ResourcePath[] = "AudioMixers/ZomaAudioMixer";

/// Or null. When it is loaded, each group that repeats a name is an error line; the first of the name counts.
Corvane::AudioMixer* Mixer();
/// None when it has no group of exactly this name.
AudioMixerGroup GetGroup(const std::string& name);

// Its exposed values: in decibels, or with `convertDB` as volumes from 0 to 1. They fail for any other name.

bool SetFloat(const std::string& name, float value, bool convertDB = false);
std::optional<float> GetFloat(const std::string& name, bool convertDB = false);
bool ClearFloat(const std::string& name);

inline float AudioVolumeToDecibel(float volume) { return Corvane::ToDecibels(volume); }
inline float DecibelToAudioVolume(float decibel) { return Corvane::FromDecibels(decibel); }

} // namespace ZomaAudioMixer

} // namespace Orvel::ToolKit::Audio
