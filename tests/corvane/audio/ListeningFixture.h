#pragma once
#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "corvane/audio/AudioClip.h"
#include "corvane/audio/AudioListener.h"

#include <cmath>

/// A test with a listener, whose sounds are mixed into memory.
class ListeningTest : public ContentTest {
protected:
    static constexpr int Second = Corvane::Speaker::RenderRate;
    static constexpr float Full = 8000; // the samples of a loudness of 1

    ListeningTest() {
        Corvane::AudioClip::speaker = &speaker;
        Make<Corvane::AudioListener>("ears");
    }
    ~ListeningTest() override { Corvane::AudioClip::speaker = nullptr; }

    /// A tone whose loudness goes straight from one value to another, so that one hears where it stands.
    static Corvane::SoundData Tone(float seconds, float from = 1, float to = 1) {
        Corvane::SoundData data{1, Second, {}};
        for (float i = 0, count = seconds * Second; i < count; ++i)
            data.samples.push_back(std::int16_t(Full * std::lerp(from, to, i / count) * std::sin(i * 0.0628f)));
        return data;
    }
    /// Puts such a tone into the content, and loads it.
    Corvane::AudioClip& WriteSound(const std::string& name, float seconds, float from = 1, float to = 1) {
        const std::vector<std::int16_t> samples = Tone(seconds, from, to).samples;
        const std::string body(reinterpret_cast<const char*>(samples.data()), 2 * samples.size());
        auto word = [](std::size_t n) { return std::string{char(n), char(n >> 8), char(n >> 16), char(n >> 24)}; };
        WriteContent("sound/" + name + ".wav", "RIFF" + word(36 + body.size()) + "WAVEfmt " + word(16) + word(0x10001) +
                                                   word(Second) + word(2 * Second) + word(0x100002) + "data" +
                                                   word(body.size()) + body);
        return Corvane::Assets::Get<Corvane::AudioClip>(name);
    }

    /// Lets time pass, and tells how loud its last frame was.
    float Hear(float seconds) {
        float peak = 0;
        for (long frames = std::lround(seconds * 60); frames > 0; --frames) {
            world.Frame(1 / 60.0f);
            peak = 0;
            for (float sample : speaker.Render(Second / 60)) peak = std::max(peak, std::abs(sample));
        }
        return peak * 32768 / Full;
    }
    static testing::Matcher<float> Loud(float loudness) {
        return testing::FloatNear(loudness, loudness > 0 ? 0.04f : 0.001f);
    }

    Corvane::Speaker speaker{Corvane::Speaker::Output::Memory};
};
