/*
 * Decodes sound files that lie in memory into 16-bit samples by way of libsndfile. The library
 * fetches its bytes through callbacks on a view of them, and a reader owns that view together with
 * the open stream. Decoding a whole sound, or just measuring it, goes through a short-lived
 * reader, so the same limits on channels and length hold everywhere.
 */
#include "corvane/platform/SoundFile.h"

#include <algorithm>
#include <mutex>
#include <sndfile.h>
#include <stdexcept>

namespace Corvane {

namespace {

// 57,600,000 moments: even doubled for two channels this fits an int, on which the casts and
// products below rely.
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
        // The position stays within 0 and the length, as `copy` in `Read` throws beyond the end.
        // With 100 bytes, 50 onwards from 90 stops at 100, where reading gives 0.
        return Of(self).at = start + std::clamp(by, -start, Length(self) - start);
    }
    static sf_count_t Read(void* to, sf_count_t count, void* self) {
        MemoryFile& file = Of(self);
        auto read = sf_count_t(file.bytes.copy(static_cast<char*>(to), std::size_t(count), std::size_t(file.at)));
        file.at += read;
        return read;
    }

    // The library keeps `this` for its callbacks, so the object must neither move nor die before
    // the stream is closed.
    SNDFILE* Open(SF_INFO& info) {
        static SF_VIRTUAL_IO calls{Length, Seek, Read, nullptr, Tell};
        static std::mutex lock; // the library has one place for the errors of all threads
        std::lock_guard hold(lock);
        if (SNDFILE* stream = sf_open_virtual(&calls, SFM_READ, &info, this)) return stream;
        throw std::runtime_error(std::string("Can't read the sound: ") + sf_strerror(nullptr));
    }
};

} // namespace

struct SoundReader::File {
    explicit File(std::string_view bytes) : memory{bytes} {}

    MemoryFile memory;
    SF_INFO info{};
    // Must stay last: opening needs `memory` and fills `info`, and closing comes before either is
    // destroyed.
    std::unique_ptr<SNDFILE, decltype(&sf_close)> stream{memory.Open(info), sf_close};
};

SoundReader::SoundReader(std::string_view bytes) : file(std::make_unique<File>(bytes)) {
    if (file->info.channels > 2) throw std::runtime_error("More than two channels in the sound");
    if (file->info.frames > longest) throw std::runtime_error("The sound is too long, or has no end");
    // Loud compressed sounds may reach beyond the range; they are to be cut off, not to wrap around.
    sf_command(file->stream.get(), SFC_SET_CLIPPING, nullptr, SF_TRUE);
}

SoundReader::~SoundReader() = default;

SoundSize SoundReader::Size() const { return {int(file->info.frames), file->info.samplerate}; }

int SoundReader::Read(int moments, SoundData& data) {
    data.channels = file->info.channels;
    data.rate = file->info.samplerate;
    const std::size_t before = data.samples.size();
    data.samples.resize(before + std::size_t(moments * data.channels));
    const auto read = int(sf_readf_short(file->stream.get(), data.samples.data() + before, moments));
    // Cuts off what wasn't filled: if 2 of 3 stereo moments come, the 6 new samples shrink to 4.
    data.samples.resize(before + std::size_t(read * data.channels));
    return read;
}

bool SoundReader::GoTo(int moment) {
    return moment < Size().length && sf_seek(file->stream.get(), moment, SEEK_SET) == moment;
}

SoundData DecodeSound(std::string_view bytes) {
    SoundReader reader(bytes);
    SoundData data;
    reader.Read(reader.Size().length, data);
    return data;
}

SoundSize MeasureSound(std::string_view bytes) {
    try {
        return SoundReader(bytes).Size();
    } catch (const std::runtime_error&) {
        return {};
    }
}

SoundData Reversed(SoundData data) {
    std::ranges::reverse(data.samples);
    // L1 R1 L2 R2 has become R2 L2 R1 L1, and swapping each pair gives L2 R2 L1 R1.
    if (data.channels == 2) // left and right have changed places, too
        for (std::size_t i = 0; i + 1 < data.samples.size(); i += 2) std::swap(data.samples[i], data.samples[i + 1]);
    return data;
}

} // namespace Corvane
