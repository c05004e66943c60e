/*
 * Runs screen fades in a launched app and follows the total opacity of the covers and the bit that
 * marks the app as fading. The fixture writes settings with a duration of two seconds and an alpha
 * of 0.8, writes the fader's template and then launches, so a test that changes these files
 * launches again. Fades are started through the controller or by message, and Pass moves the world
 * on. A given duration is kept for later fades until Stop; a duration of 0 passed with a mode asks
 * for the kept one, or for the settings if none is kept.
 */
#include "corvane/system/Messenger.h"
#include "media/MediaTypes.h"
#include "media/effects/GuiInject.h"
#include "media/effects/VexoScreenFader.h"
#include "media/effects/VexoScreenFaderController.h"
#include "services/app_config/AMEvents.h"
#include "services/app_config/AppFixture.h"

namespace Orvel::ToolKit::Effects {
namespace {

using namespace Corvane;
using enum ZomaAppFadingMode;
using Controller = VexoScreenFaderController;

class ScreenFaderTest : public App::AppTest {
protected:
    ScreenFaderTest() {
        RegisterMediaTypes();
        // These values select the file name that WriteSettings uses, so the two must change
        // together.
        WriteContent("settings/PrjSettings.json",
                     R"({"platformSettings": {"keys": ["android"], "values": [{"AppStore": "google"}]}})");
        WriteSettings(R"({"fading": {"duration": 2, "color": [1, 0, 0, 0.8]}})");
        WriteTemplate(R"({"name": "VexoScreenFader", "components": [{"type": "VexoScreenFader"}]})");
        Launch();
    }
    void WriteSettings(const std::string& text) { WriteContent("settings/EffectSettings_android_google.json", text); }
    void WriteTemplate(const std::string& text) { WriteContent("UI/VexoScreenFader.json", text); }
    static void Pass(float seconds) { Corvane::world->Frame(seconds); }
    static bool IsFading() { return App::AppState::instance().IsShowFadingView(); }
    // Adding up the covers makes a leftover second fader visible as too high a value.
    static float Alpha() {
        float sum = 0;
        for (const ScreenCover* cover : ScreenCover::All()) sum += cover->color.a;
        return sum;
    }
};

TEST_F(ScreenFaderTest, EachModeRunsFromItsOwnStartToItsEnd) {
    struct Case {
        ZomaAppFadingMode mode;
        float start, quarter, end, later;
    };
    // A quarter of the two seconds moves the alpha by 0.2. Out reaches 0.8 like OutContinued, but
    // its cover is gone afterwards, while OutContinued stays.
    for (Case c : {Case{OutContinued, 0, 0.2f, 0.8f, 0.8f},
                   {Out, 0, 0.2f, 0.8f, 0},
                   {In, 0.8f, 0.6f, 0, 0},
                   {InContinued, 0.8f, 0.6f, 0, 0}}) {
        SCOPED_TRACE(EnumText(c.mode));
        Controller::Run(c.mode, 0);
        EXPECT_FLOAT_EQ(Alpha(), c.start);
        Pass(0.5f);
        EXPECT_FLOAT_EQ(Alpha(), c.quarter);
        EXPECT_TRUE(IsFading());
        Pass(1.5f);
        EXPECT_FLOAT_EQ(Alpha(), c.end);
        EXPECT_FALSE(IsFading());
        Pass(0.5f);
        EXPECT_FLOAT_EQ(Alpha(), c.later);
    }
    EXPECT_TRUE(Corvane::world->FindByPath("_fvtAuto_VexoScreenFader"));
}

TEST_F(ScreenFaderTest, ADurationStaysAlsoForMessagesAndCountsGameTime) {
    Controller::Run(In, 0.5f);
    // The message carries no duration, so the kept 0.5 applies: 0.25 seconds give half of 0.8. The
    // settings' two seconds would give 0.1.
    Messenger::Send(App::AMEvents::uiRunScreenFading, Out);
    Time().scale = 0;
    Pass(5);
    EXPECT_EQ(Alpha(), 0);
    Time().scale = 1;
    Pass(0.25f);
    EXPECT_FLOAT_EQ(Alpha(), 0.4f);
}

TEST_F(ScreenFaderTest, AFadeOfNoLengthIsAtItsEndAtOnce) {
    // In a parameter object 0 means no length, unlike the 0 given along with a mode.
    Controller::Run({.duration = 0});
    EXPECT_EQ(Alpha(), 1);
    EXPECT_FALSE(IsFading());
}

TEST_F(ScreenFaderTest, EachFadeClearsTheBitThatWasSetForItAndNoOther) {
    const App::FadingParams unmarked{.duration = 1, .isAutoSetUIViewMode = false};
    Controller::Run(Out, 1);
    Controller::Run(unmarked);
    EXPECT_FALSE(IsFading()) << "replaced";

    Controller::Run(In, 0);
    EXPECT_TRUE(IsFading()) << "as the settings say, not the kept parameters";
    Pass(1);
    // One second is enough because the kept duration is 1 and not the settings' 2.
    EXPECT_FALSE(IsFading());

    // Set from outside the fader, so the end of an unmarked fade must leave it alone.
    App::AppState::instance().SetUiViewMode(ZomaAppUIViewMode::FadingView);
    Controller::Run(unmarked);
    Pass(1);
    EXPECT_TRUE(IsFading());
}

TEST_F(ScreenFaderTest, AFadeThatCannotStartLeavesNoBit) {
    // No template, a template without a fader, and a fader on an inactive object.
    for (std::string data : {"", R"({"name": "empty"})",
                             R"({"name": "x", "active": false, "components": [{"type": "VexoScreenFader"}]})"}) {
        data.empty() ? void(std::filesystem::remove(folder / "UI/VexoScreenFader.json")) : WriteTemplate(data);
        Launch();
        Controller::Run(In, 1);
        EXPECT_FALSE(IsFading()) << data;
        EXPECT_EQ(Alpha(), 0) << data;
    }
}

TEST_F(ScreenFaderTest, AFadeEndsWithItsSceneAndTheNextGetsAnotherFader) {
    Scene& scene = Corvane::world->OpenScene("first", "first");
    Controller::Run(In, 4);
    Corvane::world->OpenScene("second", "second");
    // The fader belongs to the scene that was current when the fade began, so it goes with that
    // scene.
    Corvane::world->CloseScene(scene);
    Pass(0.5f);
    EXPECT_FALSE(IsFading());
    EXPECT_EQ(Alpha(), 0);
    Controller::Run(In, 0);
    Pass(1);
    // The kept duration of 4 outlives the fader: 0.8 * (1 - 1 / 4) = 0.6.
    EXPECT_FLOAT_EQ(Alpha(), 0.6f);
}

TEST_F(ScreenFaderTest, AfterStopTheSettingsCountAgainEvenInThatFrame) {
    Controller::Run(In, 4);
    Controller::Stop();
    EXPECT_FALSE(IsFading());
    EXPECT_EQ(Alpha(), 0);
    Controller::Run(Out, 0);
    Pass(0.5f);
    Pass(0.5f);
    // One second of the settings' two gives 0.4; the stopped fade's 4 would give 0.2.
    EXPECT_FLOAT_EQ(Alpha(), 0.4f);
    EXPECT_TRUE(IsFading());
}

TEST_F(ScreenFaderTest, WhoHearsOfTheEndMayBeginTheNext) {
    Controller::Run(Out, 1);
    struct Listener {
        Listener() { Messenger::Add(App::AMEvents::uiViewMode, this, &Listener::Hear); }
        void Hear(ZomaAppUIViewMode) {
            // Marked as heard before Run, since the new fade sets the bit again and could call
            // this method once more.
            if (!std::exchange(hasHeard, true)) Controller::Run(In, 1);
        }
        bool hasHeard = false;
    };
    // Added after the first fade has begun, so the first message heard is the one for its end.
    PerWorld<Listener>();
    Pass(1);
    Pass(0.5f);
    EXPECT_FLOAT_EQ(Alpha(), 0.4f);
    // Finishing the old fade must not clear the bit that the new one has just set.
    EXPECT_TRUE(IsFading());
}

TEST_F(ScreenFaderTest, TheContainerHasTheSettingsOrTheDefaults) {
    auto duration = [&] {
        Launch();
        DiGui(Services()).BindGui();
        struct User {
            explicit User(Ref<EffectSettings> settings) : settings(settings) {}
            Ref<EffectSettings> settings;
        };
        return Services().Make<User>()->settings->fading.duration;
    };
    EXPECT_EQ(duration(), 2);
    WriteSettings(R"({"fading": {"duration": "long"}})");
    // A value of the wrong type is reported and replaced by the default of 0.5.
    EXPECT_EQ(duration(), 0.5f);
    EXPECT_THAT(TakeLines(), testing::Contains(testing::HasSubstr("duration")));
}

} // namespace
} // namespace Orvel::ToolKit::Effects
