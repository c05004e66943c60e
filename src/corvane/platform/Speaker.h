#pragma once
#include "corvane/platform/SoundFile.h"

#include <array>
#include <chrono>
#include <string>

namespace Corvane {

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
    /// Whether its device is gone, and nobody will hear it any more. A new voice may have a new device.
    virtual bool IsLost() const = 0;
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

/// The sound device. Where there is none, everything works and nothing is heard. When it is lost, say because the sound
/// server starts anew, the speaker looks for the next one. Voices that are too loud together are turned down for that
/// moment, not clipped.
class Speaker {
public:
    enum class Output {
        Device,
        Nothing,
        Memory, // for `Render`
    };
    explicit Speaker(Output output = Output::Device);
    ~Speaker();

    std::shared_ptr<const Sound> Hold(SoundData data);

    /// Never fails: when too many voices play already, this one stays silent. Null until a lost device has a successor.
    std::unique_ptr<Voice> Start(std::shared_ptr<const Sound> sound, const VoiceOptions& options = {});
    /// The same for the bytes of a long file, of which only the next two seconds are ever decoded. A thread of the
    /// voice's own sees to that, so it plays on through a frame of any length. Throws as `SoundReader` does.
    std::unique_ptr<Voice> Stream(std::shared_ptr<const std::string> file, const VoiceOptions& options = {});

    /// Takes over a voice whose time is up, so that its last moments are heard: the device runs behind the frames.
    void PlayOut(std::unique_ptr<Voice> voice) { playingOut[playedOut++ % playingOut.size()] = std::move(voice); }

    /// With `Output::Memory`: what is heard in the next `length` moments, left and right in turn, at `RenderRate`.
    std::vector<float> Render(int length);
    static constexpr int RenderRate = 44100;

private:
    struct Device;
    class Buffer;
    class HeldSound;
    class DeviceVoice;
    class WholeVoice;
    class StreamedVoice;

    bool HasDevice();

    std::shared_ptr<Device> device;
    std::chrono::steady_clock::time_point nextLook;   // for the successor of a lost one
    std::array<std::unique_ptr<Voice>, 8> playingOut; // the newest ones
    std::size_t playedOut = 0;
};

} // namespace Corvane
