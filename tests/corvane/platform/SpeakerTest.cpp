/*
 * Sounds are played on a Speaker that renders into memory, and the tests measure the samples that
 * come out. Start plays a sound that Hold has taken in, and Stream plays an encoded file; both
 * give a Voice that steers the playing and ends it when destroyed. Render moves the time on, so
 * the order and length of the calls decide which part of a sound is heard. Since volume changes
 * are faded, a short stretch is usually rendered and dropped before anything is measured.
 */
#include "corvane/platform/Speaker.h"

#include "corvane/platform/Files.h"

#include <algorithm>
#include <cmath>
#include <gmock/gmock.h>

namespace Corvane {
namespace {

constexpr int Second = Speaker::RenderRate;

/// A tone of 441 waves a second.
SoundData Tone(float seconds, int channels = 1) {
    SoundData data{channels, Second, {}};
    // A wave takes 100 samples. Each value is repeated for every channel, so stereo has the same
    // tone on both sides.
    for (int i = 0; i < int(seconds * Second); ++i)
        data.samples.insert(data.samples.end(), std::size_t(channels),
                            std::int16_t(16000 * std::sin(i * 6.2831853 / 100)));
    return data;
}

std::shared_ptr<const std::string> Music() {
    return std::make_shared<const std::string>(ReadFile(ORVEL_CONTENT "/sound/music_play.ogg"));
}

struct Heard {
    float peak = 0;
    int waves = 0; // on the left
};

// Samples come in pairs, left then right. The peak looks at both, while a wave is counted where
// the left side rises from below zero.
Heard Listen(Speaker& speaker, float seconds) {
    std::vector<float> samples = speaker.Render(int(seconds * Second));
    Heard heard;
    for (std::size_t i = 0; i < samples.size(); i += 2) {
        heard.peak = std::max({heard.peak, std::abs(samples[i]), std::abs(samples[i + 1])});
        if (i > 0 && samples[i - 2] < 0 && samples[i] >= 0) heard.waves++;
    }
    return heard;
}

TEST(Speaker, PlaysVoicesAsLoudAndAsHighAsAsked) {
    Speaker speaker(Speaker::Output::Memory);
    for (int channels : {1, 2}) {
        // Two seconds are enough for the whole round: 0.6 s at normal pitch, then 0.5 s at double
        // pitch, which uses up 1 s of the tone.
        auto sound = speaker.Hold(Tone(2, channels));
        auto voice = speaker.Start(sound, {.volume = 0.5f});
        Listen(speaker, 0.1f); // the device fades in
        Heard plain = Listen(speaker, 0.5f);
        // The peak is 0.5 * 16000 / 32768, about 0.244. Half a second holds 220.5 waves; below, at
        // double pitch, 0.4 s holds 352.8.
        EXPECT_NEAR(plain.peak, 0.5f * 16000 / 32768, 0.01f) << channels;
        EXPECT_NEAR(plain.waves, 220, 2);
        voice->SetPitch(2);
        voice->SetVolume(0.25f);
        Listen(speaker, 0.1f);
        Heard higher = Listen(speaker, 0.4f);
        EXPECT_NEAR(higher.peak, 0.25f * 16000 / 32768, 0.01f);
        EXPECT_NEAR(higher.waves, 353, 3);
        voice.reset();
        Listen(speaker, 0.1f);
        EXPECT_EQ(Listen(speaker, 0.1f).peak, 0);
    }
}

TEST(Speaker, FollowsItsOwnerThroughPausesAndJumps) {
    Speaker speaker(Speaker::Output::Memory);
    auto voice = speaker.Start(speaker.Hold(Tone(1)), {.position = Second / 2});
    // The first 0.1 s is dropped, because a voice just paused or moved may still be fading. Each
    // call moves a playing voice on by 0.2 s.
    auto isHeard = [&] {
        Listen(speaker, 0.1f);
        return Listen(speaker, 0.1f).peak > 0.1f;
    };
    EXPECT_TRUE(isHeard());
    voice->Pause();
    EXPECT_FALSE(isHeard());
    voice->Resume();
    EXPECT_TRUE(isHeard());
    // The voice began at 0.5 s and two calls of isHeard have brought it to about 0.9 s, so this
    // runs past the end of the one second tone.
    Listen(speaker, 0.5f);
    EXPECT_FALSE(isHeard()) << "has ended";
    voice->Resume();
    EXPECT_FALSE(isHeard()) << "doesn't start again by itself";
    voice->SetPosition(0);
    EXPECT_TRUE(isHeard());
    voice->SetPosition(Second);
    EXPECT_FALSE(isHeard()) << "stands at its end";
    voice->Pause();
    voice->SetPosition(0);
    EXPECT_FALSE(isHeard()) << "moved while paused";
    voice->Resume();
    EXPECT_TRUE(isHeard());

    auto looped = speaker.Start(speaker.Hold(Tone(0.05f)), {.loop = true});
    voice.reset();
    // With the first voice gone, sound after this second can come only from the loop, which has
    // gone round about 20 times.
    Listen(speaker, 1);
    EXPECT_TRUE(isHeard());
}

TEST(Speaker, StaysCalmWithoutADeviceAndWithTooManyVoices) {
    for (Speaker::Output output : {Speaker::Output::Nothing, Speaker::Output::Memory}) {
        Speaker speaker(output);
        auto sound = speaker.Hold(Tone(0.1f));
        std::vector<std::unique_ptr<Voice>> voices;
        // Start has to return a voice even when there are more than can sound, since the loop
        // below uses each one without a check.
        for (int i = 0; i < 600; ++i) voices.push_back(speaker.Start(sound));
        voices.push_back(speaker.Stream(Music()));
        for (auto& voice : voices) {
            voice->SetPosition(10);
            voice->Pause();
            voice->Resume();
        }
        // Without a device, too, the caller gets two samples for each of the 100 steps.
        EXPECT_EQ(speaker.Render(100).size(), 200u);
    }
}

TEST(Speaker, TurnsDownWhatIsTooLoudTogether) {
    Speaker speaker(Speaker::Output::Memory);
    auto sound = speaker.Hold(Tone(1));
    std::vector<std::unique_ptr<Voice>> voices;
    for (int i = 0; i < 5; ++i) voices.push_back(speaker.Start(sound));
    // Five tones with a peak of 0.49 would add up to 2.44. They must be held to about 1, but not
    // turned down so far that they become quiet.
    EXPECT_THAT(Listen(speaker, 0.5f).peak, testing::AllOf(testing::Gt(0.7f), testing::Le(1.001f)));
}

TEST(Speaker, AStreamSoundsLikeTheWholeSound) {
    const auto file = Music();
    const SoundData whole = DecodeSound(*file);
    for (bool loop : {true, false}) {
        // Runs the same steps with a stream or with the whole sound in memory, so that the two
        // recordings can be compared step by step.
        auto record = [&](bool streams) {
            Speaker speaker(Speaker::Output::Memory);
            // Starting three seconds before the end makes the first five seconds cross it, where a
            // loop begins anew and the other voice falls silent.
            const VoiceOptions options{.loop = loop, .position = whole.Length() - 3 * Second};
            auto voice = streams ? speaker.Stream(file, options) : speaker.Start(speaker.Hold(whole), options);
            std::vector<std::vector<float>> heard;
            auto listen = [&](int seconds) {
                speaker.Render(Second / 10); // the device fades at each change
                heard.push_back(speaker.Render(seconds * Second));
            };
            listen(5); // over the end
            // The looping voice is still playing and the other has ended; in both states Resume
            // must do the same to a stream as to a held sound.
            voice->Resume();
            listen(1);
            voice->SetPosition(1'234'567);
            listen(1);
            voice->Pause();
            // The pause is long so that a stream which secretly went on would resume at another
            // place.
            listen(3);
            voice->Resume();
            listen(3);
            voice->Pause();
            voice->SetPosition(54'321);
            listen(1);
            voice->Resume();
            listen(1);
            // A place one second beyond the end must also be treated alike by both.
            voice->SetPosition(whole.Length() + Second);
            listen(1);
            return heard;
        };
        const auto streamed = record(true), expected = record(false);
        // Makes sure that it isn't silence that is being compared with silence.
        EXPECT_GT(std::ranges::max(expected[0]), 0.05f);
        for (std::size_t step = 0; step < expected.size(); ++step)
            EXPECT_TRUE(std::ranges::equal(streamed[step], expected[step],
                                           [](float a, float b) { return std::abs(a - b) < 0.001f; }))
                << "step " << step << ", loop " << loop;
    }
}

TEST(Speaker, AStreamThatRanDryGoesOn) {
    Speaker speaker(Speaker::Output::Memory);
    auto voice = speaker.Stream(Music(), {.pitch = 50, .loop = true}); // faster than it is fed
    Listen(speaker, 0.5f);
    voice->SetPitch(1);
    // Gives the stream time to catch up after the change of pitch before it is judged.
    Listen(speaker, 0.2f);
    EXPECT_GT(Listen(speaker, 1).peak, 0.05f);
}

TEST(Speaker, ReadsSoundFiles) {
    using namespace std::string_literals;
    // The s after the literal keeps its zero bytes; as a plain C string the data would end at the
    // first of them.
    SoundData data =
        DecodeSound("RIFF\x2C\0\0\0WAVEfmt \x10\0\0\0\1\0\2\0\x40\x1F\0\0\0\x7D\0\0\4\0\x10\0data\x08\0\0\0"
                    "\1\0\xFF\xFF\0\1\0\x80"s);
    EXPECT_EQ(data.channels, 2);
    EXPECT_EQ(data.rate, 8000);
    EXPECT_THAT(data.samples, testing::ElementsAre(1, -1, 256, -32768));
    EXPECT_THROW(DecodeSound("no sound"), std::runtime_error);
}

} // namespace
} // namespace Corvane
