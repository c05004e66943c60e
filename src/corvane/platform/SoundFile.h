#pragma once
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

/// Decodes such a file piece by piece. The bytes must outlive it.
class SoundReader {
public:
    /// Throws std::runtime_error.
    explicit SoundReader(std::string_view bytes);
    ~SoundReader();

    SoundSize Size() const;
    /// Appends the next moments to `data`, whose channels and rate become the file's, and tells how many there were:
    /// fewer at the end, and where the file is damaged.
    int Read(int moments, SoundData& data);
    /// False when the file has no such moment.
    bool GoTo(int moment);

private:
    struct File;
    std::unique_ptr<File> file;
};

} // namespace Corvane
