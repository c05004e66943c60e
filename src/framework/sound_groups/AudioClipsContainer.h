#pragma once
#include "framework/sound_groups/PooledAudioClip.h"

#include <map>

namespace Orvel::Template::Vizu {

struct AudioClipsContainerException : Corvane::Error {
    using Error::Error;
};

/// The sounds of all loaded groups, by their names alone.
class AudioClipsContainer {
public:
    /// Of several with one name the first stays.
    void AddAudioClip(const PooledAudioClip& audioClip) { clips.try_emplace(audioClip.ClipName, audioClip); }
    void AddAudioClips(const std::vector<PooledAudioClip>& audioClips);

    /// Good until that name is removed. Throws AudioClipsContainerException for one that it doesn't have.
    const PooledAudioClip& GetAudioClip(const std::string& clipName) const;

    /// By the name alone, whichever group has brought it.
    void RemoveAudioClip(const std::string& clipName) { clips.erase(clipName); }
    void RemoveAudioClip(const PooledAudioClip& audioClip) { RemoveAudioClip(audioClip.ClipName); }
    void RemoveAudioClips(const std::vector<PooledAudioClip>& audioClips);

private:
    std::map<std::string, PooledAudioClip> clips;
};

/// On the template of a sound group: its sounds are in the container as long as the copy lives.
class AudioClipsContainerFiller final : public Corvane::Component {
    FIELDS(AudioClipsContainerFiller)
protected:
    void Construct(AudioClipsContainer& clipsContainer) { container = &clipsContainer; }
    void Wake() override;
    void OnDestroy() override;

private:
    Corvane::Injected<AudioClipsContainer> container;
    std::vector<PooledAudioClip> clips;
};

/// In a scene: puts the sounds of all groups on and below its object into the container, for good.
class GlobalAudioClipsContainerFiller final : public Corvane::Component {
    FIELDS(GlobalAudioClipsContainerFiller)
protected:
    void Construct(AudioClipsContainer& clipsContainer) { container = &clipsContainer; }
    void Wake() override;

private:
    Corvane::Injected<AudioClipsContainer> container;
};

} // namespace Orvel::Template::Vizu
