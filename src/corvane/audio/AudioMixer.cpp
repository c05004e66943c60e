/*
 * Keeps volumes by group, where a value set at run time in decibels takes precedence over the
 * group's own linear volume. Callers name exposed values, which lead to groups, so two values
 * exposed for one group share a single setting.
 */
#include "corvane/audio/AudioMixer.h"

#include <algorithm>
#include <cmath>

namespace Corvane {

// A volume of 0.5 gives about -6 dB. Zero and below are caught first, as their logarithm isn't
// finite.
float ToDecibels(float volume) { return volume > 0 ? 20 * std::log10(volume) : -144; }

float FromDecibels(float decibels) { return std::pow(10.0f, decibels / 20); }

const AudioMixer::Group* AudioMixer::Find(const std::string& group) const {
    auto found = std::ranges::find(groups, group, &Group::name);
    return found == groups.end() ? nullptr : &*found;
}

float AudioMixer::VolumeOf(const std::string& group) const {
    // Not limited to 1: a setting of 20 dB gives a volume of 10.
    if (const float* decibels = setDecibels.Find(group)) return FromDecibels(*decibels);
    const Group* found = Find(group);
    return found ? found->volume : 1;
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
    // Tells whether the name is exposed, not whether a value had been set.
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
        if (!Find(group)) throw Error(value + " is exposed, but there is no group \"" + group + '"');
}

} // namespace Corvane
