#include "corvane/platform/Speaker.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <algorithm>
#include <condition_variable>
#include <cstdlib>
#include <filesystem>
#include <mutex>
#include <thread>

namespace Corvane {

/// The device would place a single channel in the room and so make it softer than two equal ones.
static void FillBuffer(ALuint buffer, const SoundData& data) {
    std::vector<std::int16_t> both;
    if (data.channels == 1)
        for (std::int16_t sample : data.samples) both.insert(both.end(), 2, sample);
    const std::vector<std::int16_t>& samples = data.channels == 1 ? both : data.samples;
    alBufferData(buffer, AL_FORMAT_STEREO16, samples.data(), ALsizei(samples.size() * sizeof samples[0]), data.rate);
}

/// An open device, or none. Sounds and voices share it, so that it closes after the last of them.
struct Speaker::Device {
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    std::vector<StreamedVoice*> streams;

    explicit Device(Output output) {
        if (output == Output::Nothing) return;
        // Without a sound card only a sound server is left, and looking for cards would end in a page of complaints.
        if (!std::filesystem::exists("/dev/snd")) setenv("ALSOFT_DRIVERS", "pulse,pipewire", 0);
        device = output == Output::Memory ? alcLoopbackOpenDeviceSOFT(nullptr) : alcOpenDevice(nullptr);
        if (!device) return;
        std::vector<ALCint> wishes{ALC_HRTF_SOFT, ALC_FALSE, ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE};
        if (output == Output::Memory)
            wishes.insert(wishes.end(), {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT,
                                         ALC_FLOAT_SOFT, ALC_FREQUENCY, RenderRate});
        wishes.push_back(0);
        context = alcCreateContext(device, wishes.data());
        alcMakeContextCurrent(context);
    }
    ~Device() {
        alcMakeContextCurrent(nullptr);
        if (context) alcDestroyContext(context);
        if (device) alcCloseDevice(device);
    }
    Device(const Device&) = delete;
    Device& operator=(const Device&) = delete;

    /// Directs the calls that follow to this device; false when there is none.
    bool Use() const { return context && (alcGetCurrentContext() == context || alcMakeContextCurrent(context)); }
    /// It has been unplugged, or its server has gone. Whatever is played then stops at once, and for good.
    bool IsLost() const {
        ALCint isConnected = ALC_TRUE;
        if (device) alcGetIntegerv(device, ALC_CONNECTED, 1, &isConnected);
        return !isConnected;
    }
};

/// A sound on a device.
class Speaker::Buffer {
public:
    Buffer(std::shared_ptr<Device> owner, const SoundData& data) : length(data.Length()), device(std::move(owner)) {
        if (!device->Use() || length == 0) return;
        alGenBuffers(1, &name);
        FillBuffer(name, data);
    }
    ~Buffer() {
        if (name && device->Use()) alDeleteBuffers(1, &name);
    }
    Buffer(const Buffer&) = delete;
    Buffer& operator=(const Buffer&) = delete;

    const int length;
    const std::shared_ptr<Device> device;
    ALuint name = 0;
};

/// Keeps its samples for the next device, since this one doesn't give them back.
class Speaker::HeldSound final : public Sound {
public:
    explicit HeldSound(SoundData samples) : data(std::move(samples)) {}

    std::shared_ptr<const Buffer> On(const std::shared_ptr<Device>& device) const {
        if (!buffer || buffer->device != device) buffer = std::make_shared<Buffer>(device, data);
        return buffer;
    }

private:
    const SoundData data;
    mutable std::shared_ptr<const Buffer> buffer;
};

/// One of the device's sources, or none.
class Speaker::DeviceVoice : public Voice {
public:
    bool IsLost() const final { return device->IsLost(); }
    void SetVolume(float volume) final {
        if (IsThere()) alSourcef(source, AL_GAIN, std::max(volume, 0.0f));
    }
    void SetPitch(float pitch) final {
        if (IsThere()) alSourcef(source, AL_PITCH, std::max(pitch, 0.0f));
    }

protected:
    DeviceVoice(std::shared_ptr<Device> owner, const VoiceOptions& options)
        : device(std::move(owner)),
          loops(options.loop) {
        if (!device->Use()) return;
        alGetError();
        alGenSources(1, &source);
        if (alGetError() != AL_NO_ERROR) {
            source = 0; // too many voices
            return;
        }
        alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
        alSourcei(source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
        SetVolume(options.volume);
        SetPitch(options.pitch);
    }
    ~DeviceVoice() override {
        if (IsThere()) alDeleteSources(1, &source);
    }

    bool IsThere() const { return source && device->Use(); }
    ALint Ask(ALenum what) const {
        ALint answer = 0;
        alGetSourcei(source, what, &answer);
        return answer;
    }
    ALint State() const { return Ask(AL_SOURCE_STATE); }
    /// Falls silent and lets go of its buffers, which can't be deleted before.
    void Empty() {
        alSourceRewind(source);
        alSourcei(source, AL_BUFFER, 0);
    }

    const std::shared_ptr<Device> device;
    const bool loops;
    ALuint source = 0;
    bool isPaused = false;
};

class Speaker::WholeVoice final : public DeviceVoice {
public:
    WholeVoice(std::shared_ptr<const Buffer> played, const VoiceOptions& options)
        : DeviceVoice(played->device, options),
          sound(std::move(played)) {
        if (!IsThere()) return;
        alSourcei(source, AL_BUFFER, ALint(sound->name));
        alSourcei(source, AL_LOOPING, loops);
        SetPosition(options.position);
    }
    ~WholeVoice() override {
        if (IsThere()) Empty();
    }

    void SetPosition(int moment) override {
        if (!IsThere() || sound->length == 0) return;
        bool isPast = moment >= sound->length;
        if (isPast && !loops) {
            alSourceStop(source);
            return;
        }
        if (State() == AL_STOPPED) alSourceRewind(source);
        alSourcei(source, AL_SAMPLE_OFFSET, std::max(moment, 0) % sound->length);
        if (!isPaused && State() == AL_INITIAL) alSourcePlay(source);
    }
    void Pause() override {
        isPaused = true;
        if (IsThere()) alSourcePause(source);
    }
    void Resume() override {
        isPaused = false;
        if (IsThere() && (State() == AL_PAUSED || State() == AL_INITIAL)) alSourcePlay(source);
    }

private:
    std::shared_ptr<const Buffer> sound;
};

/// Keeps a queue of short pieces before the device. Its thread sleeps while it is paused and after its end.
class Speaker::StreamedVoice final : public DeviceVoice {
public:
    StreamedVoice(std::shared_ptr<Device> owner, std::shared_ptr<const std::string> bytes, const VoiceOptions& options)
        : DeviceVoice(std::move(owner), options),
          file(std::move(bytes)),
          reader(*file) {
        if (!IsThere()) return;
        alGenBuffers(Pieces, buffers.data());
        SetPosition(options.position);
        feeder = std::jthread([this](std::stop_token stop) { KeepFed(stop); });
        device->streams.push_back(this);
    }
    ~StreamedVoice() override {
        feeder = {};
        std::erase(device->streams, this);
        if (!IsThere()) return;
        Empty();
        alDeleteBuffers(Pieces, buffers.data());
    }

    void SetPosition(int moment) override {
        const int length = reader.Size().length;
        if (!IsThere() || length == 0) return;
        const std::lock_guard hold(lock);
        Empty();
        hasMore = (loops || moment < length) && reader.GoTo(std::max(moment, 0) % length);
        Feed(1); // enough to sound at once
        wake.notify_one();
    }
    void Pause() override {
        const std::lock_guard hold(lock);
        isPaused = true;
        if (IsThere()) alSourcePause(source);
    }
    void Resume() override {
        const std::lock_guard hold(lock);
        isPaused = false;
        if (IsThere()) Feed(1);
        wake.notify_one();
    }

    void FeedNow() {
        const std::lock_guard hold(lock);
        Feed(Pieces);
    }

private:
    static constexpr int Pieces = 8, PiecesASecond = 4;
    static constexpr std::chrono::milliseconds Rest{100}; // the queue lasts longer, also at ten times the speed
    static constexpr std::chrono::milliseconds Breath{1}; // between two pieces, so that a frame waits for one at most

    bool IsFull() const { return Ask(AL_BUFFERS_QUEUED) == Pieces; }

    void KeepFed(std::stop_token stop) {
        alcSetThreadContext(device->context);
        std::unique_lock hold(lock);
        while (!stop.stop_requested() && wake.wait(hold, stop, [this] { return hasMore && !isPaused; })) {
            if (device->IsLost()) break;
            Feed(1);
            const bool wasFull = IsFull();
            wake.wait_for(hold, stop, wasFull ? Rest : Breath, [&] { return wasFull && !IsFull(); });
        }
        alcSetThreadContext(nullptr);
    }

    /// Drops what has been heard and adds so many pieces, if there is room. A source that ran dry starts again.
    void Feed(int pieces) {
        const ALint state = State();
        std::array<ALuint, Pieces> heard;
        if (state == AL_STOPPED)
            Empty();
        else if (const ALint count = Ask(AL_BUFFERS_PROCESSED))
            alSourceUnqueueBuffers(source, count, heard.data());
        for (; pieces > 0 && hasMore && !IsFull(); --pieces) QueuePiece();
        if (state != AL_PLAYING && !isPaused && Ask(AL_BUFFERS_QUEUED) > 0) alSourcePlay(source);
    }

    /// A loop's end and its beginning meet inside a piece, so there is no gap between them.
    void QueuePiece() {
        piece.samples.clear();
        const int moments = reader.Size().rate / PiecesASecond + 1;
        int missing = moments - reader.Read(moments, piece);
        while (missing > 0 && hasMore) {
            const int read = loops && reader.GoTo(0) ? reader.Read(missing, piece) : 0;
            missing -= read;
            hasMore = read > 0;
        }
        if (piece.samples.empty()) return;
        FillBuffer(buffers[next], piece);
        alSourceQueueBuffers(source, 1, &buffers[next]);
        next = (next + 1) % Pieces;
    }

    const std::shared_ptr<const std::string> file;
    std::mutex lock; // for the queue, `isPaused` and all below
    SoundReader reader;
    SoundData piece;
    std::array<ALuint, Pieces> buffers{}; // used in turn
    std::size_t next = 0;
    bool hasMore = false;
    std::condition_variable_any wake;
    std::jthread feeder;
};

Speaker::Speaker(Output output) : device(std::make_shared<Device>(output)) {}

Speaker::~Speaker() = default;

/// Looking takes a hundredth of a second, so it must be rare. A device that was never there isn't looked for.
bool Speaker::HasDevice() {
    if (!device->IsLost()) return true;
    const auto now = std::chrono::steady_clock::now();
    if (now < nextLook) return false;
    nextLook = now + std::chrono::seconds(5);
    auto next = std::make_shared<Device>(Output::Device);
    if (!next->context) return false;
    device = std::move(next);
    return true;
}

std::shared_ptr<const Sound> Speaker::Hold(SoundData data) {
    auto sound = std::make_shared<HeldSound>(std::move(data));
    sound->On(device); // so that its first voice needn't wait
    return sound;
}

std::unique_ptr<Voice> Speaker::Start(std::shared_ptr<const Sound> sound, const VoiceOptions& options) {
    if (!HasDevice()) return nullptr;
    return std::make_unique<WholeVoice>(static_cast<const HeldSound&>(*sound).On(device), options);
}

std::unique_ptr<Voice> Speaker::Stream(std::shared_ptr<const std::string> file, const VoiceOptions& options) {
    if (!HasDevice()) return nullptr;
    return std::make_unique<StreamedVoice>(device, std::move(file), options);
}

std::vector<float> Speaker::Render(int length) {
    std::vector<float> heard(2 * std::size_t(length));
    if (!device->Use()) return heard;
    // Here time goes by faster than the streams' threads expect.
    constexpr int AtOnce = RenderRate / 10;
    for (int done = 0; done < length; done += AtOnce) {
        for (StreamedVoice* stream : device->streams) stream->FeedNow();
        alcRenderSamplesSOFT(device->device, &heard[2 * std::size_t(done)], std::min(AtOnce, length - done));
    }
    return heard;
}

} // namespace Corvane
