#include "corvane/platform/Speaker.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <mutex>
#include <sndfile.h>
#include <stdexcept>

namespace Corvane {

namespace {

constexpr sf_count_t longest = 48'000 * 60 * 20; // twenty minutes; a damaged file may claim any length

/// Bytes that the sound library takes for a file.
struct MemoryFile {
    std::string_view bytes;
    sf_count_t at = 0;

    static MemoryFile& Of(void* self) { return *static_cast<MemoryFile*>(self); }
    static sf_count_t Length(void* self) { return sf_count_t(Of(self).bytes.size()); }
    static sf_count_t Tell(void* self) { return Of(self).at; }
    static sf_count_t Seek(sf_count_t by, int from, void* self) {
        sf_count_t start = from == SEEK_SET ? 0 : from == SEEK_CUR ? Tell(self) : Length(self);
        return Of(self).at = start + std::clamp(by, -start, Length(self) - start);
    }
    static sf_count_t Read(void* to, sf_count_t count, void* self) {
        MemoryFile& file = Of(self);
        auto read = sf_count_t(file.bytes.copy(static_cast<char*>(to), std::size_t(count), std::size_t(file.at)));
        file.at += read;
        return read;
    }

    SNDFILE* Open(SF_INFO& info) {
        static SF_VIRTUAL_IO calls{Length, Seek, Read, nullptr, Tell};
        static std::mutex lock; // the library has one place for the errors of all threads
        std::lock_guard hold(lock);
        if (SNDFILE* stream = sf_open_virtual(&calls, SFM_READ, &info, this)) return stream;
        throw std::runtime_error(std::string("Can't read the sound: ") + sf_strerror(nullptr));
    }
};

} // namespace

SoundData DecodeSound(std::string_view bytes) {
    MemoryFile file{bytes};
    SF_INFO info{};
    std::unique_ptr<SNDFILE, decltype(&sf_close)> stream(file.Open(info), sf_close);
    if (info.channels > 2) throw std::runtime_error("More than two channels in the sound");
    if (info.frames > longest) throw std::runtime_error("The sound is too long, or has no end");
    // Loud compressed sounds may reach beyond the range; they are to be cut off, not to wrap around.
    sf_command(stream.get(), SFC_SET_CLIPPING, nullptr, SF_TRUE);
    SoundData data{info.channels, info.samplerate, {}};
    data.samples.resize(std::size_t(info.frames) * std::size_t(info.channels));
    sf_count_t read = sf_readf_short(stream.get(), data.samples.data(), info.frames);
    data.samples.resize(std::size_t(read) * std::size_t(info.channels));
    return data;
}

SoundSize MeasureSound(std::string_view bytes) {
    MemoryFile file{bytes};
    SF_INFO info{};
    try {
        sf_close(file.Open(info));
    } catch (const std::runtime_error&) {
        return {};
    }
    return info.frames > longest ? SoundSize{} : SoundSize{int(info.frames), info.samplerate};
}

SoundData Reversed(SoundData data) {
    std::ranges::reverse(data.samples);
    if (data.channels == 2) // left and right have changed places, too
        for (std::size_t i = 0; i + 1 < data.samples.size(); i += 2) std::swap(data.samples[i], data.samples[i + 1]);
    return data;
}

/// An open device, or none. Sounds and voices share it, so that it closes after the last of them.
struct Speaker::Device {
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;

    explicit Device(Output output) {
        if (output == Output::Nothing) return;
        // Without a sound card only a sound server is left, and looking for cards would end in a page of complaints.
        if (!std::filesystem::exists("/dev/snd")) setenv("ALSOFT_DRIVERS", "pulse,pipewire", 0);
        device = output == Output::Memory ? alcLoopbackOpenDeviceSOFT(nullptr) : alcOpenDevice(nullptr);
        if (!device) return;
        const ALCint forMemory[] = {ALC_FORMAT_CHANNELS_SOFT,
                                    ALC_STEREO_SOFT,
                                    ALC_FORMAT_TYPE_SOFT,
                                    ALC_FLOAT_SOFT,
                                    ALC_FREQUENCY,
                                    RenderRate,
                                    ALC_HRTF_SOFT,
                                    ALC_FALSE,
                                    0};
        const ALCint forDevice[] = {ALC_HRTF_SOFT, ALC_FALSE, 0};
        context = alcCreateContext(device, output == Output::Memory ? forMemory : forDevice);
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
};

class Speaker::DeviceSound final : public Sound {
public:
    DeviceSound(std::shared_ptr<Device> owner, const SoundData& data)
        : length(data.Length()),
          device(std::move(owner)) {
        if (!device->Use() || length == 0) return;
        // The device would place a single channel in the room and so make it softer than two equal ones.
        std::vector<std::int16_t> both;
        if (data.channels == 1)
            for (std::int16_t sample : data.samples) both.insert(both.end(), 2, sample);
        const std::vector<std::int16_t>& samples = data.channels == 1 ? both : data.samples;
        alGenBuffers(1, &buffer);
        alBufferData(buffer, AL_FORMAT_STEREO16, samples.data(), ALsizei(samples.size() * sizeof samples[0]),
                     data.rate);
    }
    ~DeviceSound() override {
        if (buffer && device->Use()) alDeleteBuffers(1, &buffer);
    }

    const int length;
    ALuint buffer = 0;

private:
    std::shared_ptr<Device> device;
};

class Speaker::DeviceVoice final : public Voice {
public:
    DeviceVoice(std::shared_ptr<Device> owner, std::shared_ptr<const DeviceSound> played, const VoiceOptions& options)
        : device(std::move(owner)),
          sound(std::move(played)),
          loops(options.loop) {
        if (!device->Use() || !sound->buffer) return;
        alGetError();
        alGenSources(1, &source);
        if (alGetError() != AL_NO_ERROR) {
            source = 0; // too many voices
            return;
        }
        alSourcei(source, AL_BUFFER, ALint(sound->buffer));
        alSourcei(source, AL_LOOPING, loops);
        alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
        alSourcei(source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
        SetVolume(options.volume);
        SetPitch(options.pitch);
        SetPosition(options.position);
    }
    ~DeviceVoice() override {
        if (IsThere()) alDeleteSources(1, &source);
    }

    void SetVolume(float volume) override {
        if (IsThere()) alSourcef(source, AL_GAIN, std::max(volume, 0.0f));
    }
    void SetPitch(float pitch) override {
        if (IsThere()) alSourcef(source, AL_PITCH, std::max(pitch, 0.0f));
    }
    void SetPosition(int moment) override {
        if (!IsThere()) return;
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
        if (IsThere() && State() != AL_STOPPED) alSourcePlay(source);
    }

private:
    bool IsThere() const { return source && device->Use(); }
    ALint State() const {
        ALint state = 0;
        alGetSourcei(source, AL_SOURCE_STATE, &state);
        return state;
    }

    std::shared_ptr<Device> device;
    std::shared_ptr<const DeviceSound> sound;
    ALuint source = 0;
    bool loops, isPaused = false;
};

Speaker::Speaker(Output output) : device(std::make_shared<Device>(output)) {}

Speaker::~Speaker() = default;

std::shared_ptr<const Sound> Speaker::Hold(const SoundData& data) {
    return std::make_shared<DeviceSound>(device, data);
}

std::unique_ptr<Voice> Speaker::Start(std::shared_ptr<const Sound> sound, const VoiceOptions& options) {
    return std::make_unique<DeviceVoice>(device, std::static_pointer_cast<const DeviceSound>(sound), options);
}

std::vector<float> Speaker::Render(int length) {
    std::vector<float> heard(2 * std::size_t(length));
    if (device->Use()) alcRenderSamplesSOFT(device->device, heard.data(), length);
    return heard;
}

} // namespace Corvane
