/*
 * Builds small scenes from JSON text, or single components, and checks how the parts of settings
 * screens behave when clicked, selected or left. Open writes a scene, copies it into the world and
 * lets it start; the tests then call the components directly instead of sending touches. The
 * clock's scale is zero throughout, so the effects checked here have to advance without scaled
 * time. Components and tests share the stored "music" entry of the container's Settings.
 */
#include "corvane/system/Preferences.h"
#include "corvane/ui/CanvasGroup.h"
#include "corvane/ui/LayoutGroup.h"
#include "game/GameFixture.h"
#include "game/installers/ProjectInstaller.h"
#include "game/settings/ApplySelectButton.h"
#include "game/settings/ClearButtons.h"
#include "game/settings/SettingsToggleButton.h"
#include "game/settings/TabEffects.h"

using namespace Orvel::Template::Vizu;

namespace Orvel::Yumbalo {
namespace {

/// What settings screens are made of, while the game's time stands still.
class SettingsPartsTest : public GameTest {
protected:
    SettingsPartsTest() {
        world.clock.scale = 0;
        Assets::Get<ProjectInstaller>("settings/ProjectInstaller").InstallServices(*world.container);
    }
    // Every scene goes to the same file name, so a later call replaces the earlier text. The 0.05
    // s let the copy start and already count for effects that begin then.
    SceneObject& Open(const std::string& data) {
        WriteContent("Part.json", data);
        SceneObject& made = world.container->Copy(Assets::Get<SceneObject>("Part"));
        Run(0.05f);
        return made;
    }
    SettingsDataEntity& Music() { return world.container->Resolve<Settings>()["music"]; }
};

TEST_F(SettingsPartsTest, TheStoredOptionIsAppliedAtTheStartAndOnlyAnotherOpensTheButton) {
    // Stored before the scene opens, because the apply button takes its first option from here
    // when it starts.
    Music().SetData("b");
    auto& apply = *Open(R"({"name": "Part", "components": [
        {"type": "SelectButtonGroup", "id": "group", "SelectButtons": ["#a", "#b"]}, {"type": "ButtonStatus", "id": "status"},
        {"type": "ApplySelectButton", "Key": "music", "SelectButtonGroup": "#group", "CheckMark": "#mark",
         "Selector": "#selector", "ButtonStatus": "#status"}], "children": [
        {"name": "A", "components": [{"type": "SelectButton", "id": "a"}, {"type": "ButtonData", "Value": "a"}]},
        {"name": "B", "components": [{"type": "SelectButton", "id": "b"}, {"type": "ButtonData", "Value": "b"}]},
        {"name": "OnlyForA", "components": [{"type": "EnableBySettingsData", "Key": "music"}, {"type": "ButtonData", "Value": "a"}]},
        {"name": "Mark", "id": "mark", "rect": {}}, {"name": "Selector", "id": "selector"}]})")
                       .Get<ApplySelectButton>();
    const auto& options = apply.SelectButtonGroup->SelectButtons;
    EXPECT_EQ(apply.CheckMark->Parent()->Owner().name, "B");
    EXPECT_FALSE(apply.enabled);
    options[0]->OnPointerClick({});
    EXPECT_TRUE(apply.enabled);
    options[1]->OnPointerClick({});
    EXPECT_FALSE(apply.enabled);

    options[0]->OnPointerClick({});
    // Choosing alone stores nothing, so the object that depends on the value a stays hidden until
    // the apply button is clicked.
    EXPECT_FALSE(world.FindByPath("OnlyForA"));
    apply.OnPointerClick({});
    EXPECT_EQ(Music().Data(), "a");
    EXPECT_TRUE(world.FindByPath("OnlyForA"));
    // Values are compared with their case: a stored A doesn't match the object's a.
    Music().SetData("A");
    EXPECT_FALSE(world.FindByPath("OnlyForA"));
}

TEST_F(SettingsPartsTest, ASwitchShowsItsDefaultAndEachPositionHasItsOwnLookAndTime) {
    auto& toggle = *Open(R"({"name": "Part", "rect": {}, "components": [{"type": "Picture", "id": "back"},
        {"type": "SettingsToggleButton", "Key": "music", "Default": false, "BackGround": "#back", "Handle": "#handle",
         "SwitchOn": {"EffectTimeInSeconds": 0.1, "Text": "#text", "TextTerm": "Music"},
         "SwitchOff": {"EffectTimeInSeconds": 1, "HandleColor": [0, 0, 0], "Text": "#text", "TextTerm": "Sound"}}],
        "children": [{"name": "Handle", "id": "handle", "rect": {}, "components": [{"type": "Picture"}]},
                     {"name": "Text", "id": "text", "rect": {}, "components": [{"type": "TextGraphic"}]}]})")
                        .Get<SettingsToggleButton>();
    // Together with the 0.05 s in Open this is half of the 1 s that the off position takes, so the
    // handle is halfway from white to black, near 0.5.
    Run(0.45f);
    EXPECT_FALSE(toggle.Value());
    EXPECT_NEAR(toggle.Handle->color.r, 0.5f, 0.05f);
    EXPECT_EQ(toggle.SwitchOff.Text->Text(), "Sound");
    toggle.OnPointerClick({});
    // The on position takes 0.1 s, while the first effect had 0.5 s left. One second outlasts
    // both, so an effect that was not stopped would have turned the handle black by now.
    Run(1);
    EXPECT_EQ(toggle.Handle->color, Color::White) << "the slower way there mustn't go on";
    EXPECT_EQ(toggle.SwitchOn.Text->Text(), "Music");
}

TEST_F(SettingsPartsTest, AFadingPageOpensAtOnceOrAtItsEnd) {
    for (bool waits : {false, true}) {
        auto& effect = Make<TabCanvasGroupTransitionEffect>();
        auto& page = effect.Owner().Add<CanvasGroup>();
        page.interactable = false;
        effect.WaitEndOfEffect = waits;
        // With WaitEndOfEffect the task runs and the page refuses input until the fade is over;
        // without it both are settled at once while the fade goes on.
        const Task<> coming = effect.Select();
        Run(0.1f);
        EXPECT_LT(page.alpha, 0.9f);
        EXPECT_EQ(page.interactable, !waits);
        EXPECT_EQ(coming.IsRunning(), waits);
        Run(0.25f);
        EXPECT_TRUE(page.interactable && page.alpha == 1);
    }
}

TEST_F(SettingsPartsTest, ASlidingPageStaysGoneWhenItGoesFasterThanItCame) {
    SceneObject& page = Open(
        R"({"name": "Part", "rect": {}, "components": [{"type": "CanvasGroup"}, {"type": "LayoutGroup", "id": "row"},
        {"type": "AdditionalTabCanvasGroupTransitionEffect",
         "SelectParameters": {"TimeInSeconds": 1, "LeftLayoutGroup": "#row", "LeftPaddingLayoutGroup": 90, "EnableObjects": ["#note"]},
         "UnselectParameters": {"TimeInSeconds": 0.1, "LeftLayoutGroup": "#row", "LeftPaddingLayoutGroup": 12.9,
                                "DisableObjects": ["#note"], "WaitEndOfEffect": true}}],
        "children": [{"name": "Note", "id": "note", "active": false}]})");
    const Task<> coming = page.Get<ISelectEffect>()->Select();
    Run(0.05f);
    EXPECT_EQ(coming.Status(), TaskStatus::Done);
    // Begins 0.05 s into the 1 s of coming, so both effects want the same padding and alpha.
    const Task<> going = page.Get<ISelectEffect>()->UnSelect();
    Run(0.05f);
    EXPECT_TRUE(going.IsRunning());
    // Longer than the 0.95 s that coming had left: if it still ran, it would end with a padding of
    // 90 and a visible page.
    Run(1.5f);
    // The 12.9 is cut to a whole 12, not rounded to 13.
    EXPECT_EQ(page.Get<LayoutGroup>()->padding.left, 12);
    EXPECT_EQ(page.Get<CanvasGroup>()->alpha, 0);
    EXPECT_FALSE(world.FindByPath("Note"));
}

TEST_F(SettingsPartsTest, TheClearButtonsCanBeClickedAndCostTheChildNothing) {
    Preferences::Set("TotalCoins", 9);
    SceneObject& part = Open(R"({"name": "Part",
        "components": [{"type": "AppGalleryClearButton"}, {"type": "AppProgressClearButton"}]})");
    int clicks = 0;
    const std::vector<UIButton*> buttons{part.Get<AppGalleryClearButton>(), part.Get<AppProgressClearButton>()};
    for (UIButton* button : buttons) {
        button->AfterClick.Add(this, [&](UIButton&) { ++clicks; });
        button->OnPointerClick({});
    }
    EXPECT_EQ(clicks, 2);
    EXPECT_EQ(Preferences::Get("TotalCoins", 0), 9);
}

} // namespace
} // namespace Orvel::Yumbalo
