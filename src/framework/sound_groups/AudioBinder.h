/*
 * Binds the services of the sound groups to a container. DiAudioSystem wraps the container, and
 * each method returns the binder itself, so the calls can be chained.
 */
#pragma once
#include "framework/sound_groups/AudioClipsContainer.h"
#include "framework/sound_groups/SoundGroupsLoader.h"

namespace Orvel::Template::Vizu {

struct AudioBinder {
    Corvane::Container& container;

    /// The services of the sound groups, which need ILanguageState and the settings below.
    AudioBinder& BindAudioDependencies() {
        container.Bind<SoundGroupsLoadService>();
        // Captures the container and not the binder, which may be a temporary that is gone by the
        // time the factory is asked for.
        container.Bind<SoundGroupFactory>().FromFactory(
            [&c = container](const Corvane::Asker&) { return SoundGroupFactory(c); });
        container.Bind<AudioClipsContainer>();
        container.Bind<SoundsLoadingStatus>();
        return *this;
    }
    AudioBinder& BindSoundGroupsLoadServiceSettings(SoundGroupsLoadServiceSettings& settings) {
        container.Bind<SoundGroupsLoadServiceSettings>().FromInstance(settings);
        return *this;
    }
};
inline AudioBinder DiAudioSystem(Corvane::Container& container) { return {container}; }

} // namespace Orvel::Template::Vizu
