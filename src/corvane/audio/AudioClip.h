#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/assets/AssetLoader.h"
#include "corvane/core/Task.h"
#include "corvane/platform/Speaker.h"

namespace Corvane {

/// A sound that sources play. Its address is its name among those that the build renders.
class AudioClip final : public Asset {
    FIELDS(AudioClip)
public:
    /// The device on which all clips play. The program sets it before it loads any; without one nothing is heard.
    static inline Speaker* speaker = nullptr;

    /// Long music is still being decoded for a few frames; a source that plays it waits at its beginning.
    bool IsReady() const { return length > 0; }
    /// In samples of one channel, and how many of them make a second.
    int Length() const { return length; }
    int Rate() const { return rate; }

    /// Null without a device.
    std::unique_ptr<Voice> Start(const VoiceOptions& options) const;

    /// The loader of `sound/NAME.ogg`, which is music, and `sound/NAME.wav`.
    static AssetMaker Load(const SourcePtr& source, const std::string& name);
    static std::vector<std::string> Names();
    /// Takes over samples that the program made itself.
    void SetData(const SoundData& data);

private:
    Task<> Decode(SourcePtr source, std::string file);

    std::shared_ptr<const Sound> sound;
    int length = 0, rate = 0;
};

} // namespace Corvane
