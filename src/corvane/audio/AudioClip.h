#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/assets/AssetLoader.h"
#include "corvane/platform/Speaker.h"

namespace Corvane {

/// A sound that sources play. Its address is its name among those that the build renders.
class AudioClip final : public Asset {
    FIELDS(AudioClip)
public:
    /// The device on which all clips play. The program sets it before it loads any; without one nothing is heard.
    static inline Speaker* speaker = nullptr;

    /// It has no samples, or is music that can't be read; a source that plays it is at its end at once.
    bool IsEmpty() const { return size.length == 0; }
    /// In samples of one channel, and how many of them make a second.
    int Length() const { return size.length; }
    int Rate() const { return size.rate; }
    double Seconds() const { return size.rate > 0 ? double(size.length) / size.rate : 0; }

    /// Null without a device. A voice that plays backwards counts its positions from the clip's end; for the first of
    /// them the file is decoded whole, also that of music.
    std::unique_ptr<Voice> Start(const VoiceOptions& options, bool backwards = false);

    /// The loader of `sound/NAME.ogg`, which is music and is streamed, and `sound/NAME.wav`.
    static AssetMaker Load(const SourcePtr& source, const std::string& name);
    static std::vector<std::string> Names();
    /// Takes over samples that the program made itself.
    void SetData(const SoundData& data);

private:
    void Hold(const SoundData& data);

    std::function<SoundData()> samples; // the device doesn't give them back
    std::shared_ptr<const Sound> sound, reversed;
    std::shared_ptr<const std::string> music; // its file, in place of `sound`
    SoundSize size;
};

} // namespace Corvane
