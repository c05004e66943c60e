/*
 * Turns the lines of a sound description into one mono recording. The lines first become layers,
 * whose volume, pitch and filters are curves over time. Each layer is then rendered as often as it
 * repeats, frame by frame through oscillator, vowel, lowpass, highpass and volume, and added to
 * what the recording already holds. One random generator serves the layers in their order, so a
 * longer noise layer also changes how later ones stray. The loop is closed before the peak is set,
 * because the folded tail changes the loudest sample; the fade comes last.
 */
#include "sound/Effect.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <optional>
#include <random>

namespace Sound {
namespace {

/// A value that changes over time.
struct Curve {
    struct Point {
        double time, value;
    };
    std::vector<Point> points;

    // Needs at least one point. For 0:0 0.01:1 0.3:0 at 0.155 seconds, the next point is at 0.3
    // and the last at 0.01; 0.145 of 0.29 is half the way, so the value is 0.5.
    double At(double time) const {
        auto next = std::find_if(points.begin(), points.end(), [&](const Point& p) { return p.time > time; });
        if (next == points.begin()) return next->value;
        auto last = next - 1;
        if (next == points.end()) return last->value;
        return std::lerp(last->value, next->value, (time - last->time) / (next->time - last->time));
    }
};

/// The ear hears frequencies as steps, so their curves hold logarithms and glide evenly for the ear.
struct FrequencyCurve : Curve {
    // Hides Curve::At rather than overriding it, so a call through a plain Curve would give the
    // logarithm. Halfway from 220 to 880 lies 440, not 550.
    double At(double time) const { return std::exp2(Curve::At(time)); }
};

enum class Wave { Sine, Triangle, Saw, Noise };

struct Layer {
    Line line;
    Wave wave;
    double start = 0;
    // Empty until a volume line comes. ReadEffect refuses a layer with fewer than two points,
    // since the last one sets the layer's length.
    Curve volume{};
    FrequencyCurve pitch{{{{0, std::log2(440)}}}};
    std::optional<FrequencyCurve> lowpass{}, highpass{}, throat{}, mouth{}; // the last two: the resonances of a vowel
    double vibratoDepth = 0, vibratoRate = 0;
    int repeats = 1;
    double interval = 0, vary = 0;
};

struct Effect {
    double peak = -6;
    std::optional<double> loop;
    std::vector<Layer> layers;
};

using ReadValue = double (*)(const Line&, const std::string&);

Curve ReadCurve(const Line& line, ReadValue read) {
    Curve curve;
    if (line.words.size() < 2) line.Refuse("\"", line.words[0], "\" lacks a value");
    for (size_t i = 1; i < line.words.size(); ++i) {
        auto& word = line.words[i];
        size_t colon = word.find(':');
        if (colon == word.npos && line.words.size() > 2) line.Refuse("\"", word, "\" lacks its time");
        auto time = colon == word.npos ? 0 : ParseNumber(word.substr(0, colon));
        // Equal times are refused too, as Curve::At divides by the gap between them.
        if (!time || *time < 0 || (!curve.points.empty() && *time <= curve.points.back().time))
            line.Refuse("\"", word, "\": times are seconds that grow along the line");
        curve.points.push_back({*time, read(line, colon == word.npos ? word : word.substr(colon + 1))});
    }
    return curve;
}

double ReadVolume(const Line& line, const std::string& text) {
    auto value = ParseNumber(text);
    if (!value || *value < 0 || *value > 1) line.Refuse("\"", text, "\" is no volume from 0 to 1");
    return *value;
}

double ReadFrequency(const Line& line, const std::string& text) {
    // Key 69 is 440 hertz and twelve keys make an octave: key 81 gives log2(440) + 1, which is
    // 880.
    if (auto key = ParseNote(text)) return std::log2(440) + (*key - 69) / 12.0;
    auto value = ParseNumber(text);
    if (!value || *value < 20 || *value > 16000)
        line.Refuse("\"", text, "\" is neither a note nor a frequency from 20 to 16000");
    return std::log2(*value);
}

struct Vowel {
    char name;
    double throat, mouth;
};
constexpr Vowel Vowels[] = {{'a', 950, 1500}, {'e', 650, 2300}, {'i', 380, 2900}, {'o', 700, 1100}, {'u', 400, 900}};

const Vowel& FindVowel(const Line& line, const std::string& text) {
    for (auto& vowel : Vowels)
        if (text == std::string(1, vowel.name)) return vowel;
    line.Refuse("\"", text, "\" is no vowel: a, e, i, o or u");
}

double ReadThroat(const Line& line, const std::string& text) { return std::log2(FindVowel(line, text).throat); }
double ReadMouth(const Line& line, const std::string& text) { return std::log2(FindVowel(line, text).mouth); }

std::optional<Wave> ParseWave(const std::string& word) {
    if (word == "sine") return Wave::Sine;
    if (word == "triangle") return Wave::Triangle;
    if (word == "saw") return Wave::Saw;
    if (word == "noise") return Wave::Noise;
    return {};
}

void ReadLayerLine(const Line& line, Layer& layer) {
    auto& word = line.words[0];
    if (word == "volume")
        layer.volume = ReadCurve(line, ReadVolume);
    else if (word == "pitch")
        layer.pitch = {ReadCurve(line, ReadFrequency)};
    else if (word == "lowpass")
        layer.lowpass = {ReadCurve(line, ReadFrequency)};
    else if (word == "highpass")
        layer.highpass = {ReadCurve(line, ReadFrequency)};
    else if (word == "vowel") {
        // Both curves come from the same words and so share their times. AddLayer tests only the
        // throat and relies on the mouth being set with it.
        layer.throat = {ReadCurve(line, ReadThroat)};
        layer.mouth = {ReadCurve(line, ReadMouth)};
    } else if (word == "vibrato") {
        layer.vibratoDepth = line.Number(1, 0, 12);
        layer.vibratoRate = line.Number(2, 0, 100);
    } else if (word == "repeat") {
        layer.repeats = int(line.Number(1, 1, 1000));
        layer.interval = line.Number(2, 0, 10);
    } else if (word == "vary")
        layer.vary = line.Number(1, 0, 1);
    else
        line.Refuse("a layer has no \"", word, "\"");
}

// A wave's name opens a layer, and words other than peak and loop go to the layer opened last.
// Needs at least one line, since the last is blamed when no layer was found.
Effect ReadEffect(const std::vector<Line>& lines) {
    Effect effect;
    for (auto& line : lines) {
        auto& word = line.words[0];
        if (auto wave = ParseWave(word)) {
            effect.layers.push_back({.line = line, .wave = *wave});
            if (line.words.size() > 1) {
                if (line.words[1] != "at") line.Refuse("a layer begins like: sine at 0.1");
                line.ExpectWords(3);
                effect.layers.back().start = line.Number(2, 0, 60);
            }
        } else if (word == "peak")
            effect.peak = line.Number(1, -60, 0);
        else if (word == "loop")
            effect.loop = line.Number(1, 0.01, 60);
        else if (effect.layers.empty())
            line.Refuse("\"", word, "\" stands before the first layer");
        else
            ReadLayerLine(line, effect.layers.back());
    }
    if (effect.layers.empty()) lines.back().Refuse("the sound has no layer");
    // Checked only now, because the volume may stand anywhere below the line that opens the layer.
    for (auto& layer : effect.layers)
        if (layer.volume.points.size() < 2) layer.line.Refuse("the layer needs a volume with a start and an end");
    return effect;
}

/// The same numbers on every machine, which the distributions of the standard library don't promise.
class Random {
public:
    /// From -1 to 1.
    double Next() { return 2.0 * engine() / std::mt19937::max() - 1; }

private:
    // Never seeded, so each new Random repeats the same sequence.
    std::mt19937 engine;
};

// Keeps its place in the wave as a phase from 0 up to 1. The frequency only sets how far a call
// moves it, so a pitch that changes between calls bends the wave without a jump.
class Oscillator {
public:
    explicit Oscillator(Wave w) : wave(w) {}

    double Next(double frequency, Random& random) {
        double step = frequency / SampleRate;
        phase += step;
        phase -= std::floor(phase);
        switch (wave) {
        case Wave::Sine: return std::sin(2 * std::numbers::pi * phase);
        case Wave::Triangle: return 4 * std::abs(phase - 0.5) - 1;
        // The jump from 1 to -1 lies where the phase wraps. The correction nears 1 just before it
        // and -1 just after, so both sides meet at 0. With a step of 0.01 and a phase of 0.005 it
        // is -0.25, and -0.99 becomes -0.74.
        case Wave::Saw: return 2 * phase - 1 - RoundedCorner(step);
        case Wave::Noise: return random.Next();
        }
        return 0;
    }

private:
    /// Takes the edge off the saw's jump, which would whistle otherwise.
    double RoundedCorner(double step) const {
        if (phase < step) return -std::pow(phase / step - 1, 2);
        if (phase > 1 - step) return std::pow((phase - 1) / step + 1, 2);
        return 0;
    }

    Wave wave;
    double phase = 0;
};

/// A resonating filter with three ends. `sharpness` 0.7 is flat, higher rings.
class Filter {
public:
    void Feed(double input, double frequency, double sharpness) {
        // The tangent grows without bound towards half the sample rate, so the frequency stops at
        // 0.49 of it. A higher sharpness makes `k`, the damping, smaller.
        double g = std::tan(std::numbers::pi * std::min(frequency / SampleRate, 0.49)), k = 1 / sharpness;
        high = (input - (k + g) * first - second) / (1 + g * (g + k));
        band = g * high + first;
        low = g * band + second;
        first = g * high + band;
        second = g * band + low;
        // Scales the resonance to a peak of 1 whatever the sharpness. It has to follow the update
        // of `second`, which needs the unscaled band.
        band *= k;
    }
    double low = 0, band = 0, high = 0;

private:
    double first = 0, second = 0;
};

/// Adds the layer once to `samples`, with its pitch and volume multiplied.
void AddLayer(const Layer& layer, double start, double pitch, double volume, Random& random, Recording& recording) {
    constexpr double Flat = 0.7, Ringing = 5;
    Oscillator oscillator(layer.wave);
    Filter lowpass, highpass, throat, mouth;
    auto first = size_t(start * SampleRate);
    auto frames = size_t(layer.volume.points.back().time * SampleRate);
    if (recording.samples.size() < first + frames) recording.samples.resize(first + frames);
    for (size_t i = 0; i < frames; ++i) {
        double time = double(i) / SampleRate;
        double bend = layer.vibratoDepth * std::sin(2 * std::numbers::pi * layer.vibratoRate * time);
        double sample = oscillator.Next(layer.pitch.At(time) * pitch * std::exp2(bend / 12), random);
        // The resonances ignore `pitch`, unlike the filters below: a repetition that strays in
        // pitch keeps its vowel.
        if (layer.throat) {
            throat.Feed(sample, layer.throat->At(time), Ringing);
            mouth.Feed(sample, layer.mouth->At(time), Ringing);
            sample = throat.band + 0.5 * mouth.band + 0.1 * sample;
        }
        if (layer.lowpass) {
            lowpass.Feed(sample, layer.lowpass->At(time) * pitch, Flat);
            sample = lowpass.low;
        }
        if (layer.highpass) {
            highpass.Feed(sample, layer.highpass->At(time) * pitch, Flat);
            sample = highpass.high;
        }
        recording.samples[first + i] += float(sample * layer.volume.At(time) * volume);
    }
}

} // namespace

Recording RenderEffect(const std::vector<Line>& lines) {
    Effect effect = ReadEffect(lines);
    Recording recording;
    Random random;
    for (auto& layer : effect.layers) {
        for (int i = 0; i < layer.repeats; ++i) {
            // With interval 0.1 and vary 0.3, the third start lies 0.17 to 0.23 seconds after the
            // layer's. A start below 0 would not fit the unsigned frame number, hence the limit.
            // The three draws happen even if vary is 0.
            double start = std::max(0.0, layer.start + layer.interval * (i + layer.vary * random.Next()));
            double pitch = std::exp2(layer.vary * random.Next());
            double volume = 1 - layer.vary * std::abs(random.Next());
            AddLayer(layer, start, pitch, volume, random, recording);
        }
    }
    if (effect.loop) CloseLoop(recording, *effect.loop);
    SetPeak(recording, effect.peak);
    if (!effect.loop) EndInSilence(recording);
    return recording;
}

} // namespace Sound
