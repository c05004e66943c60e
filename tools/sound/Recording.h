#pragma once
#include <filesystem>
#include <vector>

namespace Sound {

inline constexpr int SampleRate = 44100;

/// Samples from -1 to 1; those of one moment stand side by side.
struct Recording {
    int channels = 1;
    std::vector<float> samples;

    double Seconds() const { return double(samples.size()) / channels / SampleRate; }
};

/// Cuts the recording to `seconds` and lays what rang on beyond them over its start: played in a loop it has no seam.
void CloseLoop(Recording& recording, double seconds);

/// Cuts the silence off the end and lets the rest fade to exactly 0.
void EndInSilence(Recording& recording);

/// Makes the loudest sample `decibels` (0 is as loud as a file can hold).
void SetPeak(Recording& recording, double decibels);

/// Writes Ogg Vorbis or WAV, as the file's extension says; the same recording always gives the same bytes.
void Write(const Recording& recording, const std::filesystem::path& file);

} // namespace Sound
