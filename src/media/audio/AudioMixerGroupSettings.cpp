/*
 * Loads the settings on first use, once per world, and looks up the mixer group that they name for
 * a clip.
 */
#include "media/audio/AudioMixerGroupSettings.h"

#include "corvane/core/PerWorld.h"
#include "services/app_config/ConfigSettingsAssetCreator.h"

namespace Orvel::ToolKit::Audio {

using namespace Corvane;

AudioMixerGroupSettings& AudioMixerGroupSettings::Instance() {
    auto& instance = PerWorld<Ref<AudioMixerGroupSettings>>();
    if (!instance)
        instance = &App::ConfigSettingsAssetCreator::CreateFromResources<AudioMixerGroupSettings>(
            "AudioMixers/", "AudioMixerGroupSettings");
    return *instance;
}

std::string AudioMixerGroupSettings::GetAudioMixerGroupName(const AudioClip& audioClip) const {
    for (const LabeledAudioClipGroup& group : audioGroups)
        for (const Ref<AudioClip>& clip : group.clips)
            if (clip.Get() == &audioClip) return group.groupName;
    return {};
}

} // namespace Orvel::ToolKit::Audio
