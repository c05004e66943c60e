#pragma once
#include <array>
#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace Corvane {

/// A sound in memory: for each moment one sample a channel.
struct SoundData {
    int channels = 1; // 1 or 2
    int rate = 44100; // moments a second
    std::vector<std::int16_t> samples;

    int Length() const { return int(samples.size()) / channels; } // in moments
};

/// From the bytes of a WAV, OGG or FLAC file, on any thread; throws std::runtime_error.
SoundData DecodeSound(std::string_view bytes);

struct SoundSize {
    int length = 0, rate = 0; // moments, and how many make a second
};
/// What such a file says of itself, without the work of decoding it; zeros for one that can't be read.
SoundSize MeasureSound(std::string_view bytes);

/// The same sound from its end to its beginning.
SoundData Reversed(SoundData data);

/// A sound that a speaker holds ready; playing voices keep it alive.
class Sound {
public:
    virtual ~Sound() = default;
};

/// One playing of a sound; it falls silent when it goes. It only follows its owner, who keeps the time: nothing here
/// tells where it stands or that it has ended.
class Voice {
public:
    virtual ~Voice() = default;
    virtual void SetVolume(float volume) = 0; // from 0 to 1
    virtual void SetPitch(float pitch) = 0;   // also the speed
    virtual void SetPosition(int moment) = 0; // plays on from there, even after its end
    virtual void Pause() = 0;
    virtual void Resume() = 0;
};

struct VoiceOptions {
    float volume = 1, pitch = 1;
    bool loop = false;
    int position = 0; // in moments
};

/// The sound device. Where there is none, everything works and nothing is heard.
class Speaker {
public:
    enum class Output {
        Device,
        Nothing,
        Memory, // for `Render`
    };
    explicit Speaker(Output output = Output::Device);
    ~Speaker();

    std::shared_ptr<const Sound> Hold(const SoundData& data);

    /// Never fails: when too many voices play already, this one stays silent.
    std::unique_ptr<Voice> Start(std::shared_ptr<const Sound> sound, const VoiceOptions& options = {});

    /// Takes over a voice whose time is up, so that its last moments are heard: the device runs behind the frames.
    void PlayOut(std::unique_ptr<Voice> voice) { playingOut[playedOut++ % playingOut.size()] = std::move(voice); }

    /// With `Output::Memory`: what is heard in the next `length` moments, left and right in turn, at `RenderRate`.
    std::vector<float> Render(int length);
    static constexpr int RenderRate = 44100;

private:
    struct Device;
    class DeviceSound;
    class DeviceVoice;

    std::shared_ptr<Device> device;
    std::array<std::unique_ptr<Voice>, 8> playingOut; // the newest ones
    std::size_t playedOut = 0;
};

} // namespace Corvane
