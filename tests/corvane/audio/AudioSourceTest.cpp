#include "corvane/audio/AudioSource.h"

#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "corvane/audio/AudioListener.h"

#include <cmath>
#include <deque>

using namespace Corvane;

/// Clips of one second with a steady tone, played into memory.
class AudioSourceTest : public ContentTest {
protected:
    static constexpr int Second = Speaker::RenderRate;

    AudioSourceTest() {
        AudioClip::speaker = &speaker;
        Make<AudioListener>();
        clip = &NewClip(1);
        source.clip = clip;
    }
    ~AudioSourceTest() override { AudioClip::speaker = nullptr; }

    AudioClip& NewClip(float seconds) {
        SoundData data{1, Second, {}};
        for (int i = 0; i < int(seconds * Second); ++i)
            data.samples.push_back(std::int16_t(8000 * std::sin(float(i) * 0.0628f)));
        AudioClip& made = clips.emplace_back();
        made.SetData(data);
        return made;
    }
    /// How loud it is, as a part of the clip's own loudness, while a quarter of a second passes.
    float Listen() {
        float peak = 0;
        for (int i = 0; i < 15; ++i) {
            world.Frame(1 / 60.0f);
            for (float sample : speaker.Render(Second / 60))
                if (i > 7) peak = std::max(peak, std::abs(sample)); // a change of volume takes a moment
        }
        return std::round(peak * 32768 / 800) / 10;
    }
    int Milliseconds() const { return int(std::lround(source.SamplePosition() * 1000.0 / Second)); }

    Speaker speaker{Speaker::Output::Memory};
    std::deque<AudioClip> clips;
    AudioSource& source = Make<AudioSource>();
    AudioClip* clip = nullptr;
};

TEST_F(AudioSourceTest, FollowsTheFramesThroughPausesPitchAndLoops) {
    world.clock.scale = 0; // sound knows no game time
    source.Play();
    world.Frame(0.25f);
    EXPECT_EQ(Milliseconds(), 250);
    source.Pause();
    world.Frame(0.25f);
    EXPECT_EQ(Milliseconds(), 250);
    EXPECT_FALSE(source.IsPlaying());
    source.Unpause();
    source.pitch = 2;
    world.Frame(0.25f);
    EXPECT_EQ(Milliseconds(), 750);
    source.loop = true;
    world.Frame(0.25f);
    EXPECT_EQ(Milliseconds(), 250);
    EXPECT_TRUE(source.IsPlaying());
    source.loop = false;
    world.Frame(0.5f);
    EXPECT_EQ(Milliseconds(), 0);
    EXPECT_FALSE(source.IsPlaying());
    source.SetSamplePosition(Second / 2);
    EXPECT_FALSE(source.IsPlaying());
    source.Play();
    EXPECT_EQ(Milliseconds(), 0) << "from the beginning again";
}

TEST_F(AudioSourceTest, IsHeardAsLoudAsItsGroupAndListenerLetIt) {
    AudioMixer mixer;
    mixer.groups["Music"] = 0.5f;
    source.mixer = &mixer;
    source.loop = true;
    source.Play();
    EXPECT_FLOAT_EQ(Listen(), 1);
    source.group = "Music";
    EXPECT_FLOAT_EQ(Listen(), 0.5f);
    mixer.groups["Music"] = 0.2f;
    EXPECT_FLOAT_EQ(Listen(), 0.2f);
    source.volume = 0.5f;
    EXPECT_FLOAT_EQ(Listen(), 0.1f);
    source.mute = true;
    EXPECT_FLOAT_EQ(Listen(), 0);
    source.mute = false;
    world.Find<AudioListener>()->enabled = false;
    EXPECT_FLOAT_EQ(Listen(), 0);
    world.Find<AudioListener>()->enabled = true;
    EXPECT_FLOAT_EQ(Listen(), 0.1f) << "it played on meanwhile";
    world.SetPaused(true);
    EXPECT_FLOAT_EQ(Listen(), 0);
    world.SetPaused(false);
    EXPECT_FLOAT_EQ(Listen(), 0.1f);
    source.enabled = false;
    EXPECT_FLOAT_EQ(Listen(), 0);
}

TEST_F(AudioSourceTest, PlaysShortSoundsOverEachOther) {
    AudioClip& brief = NewClip(0.5f);
    source.PlayOneShot(*clip);
    source.PlayOneShot(brief);
    source.pitch = 0.5f; // only for what comes later
    EXPECT_FLOAT_EQ(Listen(), 2);
    EXPECT_TRUE(source.IsPlaying());
    Listen();
    EXPECT_FLOAT_EQ(Listen(), 1) << "one has ended";
    Listen();
    EXPECT_FALSE(source.IsPlaying());
    source.PlayOneShot(brief, 0.5f);
    EXPECT_FLOAT_EQ(Listen(), 0.5f);
    source.Stop();
    EXPECT_FLOAT_EQ(Listen(), 0);
}

TEST_F(AudioSourceTest, StaysSilentWhenMovedAfterItsEnd) {
    source.Play();
    for (int i = 0; i < 5; ++i) Listen();
    source.SetSamplePosition(0);
    EXPECT_FLOAT_EQ(Listen(), 0);
}

TEST_F(AudioSourceTest, KeepsTimeWithoutASoundDevice) {
    AudioClip::speaker = nullptr;
    source.clip = &NewClip(0.5f);
    source.Play();
    world.Frame(0.4f);
    EXPECT_EQ(Milliseconds(), 400);
    world.Frame(0.2f);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioSourceTest, WaitsForMusicThatIsStillBeingDecoded) {
    using namespace std::string_literals;
    std::string sound = "RIFF\x2C\0\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1F\0\0\x80\x3E\0\0\2\0\x10\0data\x08\0\0\0"
                        "\1\0\xFF\xFF\0\1\0\x80"s;
    WriteContent("sound/effect.wav", sound);
    WriteContent("sound/music.ogg", sound);
    EXPECT_EQ(Assets::Get<AudioClip>("effect").Length(), 4);
    EXPECT_THROW(Assets::Get<AudioClip>("nothing"), Error);

    AudioClip& music = Assets::Get<AudioClip>("music");
    EXPECT_FALSE(music.IsReady());
    source.clip = &music;
    source.Play();
    world.Frame(0);
    EXPECT_TRUE(source.IsPlaying());
    WorkerThreads::Finish();
    world.Frame(0);
    EXPECT_EQ(music.Rate(), 8000);
    world.Frame(0.0003f);
    EXPECT_EQ(source.SamplePosition(), 2);
}
