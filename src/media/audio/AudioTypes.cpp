/*
 * Registers the audio folder's classes in one list; a further class that authored data shall name
 * belongs in it, too.
 */
#include "corvane/core/Register.h"
#include "media/MediaTypes.h"
#include "media/audio/AudioController.h"
#include "media/audio/AudioMixerGroupSettings.h"
#include "media/audio/OrvelAudioTrack.h"

namespace Orvel::ToolKit {

void RegisterAudioTypes() {
    Corvane::Register<Audio::AudioController, Audio::AudioMixerGroupSettings, Timeline::OrvelAudioTrack>();
}

} // namespace Orvel::ToolKit
