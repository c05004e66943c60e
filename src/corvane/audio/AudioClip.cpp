/*
 * Loads sounds in two steps: Load reads and decodes or measures the file, and the maker it returns
 * builds the clip and hands samples to the device. Music keeps its encoded bytes and is streamed,
 * while effects are held by the device decoded. If a name has both files, the music wins.
 */
#include "corvane/audio/AudioClip.h"

#include "corvane/assets/Content.h"
#include "corvane/core/Log.h"

namespace Corvane {

AssetMaker AudioClip::Load(const SourcePtr& source, const std::string& name) {
    const std::string musicFile = "sound/" + name + ".ogg", effectFile = "sound/" + name + ".wav";
    if (source->Has(musicFile)) {
        auto bytes = std::make_shared<const std::string>(source->Read(musicFile));
        return [musicFile, bytes, size = MeasureSound(*bytes)] {
            if (size.length == 0) Log(LogLevel::Error, musicFile + ": Can't read the sound");
            auto* clip = Build<AudioClip>();
            clip->samples = [bytes] { return DecodeSound(*bytes); };
            clip->music = bytes;
            clip->size = size;
            return clip;
        };
    }
    // An empty maker tells the caller that there is no such sound.
    if (!source->Has(effectFile)) return {};
    // Runs once now for the samples to play, and again if the clip is ever played backwards, so
    // the samples needn't stay in memory.
    auto decode = [source, effectFile] { return DecodeSound(source->Read(effectFile)); };
    return [decode, data = decode()] {
        auto* clip = Build<AudioClip>();
        clip->samples = decode;
        clip->Hold(data);
        return clip;
    };
}

std::vector<std::string> AudioClip::Names() { return Content::NamesIn("sound", {".ogg", ".wav"}); }

void AudioClip::SetData(const SoundData& data) {
    samples = [data] { return data; };
    Hold(data);
}

void AudioClip::Hold(const SoundData& data) {
    size = {data.Length(), data.rate};
    music = nullptr;
    // Made from the earlier samples; Start builds it anew when it is next needed.
    reversed = nullptr;
    if (speaker) sound = speaker->Hold(data);
}

std::unique_ptr<Voice> AudioClip::Start(const VoiceOptions& options, bool backwards) {
    if (!speaker || IsEmpty() || (!sound && !music)) return nullptr;
    if (music && !backwards) return speaker->Stream(music, options);
    if (backwards && !reversed) reversed = speaker->Hold(Reversed(samples()));
    return speaker->Start(backwards ? reversed : sound, options);
}

} // namespace Corvane
