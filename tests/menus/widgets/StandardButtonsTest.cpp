/*
 * Covers the button that fades to an info view, the music switch, the button that is tinted while
 * pressed, and the plain ButtonWidgetStd. The info tests write their own templates and follow the
 * fade by the clock, looking at the screen when it is dark and again when it is clear. The music
 * tests reach the sound through its object's name and compare its position in samples. The last
 * two kinds get small subclasses that count their actions.
 */
#include "corvane/audio/AudioSource.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/system/Messenger.h"
#include "corvane/system/Preferences.h"
#include "menus/widgets/AudioModeButton.h"
#include "menus/widgets/BaseSelectedButtonWidget.h"
#include "menus/widgets/ButtonWidgetStd.h"
#include "menus/widgets/ButtonsFixture.h"
#include "menus/widgets/InfoButton.h"
#include "menus/widgets/ViewFlag.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::ToolKit::StandardMenus {
namespace {

using namespace Corvane;
using testing::ElementsAre;
using testing::HasSubstr;

class InfoButtonTest : public ButtonsTest {
protected:
    InfoButtonTest() {
        WriteContent("UI/InfoUIViewControl.json", R"({"name": "Wide", "position": [1, 2, 3]})");
        // Used when the screen is higher than wide, as after the Resize() to 720 x 1280 below.
        WriteContent("UI/InfoUIViewControl_P.json", R"({"name": "Upright"})");
        Messenger::Add(App::AMEvents::cpCreateUIView, this, &InfoButtonTest::HearRequest);
    }
    void HearRequest(Ref<SceneObject> parent) { requestedFor = parent; }

    Ref<SceneObject> requestedFor;
};

TEST_F(InfoButtonTest, TheViewComesInTheDarkAndTakesItsFlagAlong) {
    auto& button = Button<InfoButton>();
    button.TriggerTouch();
    EXPECT_EQ(gate.asked.at(0).Source, "Site");
    gate.Answer(true);
    Run(0.7f);
    // At 0.7 s the screen is covered and the view is not there yet, so its arrival cannot be seen.
    // At 1.4 s the cover is gone again.
    EXPECT_TRUE(IsDark() && !world.FindByPath("Wide"));
    Run(0.7f);
    EXPECT_TRUE(IsClear());
    EXPECT_THAT(Find("UIContainer/Wide").LocalPosition(), IsAt(1, 2, 3));
    EXPECT_EQ(Flags(), ZomaAppUIViewMode::InfoView);
    // With the view open the touch stops before it gets to the gate.
    button.TriggerTouch();
    EXPECT_FALSE(gate.events);

    world.Destroy(world.FindByPath("Wide"));
    Frame();
    EXPECT_EQ(Flags(), NoFlags);
    Resize(720, 1280);
    button.TriggerTouch();
    gate.Answer(true);
    Run(1);
    EXPECT_TRUE(world.FindByPath("Upright"));
}

TEST_F(InfoButtonTest, WithoutAViewOfItsOwnTheScreenComesBackAllTheSame) {
    auto& button = Button<InfoButton>(false);
    auto touch = [&] {
        button.TriggerTouch();
        Run(0.7f);
        EXPECT_TRUE(IsDark());
        Run(0.7f);
        EXPECT_TRUE(IsClear());
        EXPECT_EQ(Flags(), NoFlags);
    };
    // The lookup falls back to the standard language. With en a template is found although the
    // current language is de; with both at de there is no entry, and the error names the key.
    languages.standard = ZomaAppUILang::de;
    touch();
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("doesn't contain default key: de")));
    // Now the key exists but leads to no template. The screen must clear and the flag must go here
    // as well.
    button.infoSettings.UriPrefabs()[ZomaAppUILang::de] = "nowhere";
    touch();

    // Without a view of its own the button sends a message for one, and the container for it
    // arrives in requestedFor.
    button.infoSettings.customInfoUIView = false;
    touch();
    EXPECT_EQ(requestedFor.Get(), &State().UiContainer());
}

TEST_F(InfoButtonTest, AChildThatKeepsTappingGetsOneView) {
    auto& button = Button<InfoButton>(false);
    // The taps are spread over 2 s, longer than the 1.4 s of the whole fade, so they fall before,
    // during and after the creation of the view.
    for (int tap = 0; tap < 20; ++tap) button.TriggerTouch(), Run(0.1f);
    EXPECT_EQ(world.FindAll<ViewFlag>().size(), 1u);
}

class AudioModeButtonTest : public ButtonsTest {
protected:
    AudioModeButton& Switch(const std::string& music = "buttons/Music") {
        auto& button = Button<AudioModeButton>();
        button.Owner().Add<SpriteRenderer>();
        button.uriAudioObject = music;
        button.on = &Assets::Get<Sprite>("star");
        button.off = &Assets::Get<Sprite>("coin");
        Frame();
        return button;
    }
    static bool ShowsOn(AudioModeButton& button) { return button.Owner().Get<SpriteRenderer>()->sprite == button.on; }
    AudioSource& Music() { return *Find("_fvtAuto_Music").Owner().Get<AudioSource>(); }
};

TEST_F(AudioModeButtonTest, TheMusicGoesOnAfterAShortPauseAndBeginsAnewAfterALongOne) {
    AudioModeButton& button = Switch();
    EXPECT_TRUE(ShowsOn(button));
    EXPECT_FALSE(Music().IsPlaying());
    Run(2);
    const int reached = Music().SamplePosition();
    ASSERT_GT(reached, 0);

    // The limit lies between the two pauses: after 14 s the music goes on at the sample where it
    // stopped, after 16 s it begins at 0.
    for (const auto& [pause, position] : {std::pair(14.f, reached), std::pair(16.f, 0)}) {
        button.TriggerTouch();
        EXPECT_FALSE(ShowsOn(button) || Music().IsPlaying());
        // The fallback is 1, so a 0 must really have been stored.
        EXPECT_EQ(Preferences::Get("music_play", 1), 0);
        Run(pause, 0.1f);
        button.TriggerTouch();
        EXPECT_TRUE(ShowsOn(button) && Music().IsPlaying());
        EXPECT_EQ(Music().SamplePosition(), position);
    }
}

TEST_F(AudioModeButtonTest, SwitchedOffBeforeItBeginsItStaysOffAlsoInTheNextScene) {
    Switch().TriggerTouch();
    Run(1);
    EXPECT_FALSE(Music().IsPlaying());
    world.CloseScenes();
    world.OpenScene("Next", "");
    Frame();

    AudioModeButton& next = Switch();
    EXPECT_FALSE(ShowsOn(next));
    // The button of the next scene must not bring a second source.
    EXPECT_EQ(world.FindAll<AudioSource>().size(), 1u);
    State().SetUiViewMode(ZomaAppUIViewMode::InfoView);
    // This touch must leave the setting as it was. Had it switched the music on unheard, the touch
    // after the view is gone would switch it off again.
    next.TriggerTouch();
    EXPECT_FALSE(Music().IsPlaying());
    State().SetUiViewMode({});
    next.TriggerTouch();
    EXPECT_TRUE(Music().IsPlaying());
}

TEST_F(AudioModeButtonTest, WithoutMusicItShowsNothing) {
    AudioModeButton& button = Switch("nowhere");
    button.TriggerTouch();
    EXPECT_FALSE(button.Owner().Get<SpriteRenderer>()->sprite);
}

struct Choice : BaseSelectedButtonWidget {
    FIELDS(Choice)
    int actions = 0;
    void DoAction() override { ++actions; }
};
struct Bell : ButtonWidgetStd {
    FIELDS(Bell)
    int rings = 0;
    void DoTouch() override { ++rings; }
};

TEST_F(ButtonsTest, ASelectedButtonIsTintedWhilePressedAndActsOnlyIfTheFingerStayed) {
    Register<Choice>();
    SceneObject& object = Place("choice", {});
    Color& tint = object.Add<SpriteRenderer>().material.color;
    // tint refers to the renderer's colour and follows it, while own is a copy of the colour at
    // rest.
    const Color own = tint = Color(1, 0, 0, 1);
    auto& choice = object.Add<Choice>();
    Press({});
    EXPECT_EQ(tint, choice.selectingColor);
    Move({200, 0});
    EXPECT_EQ(tint, own);
    Move({}), Lift({});
    EXPECT_EQ(choice.actions, 0);
    Tap({});
    EXPECT_EQ(choice.actions, 1);
    EXPECT_EQ(tint, own);

    // This one has no SpriteRenderer to tint and must act all the same.
    auto& bare = Place("bare", {200, 0}).Add<Choice>();
    Tap({200, 0});
    EXPECT_EQ(bare.actions, 1);
}

TEST_F(ButtonsTest, ThePlainButtonsWaitForEachOtherOnly) {
    Register<Bell>();
    auto &first = Place("first", {}).Add<Bell>(), &second = Place("second", {200, 0}).Add<Bell>();
    // Holds the lock of ButtonWidget through its wobble. ButtonWidgetStd counts apart, so first
    // still acts, and second is refused because of first.
    Make<ButtonWidget>().TriggerTouch();
    Tap({}), Tap({200, 0});
    EXPECT_EQ(ButtonWidget::countTouchInProcess(), 1);
    // Resets the count of ButtonWidget, not that of ButtonWidgetStd, which stays at 1 until first
    // is done.
    State().ResetState();
    EXPECT_EQ(ButtonWidgetStd::countTouchInProcess(), 1);
    Run(1);
    EXPECT_EQ(first.rings, 1);
    EXPECT_EQ(second.rings, 0);
    EXPECT_EQ(ButtonWidgetStd::countTouchInProcess(), 0);
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
