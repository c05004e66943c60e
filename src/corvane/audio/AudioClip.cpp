#include "corvane/audio/AudioClip.h"

#include "corvane/assets/Content.h"

namespace Corvane {

AssetMaker AudioClip::Load(const SourcePtr& source, const std::string& name) {
    std::string music = "sound/" + name + ".ogg", effect = "sound/" + name + ".wav";
    auto build = [source](const std::string& file) {
        auto* clip = Build<AudioClip>();
        clip->samples = [source, file] { return DecodeSound(source->Read(file)); };
        return clip;
    };
    if (source->Has(music))
        return [build, music, size = MeasureSound(source->Read(music))] {
            AudioClip* clip = build(music);
            clip->size = size;
            clip->Decode(music).Forget();
            return clip;
        };
    if (!source->Has(effect)) return {};
    return [build, effect, data = DecodeSound(source->Read(effect))] {
        AudioClip* clip = build(effect);
        clip->Hold(data);
        return clip;
    };
}

std::vector<std::string> AudioClip::Names() { return Content::NamesIn("sound", {".ogg", ".wav"}); }

Task<> AudioClip::Decode(std::string file) {
    auto decode = [read = samples] { return std::make_shared<const SoundData>(read()); };
    try {
        Hold(*co_await OnWorkerThread(decode));
    } catch (const Cancelled&) {
    } catch (const std::exception& error) {
        Log(LogLevel::Error, file + ": " + error.what());
    }
}

void AudioClip::SetData(const SoundData& data) {
    samples = [data] { return data; };
    Hold(data);
}

void AudioClip::Hold(const SoundData& data) {
    size = {data.Length(), data.rate};
    isReady = size.length > 0;
    reversed = nullptr;
    if (speaker) sound = speaker->Hold(data);
}

std::unique_ptr<Voice> AudioClip::Start(const VoiceOptions& options, bool backwards) {
    if (!sound || !speaker) return nullptr;
    if (backwards && !reversed) reversed = speaker->Hold(Reversed(samples()));
    return speaker->Start(backwards ? reversed : sound, options);
}

} // namespace Corvane
