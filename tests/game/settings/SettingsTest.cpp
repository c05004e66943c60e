/*
 * Checks how settings are stored as quoted texts, found by name and read as switches, and how the
 * analytics records count levels and seconds. Settings, the event record and the helper functions
 * read the same preferences, so a value written through one is checked through another.
 */
#include "game/settings/Settings.h"

#include "corvane/EngineFixture.h"
#include "corvane/system/Preferences.h"
#include "framework/vizu_services/KeyValuePrefsService.h"
#include "game/analytics/MiniGameEventData.h"

using namespace Corvane;
using namespace Orvel::Yumbalo;

namespace {

class SettingsTest : public EngineTest {};

TEST_F(SettingsTest, AreStoredAsTextsAndFoundByName) {
    Container container;
    container.Bind<Orvel::Template::Vizu::KeyValuePrefsService>().To<IPrefsService>();
    BindSettings(container);
    Settings& settings = container.Resolve<Settings>();
    SettingsDataEntity& sound = settings["sound"];
    int changes = 0;
    sound.Changed.Add(&sound, [&] { ++changes; });

    EXPECT_EQ(sound.Data(), "");
    sound.SetData("False");
    sound.SetData("False");
    // Storing the same text again also raises Changed; listeners can't take a call as proof of a
    // new value.
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(Preferences::Get("settings_sound", std::string()), "\"False\"");
    // The short name and the full key lead to the same object. Names are matched with their case,
    // so "Sound" is unknown.
    EXPECT_EQ(&settings["settings_sound"], &sound);
    for (const char* unknown : {"Sound", "Settings", "language"}) EXPECT_THROW(settings[unknown], Error) << unknown;

    SettingsDataEntity hand({"settings", "handHelper"}, container.Resolve<IPrefsService>());
    settings.Add(hand);
    // The same address shows that the object itself is registered, not a copy, so it has to
    // outlive its registration.
    EXPECT_EQ(&settings["handHelper"], &hand);
    settings.Remove(hand);
    EXPECT_THROW(settings["handHelper"], Error);

    OpenCloseSettingsEventData record(container.Resolve<IPrefsService>());
    EXPECT_FALSE(record.Sound());
    EXPECT_TRUE(record.Music());
    // Reading a switch ignores case and the spaces around the word.
    for (auto [text, isOn] : {std::pair("True", true), {"true", true}, {" false ", false}, {"FALSE", false}}) {
        settings["vibration"].SetData(text);
        EXPECT_EQ(record.Vibration(), isOn) << text;
    }
}

TEST_F(SettingsTest, ThatCannotBeReadCountAsNotStoredWithOneWarning) {
    // Two texts without the quotes, a quoted word that is no truth value, and a number instead of
    // a text.
    const std::function<void()> spoilers[] = {
        [] { Preferences::Set("settings_sound", "False"); }, [] { Preferences::Set("settings_sound", "false"); },
        [] { Preferences::Set("settings_sound", "\"perhaps\""); }, [] { Preferences::Set("settings_sound", 0); }};
    for (const auto& spoil : spoilers) {
        Orvel::Template::Vizu::KeyValuePrefsService prefs;
        spoil();
        EXPECT_TRUE(IsSwitchedOn(prefs, SettingsSound));
        // The second read gives the same default but adds no second warning to the lines taken
        // below.
        EXPECT_TRUE(IsSwitchedOn(prefs, SettingsSound));
        EXPECT_THAT(TakeLines(), testing::ElementsAre(testing::HasSubstr("settings_sound")));
        SettingsDataEntity(SettingsSound, prefs).SetData("False");
        EXPECT_FALSE(IsSwitchedOn(prefs, SettingsSound));
    }
}

TEST_F(SettingsTest, RecordsCountLevelsAcrossLaunchesAndWholeSeconds) {
    MiniGameCount().CountLevel();
    MiniGameCount next;
    next.CountLevel();
    // A new record starts its own number at 0 but takes over the total, so after two launches with
    // one level each they are 1 and 2.
    EXPECT_EQ(next.miniGameNumber, 1);
    EXPECT_EQ(next.miniGameNumberAll, 2);
    EXPECT_EQ(Preferences::Get("miniGameNumberAll", 0), 2);

    world.clock.utcNow = DateTime::From({2024, 1, 1}).ticks;
    DateTime start = DateTime::Now();
    Run(75.9f, 0.5f);
    EXPECT_EQ(SecondsSince(start), 76);
    // A start that was never set gives 0, not the huge span since the earliest date.
    EXPECT_EQ(SecondsSince({}), 0);
}

} // namespace
