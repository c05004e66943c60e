/*
 * Finishes recordings in place and writes them to disk. Samples are interleaved, so lengths are
 * counted in frames and multiplied by the channels. The threshold for silence is absolute, so the
 * peak should be set before the end is trimmed. An Ogg file is written twice: by the encoder, then
 * page by page with a fixed stream number.
 */
#include "sound/Recording.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <ogg/ogg.h>
#include <sndfile.h>
#include <stdexcept>
#include <string>

namespace Sound {

void CloseLoop(Recording& recording, double seconds) {
    auto length = size_t(std::lround(seconds * SampleRate)) * recording.channels;
    auto& samples = recording.samples;
    if (samples.size() < length) samples.resize(length);
    // The length is a multiple of the channels, so left stays on left. With a length of 4, samples
    // 4 and 8 both land on 0. `seconds` must round to at least one frame, or the divisor would be
    // 0.
    for (size_t i = length; i < samples.size(); ++i) samples[i % length] += samples[i];
    samples.resize(length);
}

void EndInSilence(Recording& recording) {
    constexpr float Inaudible = 0.002f;
    constexpr size_t FadeFrames = SampleRate / 25;
    auto& samples = recording.samples;
    auto audible = [](float sample) { return std::abs(sample) > Inaudible; };
    // `base()` points one past the last audible sample, so this counts the samples up to and
    // including it, 0 if none is audible.
    auto last = std::find_if(samples.rbegin(), samples.rend(), audible).base() - samples.begin();
    size_t frames = std::min(last / recording.channels + FadeFrames, samples.size() / recording.channels);
    samples.resize(frames * recording.channels);
    // The last frame is multiplied by 0, the one before by 1/1764. Dividing whole numbers gives
    // the channels of a frame the same factor.
    for (size_t i = 0; i < std::min(frames, FadeFrames) * recording.channels; ++i)
        samples[samples.size() - 1 - i] *= float(i / recording.channels) / FadeFrames;
}

void SetPeak(Recording& recording, double decibels) {
    float loudest = 0;
    for (float sample : recording.samples) loudest = std::max(loudest, std::abs(sample));
    if (loudest == 0) return;
    float gain = float(std::pow(10, decibels / 20)) / loudest;
    for (float& sample : recording.samples) sample *= gain;
}

namespace {

/// The encoder numbers its streams at random; a fixed number keeps equal sounds equal files.
void FixStreamNumber(const std::filesystem::path& file) {
    // The whole file has to be in memory before `output` opens the same path, which empties it.
    std::ifstream input(file, std::ios::binary);
    std::string bytes(std::istreambuf_iterator<char>(input), {});
    ogg_sync_state pages;
    ogg_sync_init(&pages);
    std::copy(bytes.begin(), bytes.end(), ogg_sync_buffer(&pages, long(bytes.size())));
    ogg_sync_wrote(&pages, long(bytes.size()));
    std::ofstream output(file, std::ios::binary);
    for (ogg_page page; ogg_sync_pageout(&pages, &page) == 1;) {
        constexpr int StreamNumberAt = 14;
        std::fill_n(page.header + StreamNumberAt, 4, static_cast<unsigned char>(1));
        // The checksum covers the header, so it has to be computed again after the change.
        ogg_page_checksum_set(&page);
        output.write(reinterpret_cast<char*>(page.header), page.header_len);
        output.write(reinterpret_cast<char*>(page.body), page.body_len);
    }
    ogg_sync_clear(&pages);
    if (!output.flush()) throw std::runtime_error("can't write " + file.string());
}

} // namespace

void Write(const Recording& recording, const std::filesystem::path& file) {
    bool ogg = file.extension() == ".ogg";
    SF_INFO info{};
    info.samplerate = SampleRate;
    info.channels = recording.channels;
    info.format = ogg ? SF_FORMAT_OGG | SF_FORMAT_VORBIS : SF_FORMAT_WAV | SF_FORMAT_PCM_16;
    SNDFILE* output = sf_open(file.c_str(), SFM_WRITE, &info);
    if (!output) throw std::runtime_error("can't write " + file.string() + ": " + sf_strerror(nullptr));
    // The Vorbis encoder puts all it is handed at once on the stack.
    constexpr sf_count_t AtOnce = 4096;
    auto frames = sf_count_t(recording.samples.size()) / recording.channels;
    sf_count_t written = 0;
    for (sf_count_t at = 0; at < frames; at += AtOnce)
        written += sf_writef_float(output, &recording.samples[at * recording.channels], std::min(AtOnce, frames - at));
    // Closing comes first in the condition so that it happens even when frames are missing.
    if (sf_close(output) != 0 || written != frames) throw std::runtime_error("can't write " + file.string());
    if (ogg) FixStreamNumber(file);
}

} // namespace Sound
