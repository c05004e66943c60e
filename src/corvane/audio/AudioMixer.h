#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/core/OrderedMap.h"

#include <optional>

namespace Corvane {

/// Groups of sources whose volumes are set together, by name.
///
///     { "groups": [{"name": "music", "volume": 0.8}], "exposed": { "MusicVolume": "music" } }
class AudioMixer final : public Asset {
    FIELDS(AudioMixer, groups, exposed)
public:
    struct Group {
        FIELDS(Group, name, volume)
        static constexpr FieldRange fieldRanges[] = {{"volume", 0, 1}};

        std::string name;
        float volume = 1;
    };

    std::vector<Group> groups;
    OrderedMap<std::string, std::string> exposed; // names of values, each for the volume of a group in decibels

    /// The first of this name, which is the one that counts; or null.
    const Group* Find(const std::string& group) const;
    /// 1 for a group that it doesn't have.
    float VolumeOf(const std::string& group) const;

    /// Sets an exposed value, which counts in place of its group's own volume until it is cleared. False, and no
    /// change, for a name that isn't exposed and for what is no number.
    bool SetValue(const std::string& value, float decibels);
    bool ClearValue(const std::string& value);
    /// Nothing for a name that isn't exposed.
    std::optional<float> Value(const std::string& value) const;

    /// Throws an Error when an exposed value names a group that isn't there.
    void AfterLoad();

private:
    OrderedMap<std::string, float> setDecibels; // by group
};

/// 0 for a volume of 1; -144 stands for silence.
float ToDecibels(float volume);
float FromDecibels(float decibels);

} // namespace Corvane
