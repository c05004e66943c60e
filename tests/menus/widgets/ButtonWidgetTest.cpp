/*
 * Drives ButtonWidget with a finger (Press, Move, Lift, Tap) or straight through TriggerTouch(),
 * then steps the world's clock and looks at the scale, the calls of Touched and the number of
 * touches in process. That number is static, so the buttons of a test share it: while one touch
 * stands, buttons that respect it refuse theirs. Much here checks that it returns to 0, since a
 * touch that left it raised would block the buttons after it.
 */
#include "menus/widgets/ButtonWidget.h"

#include "corvane/TestBundle.h"
#include "media/audio/Audio.h"
#include "menus/kit/KitFixture.h"

namespace Orvel::ToolKit::StandardMenus {
namespace {

using namespace Corvane;
using testing::ElementsAre;
using testing::HasSubstr;

// Can fail at two points: by a veto from DoBreakTouch() before the touch begins, or by an
// exception from DoTouch() at its end. After a veto begun is still 0.
struct FailingButton : ButtonWidget {
    FIELDS(FailingButton)
    bool refuses = false;
    int begun = 0;
    bool DoBreakTouch() override { return refuses; }
    void DoStartTouch() override { ++begun; }
    void DoTouch() override { throw Error("no luck"); }
};

class ButtonWidgetTest : public KitTest {
protected:
    // The box is 80 wide around the object, so a button at 0 covers x from -40 to 40 and one at
    // 200 from 160 to 240. A finger at 100 is on neither.
    template<class T = ButtonWidget> T& Button(Vector3 at = {}) {
        Register<FailingButton>();
        SceneObject& object = world.Create("button");
        object.GetTransform().SetPosition(at);
        object.Add<BoxCollider2D>().size = {80, 80};
        T& button = object.Add<T>();
        button.widgetSettings.isAudioEffect = false;
        button.Touched.Add(this, [this](ButtonWidget&) { ++touches; });
        return button;
    }
    static Vector3 ScaleOf(const ButtonWidget& button) { return button.GetTransform().LocalScale(); }
    static int Busy() { return ButtonWidget::countTouchInProcess(); }

    int touches = 0;
};

TEST_F(ButtonWidgetTest, WobblesAndThenActsWhileOthersWait) {
    ButtonWidget &button = Button(), &other = Button({200, 0});
    Press({});
    EXPECT_THAT(ScaleOf(button), IsAt(1.01f, 1.01f, 1));
    Lift({});
    EXPECT_THAT(ScaleOf(button), IsAt(1.05f, 0.95f, 1));
    world.Frame(0.05f);
    // x and y leave 1 by the same amount in opposite directions: 1.0295 + 0.9705 = 2. By 0.15 s
    // they have swapped sides, with x below 1 and y above.
    EXPECT_THAT(ScaleOf(button), IsAt(1.0295f, 0.9705f, 1));
    world.Frame(0.1f);
    EXPECT_THAT(ScaleOf(button), IsAt(0.9823f, 1.0177f, 1));
    // Both are refused, other because button holds the lock and button because its own touch is
    // still running.
    other.TriggerTouch();
    button.TriggerTouch();
    EXPECT_EQ(Busy(), 1);
    EXPECT_EQ(touches, 0);

    // At 0.05 + 0.1 + 0.16 = 0.31 s after the lift the wobble is over; the action and the release
    // of the lock come with its end.
    world.Frame(0.16f);
    EXPECT_EQ(touches, 1);
    EXPECT_EQ(Busy(), 0);
    Run(1);
    EXPECT_EQ(touches, 1);
    EXPECT_EQ(ScaleOf(button), Vector3::One);
    EXPECT_FALSE(button.isWidgetTouch());
}

TEST_F(ButtonWidgetTest, WhileTimeStandsStillOnlyOneWithoutWobbleAndLockActs) {
    ButtonWidget &caught = Button(), &free = Button({200, 0});
    Time().scale = 0;
    // With the time scale at 0 this wobble cannot end, so caught keeps the lock until the reset
    // below.
    caught.TriggerTouch();
    free.widgetSettings.isTouchEffect = false;
    Tap({200, 0});
    Run(1);
    EXPECT_EQ(touches, 0);
    free.widgetSettings.ignoreMultiTouch = false;
    Tap({200, 0});
    EXPECT_EQ(touches, 1);
    EXPECT_EQ(Busy(), 1);
    // Drops the count while caught is still in its wobble. When time runs again and that touch
    // ends, it must not take off one more and reach -1.
    App::AppState::instance().ResetState();
    EXPECT_EQ(Busy(), 0);
    Time().scale = 1;
    Run(1);
    EXPECT_EQ(Busy(), 0) << "and not below";
}

TEST_F(ButtonWidgetTest, AFingerThatLeavesTakesItsPressAlong) {
    ButtonWidget& button = Button();
    std::string focus;
    button.GotFocus.Add(this, [&](ButtonWidget&) { focus += "got "; });
    button.LostFocus.Add(this, [&](ButtonWidget&) { focus += "lost "; });
    Press({});
    Move({100, 0});
    EXPECT_EQ(ScaleOf(button), Vector3::One);
    Move({});
    Lift({});
    Run(1);
    EXPECT_EQ(touches, 0);
    EXPECT_EQ(focus, "got lost ");
}

TEST_F(ButtonWidgetTest, CanActOnThePress) {
    ButtonWidget& button = Button();
    button.widgetSettings.useMouseDown = true;
    button.widgetSettings.isTouchEffect = false;
    Press({});
    EXPECT_EQ(touches, 1);
    Lift({});
    EXPECT_EQ(touches, 1);
}

TEST_F(ButtonWidgetTest, CanActDuringItsWobble) {
    ButtonWidget& button = Button();
    button.widgetSettings.asyncTouch = true;
    button.TriggerTouch();
    Frame();
    EXPECT_EQ(touches, 0);
    Frame();
    EXPECT_EQ(touches, 1);
    EXPECT_EQ(Busy(), 1);
    // The first wobble has to finish here, or the next TriggerTouch() would be refused as a second
    // touch of the same button.
    Run(1);
    button.widgetSettings.asyncFrameRunTouch = 0;
    button.TriggerTouch();
    EXPECT_EQ(touches, 2);
    Run(1);
    EXPECT_EQ(touches, 2);
}

TEST_F(ButtonWidgetTest, OneThatCannotExecuteLetsTheFingerThrough) {
    ButtonWidget& button = Button();
    Place("below", {0, 0, 1});
    EnableTouch(&button, false);
    Tap({});
    button.TriggerTouch();
    Run(1);
    EXPECT_EQ(touches, 0);
    EXPECT_THAT(Heard(), HasSubstr("click below"));
}

TEST_F(ButtonWidgetTest, AWobbleAloneLiftsNoLockAndEndsAtRest) {
    ButtonWidget &button = Button(), &other = Button({200, 0});
    button.widgetSettings.touchEffect.extraScale = {1.2f, 1.2f, 1};
    other.widgetSettings.touchEffect.duration = 10;
    other.TriggerTouch();
    // Three reactions take 1.5 s, well within the 10 s for which other holds the lock. Repeating
    // them would also show a scale that adds up from one to the next.
    for (int i = 0; i < 3; ++i) {
        button.TriggerReaction();
        Run(0.5f);
    }
    EXPECT_EQ(Busy(), 1);
    EXPECT_EQ(touches, 0);
    EXPECT_EQ(ScaleOf(button), Vector3::One);
}

TEST_F(ButtonWidgetTest, OneThatGoesInItsWobbleLocksNobody) {
    const std::function<void(ButtonWidget&)> ways[] = {[](ButtonWidget& it) { it.Owner().SetActive(false); },
                                                       [](ButtonWidget& it) { it.enabled = false; },
                                                       [&](ButtonWidget& it) { world.Destroy(&it); }};
    for (const auto& go : ways) {
        const Ref button = &Button();
        // Stays valid in the third way too, which destroys the component and leaves its object.
        Transform& place = button->GetTransform();
        button->TriggerTouch();
        Frame();
        go(*button);
        Frame();
        if (button) button->TriggerTouch();
        EXPECT_EQ(Busy(), 0);
        EXPECT_EQ(place.LocalScale(), Vector3::One);
        if (!button) continue;
        button->Owner().SetActive(true);
        button->enabled = true;
        Run(1);
        EXPECT_EQ(touches, 0);
    }
}

TEST_F(ButtonWidgetTest, GlidesBackAndDoesNotDriftWhenTouchedOnTheWay) {
    ButtonWidget& button = Button();
    button.widgetSettings.afterTouchSkipFrames = 4;
    button.widgetSettings.touchEffect.amplitude = 0;
    button.widgetSettings.touchEffect.extraScale = {2, 2, 1};
    button.TriggerTouch();
    for (float seconds : {0.1f, 0.25f, 0.01f}) world.Frame(seconds);
    // The extra scale is 2 and rest is 1, so 1.75 is a quarter of the way back. The next touch
    // starts from here and must still come to rest at 1, not at 1.75.
    EXPECT_THAT(ScaleOf(button), IsAt(1.75f, 1.75f, 1));
    button.TriggerTouch();
    Run(1);
    EXPECT_EQ(touches, 2);
    EXPECT_EQ(ScaleOf(button), Vector3::One);
}

TEST_F(ButtonWidgetTest, RestsAtTheScaleThatItIsGiven) {
    ButtonWidget& button = Button();
    button.UpdateWidgetScale(Vector3::One, {2, 2, 1});
    Press({});
    EXPECT_THAT(ScaleOf(button), IsAt(2.02f, 2.02f, 1));
    Lift({});
    Run(1);
    EXPECT_THAT(ScaleOf(button), IsAt(2, 2, 1));
}

TEST_F(ButtonWidgetTest, NeitherAVetoNorAFailureNorALostWidgetLocksTheOthers) {
    auto& button = Button<FailingButton>();
    button.widgetSettings.widget = &world.Create("face");
    button.refuses = true;
    button.TriggerTouch();
    // A veto comes before DoStartTouch() and leaves no lock behind, so both numbers are 0.
    EXPECT_EQ(button.begun + Busy(), 0);
    button.refuses = false;
    button.TriggerTouch();
    // Takes away the object that wobbles in mid-touch. The touch still reaches DoTouch(), whose
    // error is expected below.
    world.Destroy(button.widgetSettings.widget.Get());
    Run(1);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("no luck")));
    EXPECT_EQ(Busy(), 0);
}

TEST_F(ButtonWidgetTest, OneOfABundleCannotLockTheOthersForLong) {
    // The two differ in their duration, so plain shows that the type itself may be loaded and that
    // the 1e9 is what gets refused.
    AssetBundle& bundle =
        TestBundle::Make({{"plain.json", R"({"name": "a", "components": [{"type": "ButtonWidget"}]})"},
                          {"endless.json", R"({"name": "a", "components": [
            {"type": "ButtonWidget", "widgetSettings": {"touchEffect": {"duration": 1e9}}}]})"}});
    const auto plain = bundle.Load<SceneObject>("plain"), endless = bundle.Load<SceneObject>("endless");
    Run(0.1f);
    EXPECT_TRUE(plain.State()->value.value());
    EXPECT_FALSE(endless.State()->value.value());
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("keep the others waiting")));
}

TEST_F(ButtonWidgetTest, ClicksOnlyIfItMay) {
    std::filesystem::copy(ORVEL_ASSETS "/AudioMixers", folder / "AudioMixers");
    ButtonWidget& button = Button();
    button.widgetSettings.isTouchEffect = false;
    button.TriggerTouch();
    EXPECT_FALSE(Audio::ClickSound());
    button.widgetSettings.isAudioEffect = true;
    button.TriggerTouch();
    EXPECT_TRUE(Audio::ClickSound());
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
