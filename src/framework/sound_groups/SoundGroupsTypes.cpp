/*
 * Enters the sound components, state behaviours and settings asset into the engine's type register
 * with one call; SoundGroupFactory and SoundGroupsLoadService are not in the list.
 */
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "framework/FrameworkTypes.h"
#include "framework/sound_groups/SoundActionsForAnimation.h"
#include "framework/sound_groups/SoundBehaviours.h"
#include "framework/sound_groups/SoundGroupsLoader.h"

namespace Orvel::Template::Vizu {

void RegisterSoundGroupsTypes() {
    Corvane::Register<AudioClipsContainerFiller, GlobalAudioClipsContainerFiller, SoundActionsForAnimation,
                      SoundBehaviour, SoundFadeBehaviour, SoundGroupsLoader, SoundGroupsLoadServiceSettings>();
}

} // namespace Orvel::Template::Vizu
