/*
 * Plays short generated clips through the audio controller and compares what the speaker gives
 * with computed values. A test starts a sound, lets time pass with Hear and checks the loudness
 * reached at the end of that time. The rising clip serves as a gauge of position: it climbs from 0
 * to 1 in one second, so its loudness equals its playing position in seconds. Times of successive
 * Hear calls add up, so a call added or moved shifts the expectations after it.
 */
#include "media/audio/Audio.h"

#include "media/audio/AudioController.h"
#include "media/audio/AudioFixture.h"

namespace Orvel::ToolKit::Audio {
namespace {

using Corvane::AudioClip, Corvane::AudioListener;
using testing::ElementsAre, testing::HasSubstr;

class AudioControllerTest : public AudioTest {
protected:
    // Looped, because the clip lasts one second and would otherwise run out during the longer
    // tests. With an empty group name the sound lands in "sfx", which the fade test relies on.
    SoundPtr Loop(const std::string& group = {}) { return PlaySound("steady", 1, 1, false, true, {}, group); }

    AudioClip& steady = WriteSound("Sounds/steady", 1);
    AudioClip& rising = WriteSound("Sounds/rising", 1, 0, 1);
};

TEST_F(AudioControllerTest, AGroupSetsHowLoudItsSoundsAre) {
    SoundPtr sound = Loop("music");
    EXPECT_THAT(Hear(0.1f), Loud(1));
    // Both go to zero to show that a sound in "music" does not follow them.
    SetSoundVolume(0);
    SetVoiceVolume(0);
    SetMusicVolume(0.5f);
    EXPECT_THAT(Hear(0.1f), Loud(0.5f));
    sound->SetVolume(0.5f);
    // The volumes multiply: 0.5 for the group times 0.5 for the sound.
    EXPECT_THAT(Hear(0.1f), Loud(0.25f));
    sound->GetGroup()->SetEnabled(false);
    EXPECT_THAT(Hear(0.1f), Loud(0));
    sound->GetGroup()->SetEnabled(true);
    EXPECT_THAT(Hear(0.1f), Loud(0.25f));
    // Five calls of 0.1 seconds make 0.5, including the one during which the group was disabled.
    EXPECT_NEAR(sound->Time(), 0.5f, 0.01f) << "it played on unheard";
}

TEST_F(AudioControllerTest, NotEvenTheFirstMomentIsTooLoud) {
    AudioController::GetGroup("music").SetEnabled(false);
    Loop("music");
    PlaySound(&steady, 0);
    // The samples come straight from the speaker with no time passed, so the disabled group and
    // the zero volume must be in force from the start. A volume applied a frame late would show up
    // here.
    EXPECT_THAT(speaker.Render(500), testing::Each(0));
}

TEST_F(AudioControllerTest, FadesGoStraightInGameTime) {
    SoundPtr sound = Loop();
    Group& group = AudioController::GetGroup("sfx");
    // The first argument is the length in seconds; -1 as the second leads to silence, 1 to full
    // loudness. One of the two seconds gives 0.5, and the halted clock then holds it there.
    group.Fade(2, -1);
    EXPECT_THAT(Hear(1), Loud(0.5f));
    world.clock.scale = 0;
    EXPECT_THAT(Hear(0.5f), Loud(0.5f));
    world.clock.scale = 1;
    EXPECT_THAT(Hear(1.1f), Loud(0));
    EXPECT_TRUE(sound->IsPlaying()) << "a group's fade ends no sound";

    group.Fade(0, 1);
    EXPECT_THAT(Hear(0.1f), Loud(1)) << "a fade of no length is at its end at once";
    AudioController::FadeAll(2, 0);
    Hear(1);
    // A negative length cancels the fade that FadeAll began, one second into its two.
    sound->Fade(-1, 1);
    EXPECT_THAT(Hear(0.5f), Loud(0.5f)) << "cancelled where it was";
    // Unlike a group's fade, a sound's own fade to silence also ends it.
    sound->Fade(0.2f, -1);
    EXPECT_THAT(Hear(0.3f), Loud(0));
    EXPECT_TRUE(sound->Stopped());
    EXPECT_EQ(AudioController::SoundsCount(), 0);
}

TEST_F(AudioControllerTest, PlaysAtASpeedOrInATime) {
    // A negative speed starts at the end: 1 - 0.2 = 0.8. With isTime the speed is the seconds for
    // the whole clip, so 2 gives 0.2 / 2 = 0.1 and -0.5 gives 1 - 0.2 / 0.5 = 0.6. A time of 0
    // falls back to normal speed, and a start beyond the clip is limited to its end.
    const struct {
        float speed;
        bool isTime;
        std::optional<float> start;
        float heard; // after 0.2 seconds
    } cases[] = {{1, false, {}, 0.2f}, {-1, false, {}, 0.8f},  {2, true, {}, 0.1f},     {-0.5f, true, {}, 0.6f},
                 {0, true, {}, 0.2f},  {1, false, 0.5f, 0.7f}, {-1, false, 0.5f, 0.3f}, {-1, false, 1e30f, 0.8f}};
    for (const auto& [speed, isTime, start, heard] : cases) {
        SoundPtr sound = PlaySound("rising", 1, speed, isTime, false, start);
        EXPECT_THAT(Hear(0.2f), Loud(heard)) << speed << ' ' << isTime;
        EXPECT_THAT(Hear(2), Loud(0));
        // The pointer keeps the handle alive after the sound has ended; the handle itself then
        // tests false.
        EXPECT_FALSE(*sound);
    }
    EXPECT_EQ(AudioController::Instance().Owner().Get<Corvane::AudioSource>(), nullptr) << "all have gone";
}

TEST_F(AudioControllerTest, WhatIsMissingPlaysNothing) {
    EXPECT_EQ(PlaySound("nothing"), nullptr);
    EXPECT_EQ(PlaySound("../Sounds/steady"), nullptr);
    EXPECT_EQ(PlaySound(&WriteSound("Sounds/empty", 0)), nullptr);
    WriteContent("sound/Sounds/damaged.wav", "RIFF");
    EXPECT_EQ(PlaySound("damaged"), nullptr);
    // The unknown name, the path with dots and the empty clip fail silently; the unreadable file
    // is the one that is reported.
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Sounds/damaged")));
}

TEST_F(AudioControllerTest, APausedSoundStays) {
    SoundPtr sound = PlaySound(&rising);
    sound->SetPaused(true);
    // Setting the time must not resume a paused sound.
    sound->SetTime(0);
    EXPECT_THAT(Hear(0.5f), Loud(0));
    EXPECT_EQ(FindSound("rising"), sound);
    sound->SetPaused(false);
    EXPECT_THAT(Hear(0.3f), Loud(0.3f));

    sound->Destroy();
    // Setters on a destroyed sound have no effect and getters give 0, so holders of an old pointer
    // need no check first.
    sound->SetPitch(2);
    sound->SetTime(0.5f);
    sound->SetVolume(1);
    EXPECT_THAT(Hear(0.1f), Loud(0));
    EXPECT_EQ(sound->Pitch() + sound->Time() + sound->Length(), 0);
    EXPECT_EQ(FindSound(&rising), nullptr);
}

TEST_F(AudioControllerTest, TwoClicksNeverOverlap) {
    PlayClick();
    const SoundPtr first = ClickSound();
    EXPECT_GT(Hear(1 / 60.0f), 0.3f);
    PlayClick();
    EXPECT_EQ(AudioController::SoundsCount(), 1);
    Hear(0.2f);
    PlayClick(0);
    const SoundPtr silent = ClickSound();
    EXPECT_NE(silent, first);
    PlayClick();
    const SoundPtr paused = ClickSound();
    paused->SetPaused(true);
    // A click that is silent or paused must give way too, or the new one would go unheard.
    PlayClick();
    EXPECT_TRUE(silent->Stopped() && paused->Stopped() && ClickSound()->IsPlaying());
}

TEST_F(AudioControllerTest, OnlyAbortingByClipEndsAPersistentSound) {
    SoundPtr plain = Loop(), persistent = AudioController::Play("music", &steady, 1.0f, true, true);
    AbortAllSounds();
    EXPECT_TRUE(plain->Stopped());
    EXPECT_THAT(Hear(0.1f), Loud(1));
    Loop("other");
    // Ends the persistent sound in "music" and the loop in "other" alike, as both play this clip.
    AbortSound("steady");
    EXPECT_THAT(Hear(0.1f), Loud(0));
    EXPECT_EQ(AudioController::SoundsCount(), 0);
}

TEST_F(AudioControllerTest, SoundsFadeOutWhenTheListenerIsDestroyed) {
    SoundPtr plain = Loop(), fading = Loop(), lasting = Loop(), persistent = Loop();
    fading->UnloadFade = 0.5f;
    // A negative UnloadFade exempts the sound from ending with the listener.
    lasting->UnloadFade = -1;
    persistent->DontDestroy = true;
    Hear(0.1f);
    AudioController::Listener()->enabled = false;
    auto& second = Make<AudioListener>();
    Hear(0.1f);
    EXPECT_EQ(AudioController::Listener(), &second);
    EXPECT_EQ(AudioController::SoundsCount(), 4) << "switching it off ends nothing";

    world.Destroy(&second.Owner());
    Hear(0.25f);
    EXPECT_TRUE(plain->Stopped());
    // Half of the 0.5 second fade has passed; the tolerance admits 0.5 to 0.6, as the fade may
    // begin a little late.
    EXPECT_NEAR(fading->Volume(), 0.55f, 0.05f);
    Hear(0.3f);
    EXPECT_TRUE(fading->Stopped() && lasting->IsPlaying() && persistent->IsPlaying());
}

TEST_F(AudioControllerTest, SoundsEndWithTheirObjectsAndMayOutliveTheirGroup) {
    Corvane::SceneObject& host = world.Create("host");
    SoundPtr sound;
    {
        Group own("own", {}, nullptr);
        // Without a container there is no object to carry the sound, so nothing plays.
        EXPECT_EQ(own.Play(&steady), nullptr);
        own.DefaultContainer = &host;
        sound = own.Play(&steady);
    }
    // The group is gone by now, yet the sound must still take a new volume.
    sound->SetVolume(0.5f);
    EXPECT_THAT(Hear(0.1f), Loud(0.5f));
    AudioController::Play("sfx", &host, &rising);
    world.Destroy(&host);
    EXPECT_THAT(Hear(0.1f), Loud(0));
    EXPECT_EQ(AudioController::SoundsCount(), 0);
}

TEST_F(AudioControllerTest, TheMixerTakesSoundsByGroupOrByClip) {
    WriteContent("AudioMixers/AudioMixerGroupSettings.json", R"({"audioGroups": [
        {"groupName": "voice_main", "clips": ["Sounds/rising"]}, {"groupName": "music", "clips": ["Sounds/rising"]}]})");
    // The clip is listed under two groups, and the first entry wins.
    EXPECT_EQ(PlaySound(&rising, 0)->Source()->group, "voice_main");
    EXPECT_FALSE(AudioController::GetGroup("new").MixerGroup);

    Loop("music");
    // Values are decibels unless the last argument is true: 10^(-20 / 20) = 0.1. A linear value
    // below zero ends at the floor of -144.
    EXPECT_TRUE(ZomaAudioMixer::SetFloat("MusicVolume", -20));
    EXPECT_THAT(Hear(0.1f), Loud(0.1f));
    EXPECT_NEAR(*ZomaAudioMixer::GetFloat("MusicVolume", true), 0.1f, 1e-5f);
    EXPECT_TRUE(ZomaAudioMixer::SetFloat("MusicVolume", -1, true));
    EXPECT_EQ(ZomaAudioMixer::GetFloat("MusicVolume"), -144);
    EXPECT_THAT(Hear(0.1f), Loud(0));
    EXPECT_TRUE(ZomaAudioMixer::ClearFloat("MusicVolume"));
    EXPECT_THAT(Hear(0.1f), Loud(1));
    // The names are those of exposed parameters, so a group's name is refused.
    EXPECT_FALSE(ZomaAudioMixer::SetFloat("music", 0) || ZomaAudioMixer::GetFloat("music") ||
                 ZomaAudioMixer::ClearFloat("music"));
}

TEST_F(AudioControllerTest, OfTwoMixerGroupsWithOneNameTheFirstCounts) {
    WriteContent("AudioMixers/ZomaAudioMixer.json", R"({"exposed": {"SfxVolume": "sfx"},
        "groups": [{"name": "sfx", "volume": 0.1}, {"name": "music"}, {"name": "sfx"}]})");
    EXPECT_TRUE(ZomaAudioMixer::GetGroup("sfx"));
    // The first group's volume of 0.1 is 20 * log10(0.1) = -20 decibels.
    EXPECT_FLOAT_EQ(*ZomaAudioMixer::GetFloat("SfxVolume"), -20);
    EXPECT_THAT(TakeErrors(), ElementsAre(testing::EndsWith("Audio mixer groups must have unique names")));
}

TEST_F(AudioControllerTest, PlaysWithoutAMixer) {
    std::filesystem::remove_all(folder / "AudioMixers");
    // Two sounds are started, but the missing settings are reported once.
    Loop()->Destroy();
    Loop();
    EXPECT_THAT(Hear(0.1f), Loud(1));
    EXPECT_FALSE(ZomaAudioMixer::SetFloat("SfxVolume", 0));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("AudioMixers/AudioMixerGroupSettings not found")));
    // The earlier failure is not remembered: a mixer file that appears later is still found.
    WriteContent("AudioMixers/ZomaAudioMixer.json", R"({"groups": [{"name": "sfx"}]})");
    EXPECT_TRUE(ZomaAudioMixer::GetGroup("sfx"));
}

} // namespace
} // namespace Orvel::ToolKit::Audio
