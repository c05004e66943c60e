/*
 * Gives access to the toolkit's one mixer by the names of its groups and values. Every lookup goes
 * through Mixer(), which loads the asset on first use and keeps it per world; without a mixer the
 * other functions return an empty group, false or no value.
 */
#include "media/audio/ZomaAudioMixer.h"

#include "corvane/core/PerWorld.h"
#include "foundation/text/StringExtensions.h"
#include "media/LoadResource.h"

namespace Orvel::ToolKit::Audio::ZomaAudioMixer {

using namespace Corvane;

// Find gives one group for a name, so a group at another address shares its name with that one.
// Three groups of one name give two error lines.
static void ReportRepeatedNames(const AudioMixer& mixer) {
    for (const AudioMixer::Group& group : mixer.groups)
        if (mixer.Find(group.name) != &group)
            Log(Corvane::LogLevel::Error, WithTime("Audio mixer groups must have unique names"));
}

AudioMixer* Mixer() {
    struct Loaded {
        Ref<AudioMixer> mixer;
    };
    Ref<AudioMixer>& mixer = PerWorld<Loaded>().mixer;
    // This early return also keeps the check for repeated names to the call that loads the mixer.
    if (mixer) return mixer.Get();
    mixer = LoadResource<AudioMixer>(ResourcePath);
    if (mixer) ReportRepeatedNames(*mixer);
    return mixer.Get();
}

AudioMixerGroup GetGroup(const std::string& name) {
    AudioMixer* mixer = Mixer();
    return mixer && mixer->Find(name) ? AudioMixerGroup{mixer, name} : AudioMixerGroup{};
}

bool SetFloat(const std::string& name, float value, bool convertDB) {
    AudioMixer* mixer = Mixer();
    return mixer && mixer->SetValue(name, convertDB ? AudioVolumeToDecibel(value) : value);
}

std::optional<float> GetFloat(const std::string& name, bool convertDB) {
    const AudioMixer* mixer = Mixer();
    const std::optional<float> value = mixer ? mixer->Value(name) : std::nullopt;
    // The value is tested before it is read, so a name that isn't exposed stays empty instead of
    // being converted.
    return value && convertDB ? DecibelToAudioVolume(*value) : value;
}

bool ClearFloat(const std::string& name) {
    AudioMixer* mixer = Mixer();
    return mixer && mixer->ClearValue(name);
}

} // namespace Orvel::ToolKit::Audio::ZomaAudioMixer
