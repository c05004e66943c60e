#include "corvane/audio/AudioClip.h"

#include "corvane/assets/Content.h"

namespace Corvane {

AssetMaker AudioClip::Load(const SourcePtr& source, const std::string& name) {
    std::string music = "sound/" + name + ".ogg", effect = "sound/" + name + ".wav";
    if (source->Has(music))
        return [source, music] {
            auto* clip = Build<AudioClip>();
            clip->Decode(source, music).Forget();
            return clip;
        };
    if (!source->Has(effect)) return {};
    return [data = DecodeSound(source->Read(effect))] {
        auto* clip = Build<AudioClip>();
        clip->SetData(data);
        return clip;
    };
}

std::vector<std::string> AudioClip::Names() { return Content::NamesIn("sound", {".ogg", ".wav"}); }

Task<> AudioClip::Decode(SourcePtr source, std::string file) {
    auto decode = [source, file] { return std::make_shared<const SoundData>(DecodeSound(source->Read(file))); };
    try {
        SetData(*co_await OnWorkerThread(decode));
    } catch (const Cancelled&) {
    } catch (const std::exception& error) {
        Log(LogLevel::Error, file + ": " + error.what());
    }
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
