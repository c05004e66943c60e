#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/core/OrderedMap.h"

namespace Corvane {

/// Groups of sources whose volumes are set together, by name.
class AudioMixer final : public Asset {
    FIELDS(AudioMixer, groups)
public:
    static constexpr FieldRange fieldRanges[] = {{"groups", 0, 1}};

    OrderedMap<std::string, float> groups; // volumes from 0 to 1

    /// 1 for a group that it doesn't have.
    float VolumeOf(const std::string& group) const {
        const float* volume = groups.Find(group);
        return volume ? *volume : 1;
    }
};

} // namespace Corvane
