#pragma once
#include "framework/sound_groups/AudioClipsContainer.h"

namespace Orvel::Template::Vizu {

/// Takes the events of its object's clips, whose texts name sounds of loaded groups. One that isn't there throws.
class SoundActionsForAnimation final : public Corvane::Component {
    FIELDS(SoundActionsForAnimation, Enable, PlaySound, StopSound, FadeOutAndStop, PauseSound, ResumeSound)
public:
    bool Enable = true; // off: it passes over all events

    void PlaySound(const std::string& clipName) {
        if (Enable) container->GetAudioClip(clipName).Play();
    }
    void StopSound(const std::string& clipName) {
        if (Enable) container->GetAudioClip(clipName).Stop();
    }
    void FadeOutAndStop(const std::string& clipName) {
        if (Enable) container->GetAudioClip(clipName).FadeOutAndStop();
    }
    void PauseSound(const std::string& clipName) {
        if (Enable) container->GetAudioClip(clipName).Pause();
    }
    void ResumeSound(const std::string& clipName) {
        if (Enable) container->GetAudioClip(clipName).Resume();
    }

protected:
    void Construct(AudioClipsContainer& clipsContainer) { container = &clipsContainer; }

private:
    Corvane::Injected<AudioClipsContainer> container;
};

} // namespace Orvel::Template::Vizu
