/*
 * Keeps a list of sounds by name in step with the sound groups that exist. Each filler collects
 * the variations below its object on Wake and adds them to the shared container;
 * AudioClipsContainerFiller takes its own out again when destroyed.
 */
#include "framework/sound_groups/AudioClipsContainer.h"

#include "corvane/scene/SceneObject.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

void AudioClipsContainer::AddAudioClips(const std::vector<PooledAudioClip>& audioClips) {
    for (const PooledAudioClip& clip : audioClips) AddAudioClip(clip);
}

const PooledAudioClip& AudioClipsContainer::GetAudioClip(const std::string& clipName) const {
    // The reference points into the map, so adding or removing other names leaves it valid.
    if (auto found = clips.find(clipName); found != clips.end()) return found->second;
    throw AudioClipsContainerException(
        "Clip with name " + clipName +
        " not found.\n Check that the groups are loaded. (use SoundsLoadingStatus.Loaded)");
}

void AudioClipsContainer::RemoveAudioClips(const std::vector<PooledAudioClip>& audioClips) {
    for (const PooledAudioClip& clip : audioClips) RemoveAudioClip(clip);
}

static std::vector<PooledAudioClip> ClipsOf(const SoundGroup& group) {
    std::vector<PooledAudioClip> clips;
    // The names come from the scene objects that carry the group and its variations.
    for (const SoundVariation* variation : group.Variations())
        clips.push_back({group.Owner().name, variation->Owner().name});
    return clips;
}

void AudioClipsContainerFiller::Wake() {
    const auto* group = Owner().GetInChildren<SoundGroup>();
    if (!group) throw NullReference("there is no SoundGroup on or below it");
    // Remembered, so that OnDestroy removes the names added here without searching the group
    // again.
    clips = ClipsOf(*group);
    container->AddAudioClips(clips);
}

void AudioClipsContainerFiller::OnDestroy() {
    if (container) container->RemoveAudioClips(clips);
}

void GlobalAudioClipsContainerFiller::Wake() {
    // Keeps no list of what it added, as nothing is removed later.
    for (const SoundGroup* group : Owner().GetAllInChildren<SoundGroup>()) container->AddAudioClips(ClipsOf(*group));
}

} // namespace Orvel::Template::Vizu
