/*
 * Runs audio clips on a timeline and listens to the result as time passes. The fixture writes a
 * steady and a rising sound, and Play builds an object with a timeline and an audio track from
 * JSON and starts it. Loudness of the rising sound equals its position in seconds, which shows
 * when a clip began, at what speed it runs and whether it kept running. Successive Hear calls add
 * up to the timeline's time.
 */
#include "media/audio/OrvelAudioTrack.h"

#include "media/audio/AudioController.h"
#include "media/audio/AudioFixture.h"

namespace {

using Orvel::ToolKit::Audio::AudioController;

class OrvelAudioTrackTest : public AudioTest {
protected:
    OrvelAudioTrackTest() {
        WriteSound("steady", 1);
        WriteSound("rising", 1, 0, 1);
    }
    // Takes the clips as JSON objects separated by commas, which are spliced into the track's
    // list.
    Corvane::Timeline& Play(const std::string& clips) {
        auto& timeline =
            *Read(R"({"name": "it", "components": [{"type": "Timeline"}, {"type": "OrvelAudioTrack", "clips": [)" +
                  clips + "]}]}")
                 .Get<Corvane::Timeline>();
        timeline.Play();
        return timeline;
    }
};

TEST_F(OrvelAudioTrackTest, PlaysEachClipAtItsTimeAndWeight) {
    auto& timeline = Play(R"({"start": 0.2, "clipIn": 0.2, "speed": 2, "Template": {"Clip": "rising"}},
        {"start": 1, "duration": 3, "easeIn": 1, "easeOut": 1, "Template": {"Clip": "steady", "Loop": true, "Volume": 1.5}})");
    EXPECT_THAT(Hear(0.1f), Loud(0));
    // At 0.4 the clip has run for 0.2 seconds at double speed from 0.2, which gives 0.2 + 0.4 =
    // 0.6.
    EXPECT_THAT(Hear(0.3f), Loud(0.6f));
    EXPECT_THAT(Hear(0.4f), Loud(0));
    // At 1.5 the ease-in is half done. The volume of 1.5 is limited to 1 before the weight
    // applies, otherwise this would be 0.75.
    EXPECT_THAT(Hear(0.7f), Loud(0.5f));
    EXPECT_THAT(Hear(1), Loud(1));
    AudioController::GetGroup("Sound").SetVolume(0.5f);
    // At 3.5 the ease-out is half done: 0.5 times the group's 0.5.
    EXPECT_THAT(Hear(1), Loud(0.25f));
    EXPECT_THAT(Hear(0.6f), Loud(0));
    EXPECT_FALSE(timeline.IsPlaying());
    EXPECT_EQ(AudioController::SoundsCount(), 0);
    timeline.Play();
    // Position 0.6 as in the first run, times the group volume that is still 0.5.
    EXPECT_THAT(Hear(0.4f), Loud(0.3f)) << "a second run";
}

TEST_F(OrvelAudioTrackTest, ASoundPausesAndEndsWithItsTimelineUnlessItIsForgotten) {
    // A sound tied to its timeline halts at 0.2 and resumes to 0.4. A forgotten one runs on
    // through pause and destruction, 0.2 per step. A loop would then have no end, so with Loop the
    // flag has no effect.
    const struct {
        std::string flags;
        float paused, resumed, stopped;
    } cases[] = {{R"("FireAndForget": false)", 0, 0.4f, 0},
                 {R"("FireAndForget": true, "Loop": true)", 0, 0.4f, 0},
                 {R"("FireAndForget": true)", 0.4f, 0.6f, 0.8f}};
    for (const auto& [flags, paused, resumed, stopped] : cases) {
        SCOPED_TRACE(flags);
        auto& timeline = Play(R"({"Template": {"Clip": "rising", )" + flags + "}}");
        EXPECT_THAT(Hear(0.2f), Loud(0.2f));
        timeline.Pause();
        EXPECT_THAT(Hear(0.2f), Loud(paused));
        timeline.Play();
        EXPECT_THAT(Hear(0.2f), Loud(resumed));
        // Resuming must not start a second sound.
        EXPECT_EQ(AudioController::SoundsCount(), 1);
        world.Destroy(&timeline.Owner());
        EXPECT_THAT(Hear(0.2f), Loud(stopped));
        // Takes a forgotten sound from 0.8 past its end at one second.
        Hear(0.3f);
    }
}

TEST_F(OrvelAudioTrackTest, AForgottenSoundKnowsNoWeight) {
    Play(R"({"easeIn": 1, "Template": {"Clip": "steady", "FireAndForget": true, "Volume": 0.7}})");
    // A tenth of the ease-in would give 0.07 if the weight counted.
    EXPECT_THAT(Hear(0.1f), Loud(0.7f));
}

TEST_F(OrvelAudioTrackTest, AClipWithoutASoundOnlyTakesItsTime) {
    auto& timeline = Play("{}");
    EXPECT_EQ(timeline.Owner().Get<Orvel::ToolKit::Timeline::OrvelAudioTrack>()->clips[0].DisplayName(), "<NULL>");
    // With no duration given, the clip lasts five seconds, which lies between 4.9 and 5.1.
    world.Frame(4.9f);
    EXPECT_TRUE(timeline.IsPlaying());
    world.Frame(0.2f);
    EXPECT_FALSE(timeline.IsPlaying());
}

} // namespace
