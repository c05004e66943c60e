/*
 * Tests that AudioManager and VibrationManager obey the stored settings. The tests write a setting
 * through prefs and then tell the manager with UpdateMusic, UpdateSound or UpdateSettings. What
 * can be heard is read from the AudioSource on each group's scene object, and vibrations are
 * counted by Vibrator.
 */
#include "game/audio/AudioManager.h"

#include "corvane/ContentFixture.h"
#include "corvane/app/Vibrator.h"
#include "framework/vizu_services/KeyValuePrefsService.h"
#include "game/audio/VibrationManager.h"

using namespace Corvane;
using namespace Orvel::Yumbalo;

namespace {

class AudioManagerTest : public ContentTest {
protected:
    AudioManagerTest() {
        WriteContent("AudioMixer.json", R"({"groups": [{"name": "Music"}]})");
        clip->SetData({1, 100, std::vector<std::int16_t>(1000)}); // ten seconds
    }

    AudioSource* SourceOf(const std::string& group) {
        // Without an object for the group the result is null, which Plays takes as silence.
        SceneObject* object = world.FindByPath(group + " sound");
        return object ? object->Get<AudioSource>() : nullptr;
    }
    bool Plays(const std::string& group) { return SourceOf(group) && SourceOf(group)->IsPlaying(); }

    Orvel::Template::Vizu::KeyValuePrefsService prefs;
    std::unique_ptr<AudioClip> clip = std::make_unique<AudioClip>();
};

TEST_F(AudioManagerTest, MusicGoesOnUntilItIsSwitchedOff) {
    AudioManager audio(prefs);
    audio.PlayMusic(clip.get());
    EXPECT_FALSE(Plays("Music")) << "before the mixer has loaded";
    Run(0.1f);
    audio.PlayMusic(clip.get());
    Run(1);
    audio.UpdateMusic();
    // One second at 100 samples per second gives 100. Had UpdateMusic started the clip again, the
    // position would be near 0.
    EXPECT_NEAR(SourceOf("Music")->SamplePosition(), 100, 5) << "it began anew";
    audio.StopAllSounds();
    EXPECT_TRUE(Plays("Music"));

    prefs.Save<std::string>(SettingsMusic, "False");
    audio.UpdateMusic();
    EXPECT_FALSE(Plays("Music"));
    prefs.Save<std::string>(SettingsMusic, "True");
    audio.UpdateMusic();
    EXPECT_TRUE(Plays("Music"));
}

TEST_F(AudioManagerTest, WhatIsOffAtTheLaunchIsNeverHeard) {
    prefs.Save<std::string>(SettingsMusic, "False");
    prefs.Save<std::string>(SettingsSound, "False");
    AudioManager audio(prefs);
    Run(0.1f);
    audio.PlayMusic(clip.get());
    audio.PlaySound(clip.get(), AudioGroupName::UI, false);
    EXPECT_FALSE(Plays("Music") || Plays("UI"));

    // PlayMusic is remembered while music is off, so UpdateMusic can start the clip without a
    // second request.
    prefs.Save<std::string>(SettingsMusic, "True");
    audio.UpdateMusic();
    EXPECT_TRUE(Plays("Music")) << "the music that was asked for";
}

TEST_F(AudioManagerTest, APauseStopsOnlyTheLevel) {
    AudioManager audio(prefs);
    Run(0.1f);
    auto playAll = [&] {
        // Going through the enum's names includes a group that is added later. Music is left out
        // because it has its own call.
        for (const EnumName& group : NamesOf<AudioGroupName>())
            if (group.name != "Music") audio.PlaySound(clip.get(), AudioGroupName(group.value), true);
    };
    playAll();
    audio.StopLevelSounds();
    EXPECT_TRUE(Plays("UI") && Plays("VictoryJiggle"));
    EXPECT_FALSE(Plays("Loop") || Plays("Gameplay"));

    prefs.Save<std::string>(SettingsSound, "False");
    audio.UpdateSound();
    // Sounds that are off are refused and not just stopped, so asking for them again must start
    // nothing.
    playAll();
    for (const char* group : {"UI", "Gameplay", "Loop", "VictoryJiggle"}) EXPECT_FALSE(Plays(group)) << group;
}

TEST_F(AudioManagerTest, VibratesOnlyWhenItMay) {
    Vibrator::Reset();
    VibrationManager vibration(prefs);
    vibration.CoinVibration();
    prefs.Save<std::string>(SettingsVibration, "False");
    vibration.CorrectVibration(); // as long as nobody has told it
    // Until this call the manager goes by the value it had before, so the vibration above still
    // counts: coin and correct make 2.
    vibration.UpdateSettings();
    vibration.IncorrectVibration();
    EXPECT_EQ(Vibrator::Count(), 2);
}

} // namespace
