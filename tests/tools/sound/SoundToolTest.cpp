/*
 * Renders scores and effects from texts in memory and checks the samples, the messages for wrong
 * lines and the files written. Render picks the language by the file name's ending, and PitchAt
 * measures what can be heard at a given time. The expected numbers follow from the texts, so a
 * change to a text means working them out again.
 */
#include "sound/Effect.h"
#include "sound/Score.h"

#include "corvane/TemporaryFolder.h"

#include <algorithm>
#include <fstream>
#include <gmock/gmock.h>
#include <iterator>
#include <sndfile.h>

namespace Sound {
namespace {

using testing::StartsWith;

// The name only chooses the renderer and stands in error messages; the content is `text`.
Recording Render(const std::string& text, const std::string& file) {
    auto lines = ReadLines(text, file);
    return file.ends_with(".score") ? RenderScore(lines, SOUNDFONT) : RenderEffect(lines);
}

/// Hertz of a clean tone, from its upward crossings of 0 in the fifth of a second after `time`; 0 for silence.
double PitchAt(const Recording& recording, double time) {
    constexpr float Inaudible = 0.001f;
    std::vector<double> crossings;
    auto first = size_t(time * SampleRate);
    // Reads one sample beyond the fifth of a second, and `at` throws if the recording ends before
    // that.
    for (size_t i = first; i < first + SampleRate / 5; ++i) {
        float before = recording.samples.at(i), after = recording.samples.at(i + 1);
        // Crossings with a tiny step are left out as noise. The exact place lies on the straight
        // line between the two samples: from -0.25 to 0.75 it is a quarter of the way, i + 0.25.
        if (before < 0 && after >= 0 && after - before > Inaudible)
            crossings.push_back(double(i) - before / (after - before));
    }
    // A period needs two crossings, so fewer count as silence.
    if (crossings.size() < 2) return 0;
    // The crossings enclose one period fewer than their number: 3 of them over 200 samples mean
    // 100 samples a period, thus SampleRate / 100 hertz.
    return SampleRate * double(crossings.size() - 1) / (crossings.back() - crossings.front());
}

TEST(SoundTool, RefusesAWrongLineWithItsNumber) {
    const std::string head = "instrument tune 13\nsection A\n";
    struct {
        std::string file, text;
        int line;
    } cases[] = {
        {"a.score", "# nothing\n", 1},
        {"a.score", "tempo fast\n", 1},
        {"a.score", "tempo\n", 1},
        {"a.score", "\n# a comment\nflute | c4 |\n", 3},
        {"a.score", "instrument tune 13 volume\n", 1},
        {"a.score", "instrument tune 13\ntune | c4 |\n", 2},
        {"a.score", head + "tune | c4 h4 |\n", 3},
        {"a.score", head + "tune | c4 . - |\n", 3},
        {"a.score", head + "tune | c4 | | c4 |\n", 3},
        {"a.score", head + "tune | c4 |\n", 3},
        {"a.score", head + "tune | c4 |\nplay A B\n", 4},
        {"a.score", "instrument low 33\n" + head + "tune | c4 | c4 | c4 |\nlow | c2 | c2 |\nplay A\n", 5},
        {"a.effect", "peak -6\n", 1},
        {"a.effect", "volume 0:0 1:1\n", 1},
        {"a.effect", "sine\npitch 440\n", 1},
        {"a.effect", "sine\nvolume 0:0 0.2:1 0.1:0\n", 2},
        {"a.effect", "sine\nvolume 0:0 0.1:loud\n", 2},
        {"a.effect", "saw\nvolume 0:0 0.1:1\nvowel y\n", 3},
    };
    for (auto& wrong : cases) {
        SCOPED_TRACE(wrong.text);
        // A text that is accepted is noted as a failure without ending the loop, so the other
        // cases are still tried.
        try {
            Render(wrong.text, wrong.file);
            ADD_FAILURE() << "not refused";
        } catch (const std::runtime_error& error) {
            EXPECT_THAT(error.what(), StartsWith(wrong.file + ":" + std::to_string(wrong.line) + ": "));
        }
    }
}

TEST(SoundTool, AScoreSoundsAsWritten) {
    auto recording = Render(R"(
        tempo 60
        beats 2
        reverb 0
        loop
        instrument pipe 80
        section A
        pipe | a4 e5 |
        section B like A
        pipe | c5 - | . a3 |
        play A B A)",
                            "a.score");
    // At tempo 60 a beat lasts a second and a bar of 2 beats two. A has one bar and B two, so A B
    // A takes 2 + 4 + 2 seconds.
    EXPECT_DOUBLE_EQ(recording.Seconds(), 8);
    // One pitch for each beat: "-" holds the c5 for a second beat, and "." is a rest, thus 0.
    const double expected[] = {440, 659.3, 523.3, 523.3, 0, 220, 440, 659.3};
    for (int beat = 0; beat < 8; ++beat) {
        SCOPED_TRACE(beat);
        // Half a beat in, the measured fifth of a second stays within the beat. For the rest the
        // tolerance is 0 too, so PitchAt must find silence.
        EXPECT_NEAR(PitchAt(recording, beat + 0.5), expected[beat], expected[beat] * 0.01);
    }
}

TEST(SoundTool, AnEffectFollowsItsCurves) {
    auto recording = Render("peak -6\nsine at 0.1\nvolume 0:0 0.1:1 0.9:1 1:0\npitch 0:a4 0.4:a4 0.6:a5", "a.effect");
    // The curves last 1 second and start at 0.1. So 0.2 in the recording is 0.1 on the curve,
    // still a4, and 0.8 is 0.7, past the rise to a5.
    EXPECT_NEAR(recording.Seconds(), 1.1, 0.001);
    EXPECT_NEAR(PitchAt(recording, 0.2), 440, 1);
    EXPECT_NEAR(PitchAt(recording, 0.8), 880, 1);
    // A twentieth of a second is before the start at 0.1.
    EXPECT_FLOAT_EQ(recording.samples[SampleRate / 20], 0);
    // A peak of -6 decibels is 10^(-6/20) = 0.501.
    EXPECT_NEAR(*std::max_element(recording.samples.begin(), recording.samples.end()), 0.501, 0.001);
}

TEST(SoundTool, ALoopHasNoSeam) {
    auto samples = Render("peak 0\nloop 0.5\nsine\nvolume 0:0 0.1:1 0.5:1 0.6:0\npitch 100", "a.effect").samples;
    ASSERT_EQ(samples.size(), SampleRate / 2);
    // The most that a sine of 100 hertz and height 1 can change from one sample to the next. In a
    // loop the last sample is followed by the first, so these two may not differ by more.
    double steepest = 2 * 3.1416 * 100 / SampleRate;
    EXPECT_NEAR(samples.front(), samples.back(), steepest * 1.01);
    // The fade-in alone would reach only 0.2 in this fiftieth of a second. Full height shows that
    // the end from 0.5 to 0.6 is laid over the start; 0.5 seconds are 50 whole periods, so both
    // are in step.
    EXPECT_NEAR(*std::max_element(samples.begin(), samples.begin() + SampleRate / 50), 1, 0.01);
}

TEST(SoundTool, EqualSoundsGiveEqualFiles) {
    auto recording = Render("sine\nvolume 0:0 0.1:1 0.5:0", "a.effect");
    TemporaryFolder folder;
    for (std::string kind : {".ogg", ".wav"}) {
        SCOPED_TRACE(kind);
        // An Ogg stream bears a serial number that is free to choose, so equal samples alone don't
        // ensure equal bytes.
        std::string bytes[2];
        for (int i = 0; i < 2; ++i) {
            std::filesystem::path file = folder / ("sound" + kind);
            Write(recording, file);
            std::ifstream input(file, std::ios::binary);
            bytes[i].assign(std::istreambuf_iterator<char>(input), {});
            // libsndfile wants the format field to be 0 when it opens a file for reading.
            SF_INFO info{};
            SNDFILE* sound = sf_open(file.c_str(), SFM_READ, &info);
            ASSERT_TRUE(sound) << sf_strerror(nullptr);
            sf_close(sound);
            // A frame holds one sample for each channel, so equal numbers mean that the file has
            // one channel and nothing was cut off.
            EXPECT_EQ(info.frames, sf_count_t(recording.samples.size()));
        }
        EXPECT_EQ(bytes[0], bytes[1]);
    }
}

} // namespace
} // namespace Sound
