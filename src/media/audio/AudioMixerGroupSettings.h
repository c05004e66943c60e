#pragma once
#include "corvane/audio/AudioClip.h"

namespace Orvel::ToolKit::Audio {

struct LabeledAudioClipGroup {
    FIELDS(LabeledAudioClipGroup, groupName, clips)
    std::string groupName;
    std::vector<Corvane::Ref<Corvane::AudioClip>> clips;
};

/// Clips that go into a certain group of the mixer, whichever group plays them.
class AudioMixerGroupSettings final : public Corvane::Asset {
    FIELDS(AudioMixerGroupSettings, audioGroups)
public:
    std::vector<LabeledAudioClipGroup> audioGroups;

    /// Those of the content; when it has none, that is one error line, and these are empty.
    static AudioMixerGroupSettings& Instance();

    /// The first group that lists the clip; empty when none does.
    std::string GetAudioMixerGroupName(const Corvane::AudioClip& audioClip) const;
};

} // namespace Orvel::ToolKit::Audio
