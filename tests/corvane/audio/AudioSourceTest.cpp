/*
 * Checks what an AudioSource plays by mixing it into memory and comparing the peaks with the
 * loudness expected. Two clocks matter: the world's frames, which move a source's position, and
 * the samples the speaker renders, which are what is heard. Hear advances both alike, Listen goes
 * by way of the overlays' frame, and a bare world.Frame moves the source ahead of the device. The
 * last fixture uses a real output in a process of its own, to show that playing survives the loss
 * of a device.
 */
#include "corvane/audio/AudioSource.h"

#include "corvane/app/Overlays.h"
#include "corvane/assets/Content.h"
#include "corvane/audio/ListeningFixture.h"
#include "corvane/platform/Files.h"

#include <csignal>
#include <deque>
#include <fcntl.h>
#include <sys/stat.h>
#include <thread>

using namespace Corvane;

/// Clips of one second with a steady tone.
class AudioSourceTest : public ListeningTest {
protected:
    AudioSourceTest() {
        clip = &NewClip(1);
        source.clip = clip;
    }

    AudioClip& NewClip(float seconds) {
        AudioClip& made = clips.emplace_back();
        made.SetData(Tone(seconds));
        return made;
    }
    /// How loud it is, as a part of the clip's own loudness, while a quarter of a second passes.
    float Listen() {
        // Fifteen frames make the quarter second, and the peak is taken from the last seven. It is
        // rounded to tenths of the clip's loudness: a sample of 4000 gives 4000 / 800 = 5, then
        // 0.5.
        float peak = 0;
        for (int i = 0; i < 15; ++i) {
            Overlays::Frame(1 / 60.0f);
            for (float sample : speaker.Render(Second / 60))
                if (i > 7) peak = std::max(peak, std::abs(sample)); // a change of volume takes a moment
        }
        return std::round(peak * 32768 / 800) / 10;
    }
    int Milliseconds() const { return int(std::lround(source.SamplePosition() * 1000.0 / Second)); }

    // A deque, since adding a clip must not move those that sources already point to.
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
    // At double pitch a quarter second covers 500 ms, so 250 becomes 750. With the loop, the next
    // one reaches 1250 and wraps to 250; without it, the same 1250 ends the sound and the position
    // goes back to 0.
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
    mixer.groups = {{"Music", 0.5f}};
    source.mixer = &mixer;
    source.loop = true;
    source.Play();
    EXPECT_FLOAT_EQ(Listen(), 1);
    source.group = "Music";
    EXPECT_FLOAT_EQ(Listen(), 0.5f);
    mixer.groups[0].volume = 0.2f;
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

TEST_F(AudioSourceTest, UnderACoverEverySoundIsHeldAndGoesOnAfterwards) {
    struct Blank final : Cover {
        void Draw(DrawList&) const override {}
    };
    source.Play();
    source.PlayOneShot(*clip, 0.5f);
    const auto cover = std::make_shared<Blank>();
    Overlays::Open(cover);
    Listen();
    // Read after a first quarter second under the cover, so that the change of volume is over by
    // then.
    const int position = Milliseconds();
    for (int i = 0; i < 5; ++i) EXPECT_FLOAT_EQ(Listen(), 0); // longer than the sounds are
    EXPECT_EQ(Milliseconds(), position);

    cover->Close();
    EXPECT_FLOAT_EQ(Listen(), 1.5f);
}

TEST_F(AudioSourceTest, FollowsTheBackgroundAlsoWhenItWasNotThereAsThatBeganOrEnded) {
    world.SetPaused(true);
    source.Owner().SetActive(false);
    // This source is made after the pause has begun, and the other is inactive when it ends; both
    // must still be heard afterwards, as 1 + 0.5.
    Make<AudioSource>().PlayOneShot(*clip, 0.5f);
    EXPECT_FLOAT_EQ(Listen(), 0);

    world.SetPaused(false);
    source.Owner().SetActive(true);
    source.Play();
    EXPECT_FLOAT_EQ(Listen(), 1.5f);
}

TEST_F(AudioSourceTest, PlaysShortSoundsOverEachOther) {
    AudioClip& brief = NewClip(0.5f);
    source.PlayOneShot(*clip);
    source.PlayOneShot(brief);
    source.pitch = 0.5f; // only for what comes later
    // Were the new pitch to reach what already plays, the half-second clip would last a second and
    // the third listening would still give 2.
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

TEST_F(AudioSourceTest, MusicIsHeardAtOnceAndFollowsLikeAnySound) {
    // The loudness rises by 0.2 a second, so each expected value names a position: 3 s is 0.6, one
    // more is 0.8, and two back at pitch -1 is 0.4.
    WriteSound("effect", 5, 0, 1);
    WriteContent("sound/music.ogg", ReadFile(Content::Find("sound/effect.wav")));
    EXPECT_THROW(Assets::Get<AudioClip>("nothing"), Error);
    source.clip = &Assets::Get<AudioClip>("music");
    EXPECT_EQ(source.clip->Seconds(), 5);
    source.Play();
    EXPECT_THAT(Hear(3), Loud(0.6f));
    Overlays::Feed({DeviceEvent::Kind::Paused, 0, {}, {}});
    // The device still asks for three seconds of samples, but the music must not move meanwhile.
    speaker.Render(3 * Second);
    Overlays::Feed({DeviceEvent::Kind::Resumed, 0, {}, {}});
    EXPECT_THAT(Hear(1), Loud(0.8f)) << "has waited in the background";
    source.pitch = -1;
    EXPECT_THAT(Hear(2), Loud(0.4f));
    source.Stop();
    EXPECT_THAT(Hear(0.1f), Loud(0));
    source.pitch = 1;
    source.Play();
    EXPECT_THAT(Hear(1), Loud(0.2f));
}

TEST_F(AudioSourceTest, MusicThatCantBeReadIsAnErrorLineAndOverAtOnce) {
    WriteContent("sound/music.ogg", "OggS and no more");
    source.clip = &Assets::Get<AudioClip>("music");
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("sound/music.ogg")));
    // Even a loop must not keep a source going whose clip has nothing to play.
    source.loop = true;
    source.Play();
    source.PlayOneShot(*source.clip);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_THAT(Hear(0.1f), Loud(0));
}

TEST_F(AudioSourceTest, PlaysBackwardsAndTurnsRound) {
    source.clip = &WriteSound("rising", 1, 0, 1);
    source.pitch = -1;
    // Backwards, a start means the last sample. Loudness equals position in this clip: 1 - 0.2 =
    // 0.8, then 0.5 - 0.2 = 0.3, then at double speed 0.3 + 0.4 = 0.7.
    source.Play();
    EXPECT_EQ(source.SamplePosition(), Second - 1);
    EXPECT_THAT(Hear(0.2f), Loud(0.8f));
    source.SetSamplePosition(Second / 2);
    EXPECT_THAT(Hear(0.2f), Loud(0.3f));
    source.pitch = 2;
    EXPECT_THAT(Hear(0.2f), Loud(0.7f));

    source.Pause();
    source.pitch = -1;
    source.Apply();
    EXPECT_THAT(Hear(0.1f), Loud(0)) << "turning round doesn't end the pause";
    source.Unpause();
    source.loop = true;
    // 0.7 - 0.9 lies 0.2 before the beginning, which the loop turns into 0.8; the same way again
    // without it ends the sound.
    EXPECT_THAT(Hear(0.9f), Loud(0.8f)) << "over the beginning, and on from the end";
    source.loop = false;
    EXPECT_THAT(Hear(0.9f), Loud(0));
    EXPECT_FALSE(source.IsPlaying());
}

TEST(SoundDataTest, ReversedKeepsLeftAndRight) {
    // With two channels the pairs change places, but within each pair the left sample stays first.
    EXPECT_THAT(Reversed({2, 8000, {1, -1, 2, -2, 3, -3}}).samples, testing::ElementsAre(3, -3, 2, -2, 1, -1));
}

TEST_F(AudioSourceTest, IsSofterFarAway) {
    source.GetTransform().SetPosition({4 * AudioSource::NearDistance, 0, 0});
    source.Play();
    EXPECT_THAT(Hear(0.1f), Loud(1));
    source.spatialBlend = 1;
    EXPECT_THAT(Hear(0.1f), Loud(0.25f));
}

TEST_F(AudioSourceTest, IsHeardToItsEndWhenItGoesAheadOfTheDevice) {
    source.Play();
    // The device now has a tenth of a second left, while the bare frame takes the source past its
    // end. Destroying the source must not cut that rest off: 0.05 s is heard, and 0.1 s more runs
    // over the end.
    Hear(0.9f);
    world.Frame(0.11f);
    ASSERT_FALSE(source.IsPlaying());
    world.Destroy(&source);
    EXPECT_THAT(Hear(0.05f), Loud(1));
    EXPECT_THAT(Hear(0.1f), Loud(0));
}

/// Plays into a pipe that breaks, as a sound server that ends, and goes on playing into a file. Ends the process with 0
/// as soon as that has a sound.
class LostDeviceTest : public EngineTest {
protected:
    [[noreturn]] void Play() {
        const TemporaryFolder folder;
        const std::filesystem::path heard = folder / "heard.wav";
        WriteNewFile(folder / "settings", "[wave]\nfile = " + heard.string() + "\n");
        setenv("ALSOFT_DRIVERS", "wave", 1);
        setenv("ALSOFT_CONF", (folder / "settings").c_str(), 1);
        // Writing to a pipe without a reader would otherwise end the process by this signal.
        std::signal(SIGPIPE, SIG_IGN);
        mkfifo(heard.c_str(), 0600);
        // O_NONBLOCK lets this return though nobody writes yet. The reader must be there before
        // the speaker opens the pipe, or that opening would block.
        const int server = open(heard.c_str(), O_RDONLY | O_NONBLOCK);

        Speaker speaker;
        AudioClip::speaker = &speaker;
        Make<AudioListener>();
        AudioClip clip;
        clip.SetData({1, 8000, std::vector<std::int16_t>(8000, 9999)});
        auto& source = Make<AudioSource>();
        source.clip = &clip;
        source.loop = true;
        source.Play();
        // The name goes first and the reader second, so that whoever opens the path after the
        // break makes a plain file and doesn't hang on the pipe.
        std::filesystem::remove(heard);
        close(server);

        bool isHeard = false;
        for (int frame = 0; frame < 600 && !isHeard; ++frame) {
            world.Frame(1 / 60.0f);
            std::this_thread::sleep_for(std::chrono::milliseconds(16));
            // Bytes within the header are no sound; a file still shorter than this gives npos and
            // counts as unheard.
            constexpr std::size_t header = 100;
            isHeard =
                std::filesystem::exists(heard) && ReadFile(heard).find_first_not_of('\0', header) != std::string::npos;
        }
        // _Exit runs no destructors, so the folder has to be removed by hand.
        std::filesystem::remove_all(folder);
        std::_Exit(isHeard ? 0 : 1);
    }
};

TEST_F(LostDeviceTest, WhatPlaysGoesOnWithTheNextDevice) {
    GTEST_FLAG_SET(death_test_style, "threadsafe"); // a new process, since the sound library reads its settings once
    EXPECT_EXIT(Play(), testing::ExitedWithCode(0), "");
}
