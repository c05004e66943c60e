#include "corvane/audio/AudioMixer.h"

#include <cmath>

namespace Corvane {

float ToDecibels(float volume) { return volume > 0 ? 20 * std::log10(volume) : -144; }

float FromDecibels(float decibels) { return std::pow(10.0f, decibels / 20); }

float AudioMixer::VolumeOf(const std::string& group) const {
    if (const float* decibels = setDecibels.Find(group)) return FromDecibels(*decibels);
    const float* volume = groups.Find(group);
    return volume ? *volume : 1;
}

bool AudioMixer::SetValue(const std::string& value, float decibels) {
    const std::string* group = exposed.Find(value);
    if (!group || std::isnan(decibels)) return false;
    setDecibels[*group] = decibels;
    return true;
}

bool AudioMixer::ClearValue(const std::string& value) {
    const std::string* group = exposed.Find(value);
    if (group) setDecibels.Erase(*group);
    return group;
}

std::optional<float> AudioMixer::Value(const std::string& value) const {
    const std::string* group = exposed.Find(value);
    if (!group) return std::nullopt;
    const float* decibels = setDecibels.Find(*group);
    return decibels ? *decibels : ToDecibels(VolumeOf(*group));
}

void AudioMixer::AfterLoad() {
    for (const auto& [value, group] : exposed)
        if (!groups.Contains(group)) throw Error(value + " is exposed, but there is no group \"" + group + '"');
}

} // namespace Corvane
