#include "corvane/audio/AudioClip.h"

#include "corvane/assets/Content.h"

namespace Corvane {

Asset* AudioClip::Load(const std::string& name) {
    std::string music = "sound/" + name + ".ogg", effect = "sound/" + name + ".wav";
    bool isMusic = Content::Has(music);
    if (!isMusic && !Content::Has(effect)) return nullptr;
    auto* clip = Build<AudioClip>();
    if (isMusic)
        clip->Decode(Content::Find(music)).Forget();
    else
        clip->SetData(LoadSound(Content::Find(effect)));
    return clip;
}

Task<> AudioClip::Decode(std::filesystem::path file) {
    auto data = co_await OnWorkerThread([file] { return std::make_shared<const SoundData>(LoadSound(file)); });
    SetData(*data);
}

void AudioClip::SetData(const SoundData& data) {
    length = data.Length();
    rate = data.rate;
    if (speaker) sound = speaker->Hold(data);
}

std::unique_ptr<Voice> AudioClip::Start(const VoiceOptions& options) const {
    return sound && speaker ? speaker->Start(sound, options) : nullptr;
}

} // namespace Corvane
