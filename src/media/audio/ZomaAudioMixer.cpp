#include "media/audio/ZomaAudioMixer.h"

#include "media/LoadResource.h"

namespace Orvel::ToolKit::Audio::ZomaAudioMixer {

using namespace Corvane;

AudioMixer* Mixer() { return LoadResource<AudioMixer>(ResourcePath); }

AudioMixerGroup GetGroup(const std::string& name) {
    AudioMixer* mixer = Mixer();
    return mixer && mixer->groups.Contains(name) ? AudioMixerGroup{mixer, name} : AudioMixerGroup{};
}

bool SetFloat(const std::string& name, float value, bool convertDB) {
    AudioMixer* mixer = Mixer();
    return mixer && mixer->SetValue(name, convertDB ? AudioVolumeToDecibel(value) : value);
}

std::optional<float> GetFloat(const std::string& name, bool convertDB) {
    const AudioMixer* mixer = Mixer();
    const std::optional<float> value = mixer ? mixer->Value(name) : std::nullopt;
    return value && convertDB ? DecibelToAudioVolume(*value) : value;
}

bool ClearFloat(const std::string& name) {
    AudioMixer* mixer = Mixer();
    return mixer && mixer->ClearValue(name);
}

} // namespace Orvel::ToolKit::Audio::ZomaAudioMixer
