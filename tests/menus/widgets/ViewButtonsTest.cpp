/*
 * Follows views from the touch that opens, switches or closes them, through the gate and the fade,
 * to the moment they are gone. Three things are compared along the way: the flags in AppState, the
 * messages in the order they were sent, and the cover on the screen. A flag is set at the touch,
 * before its view exists, and then belongs to the view; much of the code checks that it goes when
 * the view does not come. The last fixture repeats the main paths with the gate of GateFixture in
 * place of the one answered by hand.
 */
#include "corvane/core/Register.h"
#include "corvane/system/Messenger.h"
#include "media/effects/VexoScreenFaderController.h"
#include "menus/parental_gate/GateFixture.h"
#include "menus/widgets/ActiveUIView.h"
#include "menus/widgets/ButtonsFixture.h"
#include "menus/widgets/CloseUIView.h"
#include "menus/widgets/InfoButton.h"
#include "menus/widgets/OpenUIView.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::ToolKit::StandardMenus {
namespace {

using namespace Corvane;
using testing::ElementsAre;
using enum ZomaAppUIViewMode;

/// A view that comes in place of the menu with its button.
struct Page : Component {
    FIELDS(Page)
    void OnEnable() override { menu->SetActive(false); }
    // Has to be set before the view is switched on, because OnEnable() uses it at once.
    Ref<SceneObject> menu;
};

// Collects the messages as words. The handlers made from Hear() also check that the mode sent
// along is HelpView, the one that Opener() and Activator() give their buttons.
class ViewButtonsTest : public ButtonsTest {
protected:
    ViewButtonsTest() {
        Register<Page>();
        using namespace App::AMEvents;
        // A handler is told the mode but not which message it hears. The letter makes a separate
        // method for each message, and so the word can be looked up.
        Messenger::Add(beforeCreateUIView, this, &ViewButtonsTest::Hear<'b'>);
        Messenger::Add(closeUIView, this, &ViewButtonsTest::Hear<'c'>);
        Messenger::Add(afterCloseUIView, this, &ViewButtonsTest::Hear<'a'>);
        Messenger::Add(breakCloseUIView, this, &ViewButtonsTest::Hear<'x'>);
        Messenger::Add(showUIView, this, &ViewButtonsTest::HearShow);
    }
    // Kept out of the constructor so that tests which do not call it also cover a cancelled
    // opening that nobody listens to.
    void ListenToCancel() { Messenger::Add(App::AMEvents::cancelCreateUIView, this, &ViewButtonsTest::Hear<'n'>); }

    OpenUIView& Opener(bool hasGate = true) {
        auto& button = Button<OpenUIView>(hasGate);
        button.modeUIView = HelpView;
        button.uriUIView = "buttons/View";
        return button;
    }
    ActiveUIView& Activator(bool hasGate = true) {
        auto& button = Button<ActiveUIView>(hasGate);
        button.modeUIView = HelpView;
        // This view exists from the start and is merely switched on or off, whereas Opener() has
        // its view made from a template.
        button.UIView = &world.Create("Sleeper");
        button.UIView->SetActive(false);
        return button;
    }
    // Makes the view without an opener, so no \"before\" is heard and no flag is set for it.
    CloseUIView& ViewWithCloser() {
        return *Services().Copy(Assets::Get<SceneObject>("buttons/View")).GetInChildren<CloseUIView>();
    }
    SceneObject* View() const { return world.FindByPath("View(Clone)"); }
    // Hands over the words and empties the list, so a check sees just what came since the one
    // before.
    std::vector<std::string> Messages() { return std::exchange(messages, {}); }

private:
    template<char Letter> void Hear(ZomaAppUIViewMode mode) {
        const std::map<char, std::string> words{
            {'b', "before"}, {'n', "cancel"}, {'c', "close"}, {'a', "after"}, {'x', "break"}};
        messages.push_back(words.at(Letter));
        EXPECT_EQ(mode, HelpView);
    }
    void HearShow(ZomaAppUIViewMode, bool isShown) { messages.push_back(isShown ? "shown" : "not shown"); }

    std::vector<std::string> messages;
};

TEST_F(ViewButtonsTest, AViewComesBehindTheGateAndItsCloseButtonFreesTheOpener) {
    SceneObject& container = world.Create("UIContainer");
    OpenUIView& opener = Opener();
    opener.positionUIView = {5, 6, 7};
    opener.TriggerTouch();
    // The flag of the view is up while the gate is still open, before there is a view.
    EXPECT_EQ(Flags(), HelpView | ParentalGateView);
    EXPECT_EQ(gate.asked.at(0).Source, "Default");
    EXPECT_FALSE(View());

    gate.Answer(true);
    ASSERT_TRUE(View());
    // With a UIContainer in the world the view becomes its child and positionUIView is its local
    // position. Without one it keeps the place from its template, as the fade test shows.
    EXPECT_EQ(View()->GetTransform().Parent(), &container.GetTransform());
    EXPECT_THAT(View()->GetTransform().LocalPosition(), IsAt(5, 6, 7));
    EXPECT_THAT(View()->GetTransform().LocalScale(), IsAt(1, 1, 1));
    opener.TriggerTouch();
    EXPECT_THAT(Messages(), ElementsAre("before", "shown"));

    world.Find<CloseUIView>()->TriggerTouch();
    // The view is still found until the next frame. This second touch must not send \"close\" and
    // \"after\" again.
    world.Find<CloseUIView>()->TriggerTouch();
    Frame();
    EXPECT_THAT(Messages(), ElementsAre("close", "after"));
    EXPECT_FALSE(View());
    EXPECT_EQ(Flags(), NoFlags);
}

TEST_F(ViewButtonsTest, AFlagGoesWithItsViewUnlessAnotherHasSetItMeanwhile) {
    auto show = [&](ViewButton& button) -> SceneObject& {
        button.TriggerTouch();
        EXPECT_EQ(Flags(), HelpView);
        // An activator knows its view, while that of an opener is looked up by the name of the
        // copy.
        auto* activator = dynamic_cast<ActiveUIView*>(&button);
        return activator ? *activator->UIView : *View();
    };
    for (ViewButton* button : std::initializer_list<ViewButton*>{&Opener(false), &Activator(false)}) {
        SceneObject& view = show(*button);
        // The button goes first. Its flag must stay, for it is tied to the view and not to the
        // button.
        world.Destroy(&button->Owner());
        Frame();
        EXPECT_EQ(Flags(), HelpView);
        world.Destroy(&view);
        Frame();
        EXPECT_EQ(Flags(), NoFlags);
    }

    ActiveUIView& button = Activator(false);
    SceneObject& former = show(button);
    // Clears the flag and sets it anew, as another owner would. The value is the same as before,
    // so comparing it is not enough to tell that the flag no longer belongs to former.
    State().SetUiViewMode({});
    State().SetUiViewMode(HelpView);
    world.Destroy(&former);
    Frame();
    EXPECT_EQ(Flags(), HelpView);
}

TEST_F(ViewButtonsTest, AViewThatHidesItsButtonAsItComesHasItsFlag) {
    for (bool fading : {false, true}) {
        ActiveUIView& button = Activator(false);
        button.fading = fading;
        // The view is still switched off, so the page gets its menu before OnEnable() runs. When
        // the view comes, it switches off the button that is just at work on it, and the flag must
        // reach the view even so.
        button.UIView->Add<Page>().menu = &button.Owner();
        button.TriggerTouch();
        Run(1);
        EXPECT_TRUE(button.UIView->IsActive() && !button.IsActiveAndEnabled());
        EXPECT_EQ(Flags(), HelpView);
        world.Destroy(&*button.UIView);
        Frame();
        EXPECT_EQ(Flags(), NoFlags);
    }
}

TEST_F(ViewButtonsTest, TheOpenerLooksAgainWhenItsWobbleIsOver) {
    OpenUIView& opener = Opener(false);
    opener.widgetSettings.isTouchEffect = true;
    opener.TriggerTouch();
    // The lock comes after the touch but before the end of the wobble. The opener checks again at
    // that point and stops before its first message.
    State().lockWidgets = true;
    Run(1);
    EXPECT_THAT(Messages(), ElementsAre());
}

TEST_F(ViewButtonsTest, AViewThatNeverComesLeavesNoFlag) {
    ListenToCancel();
    // A gate that is closed or cannot show leads from \"before\" to \"cancel\". A missing template
    // is reported as \"not shown\", and a button that is gone or switched off says nothing more.
    // The flag must go in all five cases.
    const struct {
        const char* why;
        std::function<void(OpenUIView&)> happens;
        std::vector<std::string> messages;
    } cases[] = {
        {"closed gate", [&](auto& button) { button.TriggerTouch(), gate.Answer(false); }, {"before", "cancel"}},
        {"no gate", [&](auto& button) { gate.canShow = false, button.TriggerTouch(); }, {"before", "cancel"}},
        {"no template",
         [&](auto& button) { button.uriUIView = "nowhere", button.TriggerTouch(), gate.Answer(true); },
         {"before", "not shown"}},
        {"gone during the gate",
         [&](auto& button) { button.TriggerTouch(), world.Destroy(&button.Owner()), Frame(), gate.Answer(true); },
         {"before"}},
        {"switched off during the fade",
         [&](auto& button) { button.fading = true, button.TriggerTouch(), gate.Answer(true), button.enabled = false; },
         {"before"}},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.why);
        // The case without a gate sets this to false, which would spoil the cases after it.
        gate.canShow = true;
        each.happens(Opener());
        // Longer than a whole fade out and in, so a late view or a flag left behind would show.
        Run(2);
        EXPECT_EQ(Messages(), each.messages);
        EXPECT_EQ(Flags(), NoFlags);
        EXPECT_FALSE(View());
    }
}

TEST_F(ViewButtonsTest, AFadeHidesTheOpeningAndTakesNoTouch) {
    OpenUIView& opener = Opener(false);
    opener.fading = true;
    opener.TriggerTouch();
    // Seen from the touch, the screen is dark without a view at 0.65 s, the view is there at 0.75
    // s, the button is still shut at 1.15 s, and at 1.3 s it works again on a clear screen.
    Run(0.65f);
    EXPECT_TRUE(IsDark());
    EXPECT_FALSE(View());
    Run(0.1f);
    ASSERT_TRUE(View());
    EXPECT_THAT(View()->GetTransform().Position(), IsAt(1, 2, 3)) << "no container";
    Run(0.4f);
    EXPECT_FALSE(opener.widgetSettings.canExecute());
    Run(0.15f);
    EXPECT_TRUE(opener.widgetSettings.canExecute());
    EXPECT_TRUE(IsClear());
    EXPECT_EQ(Flags(), HelpView);
}

TEST_F(ViewButtonsTest, EscapeClosesOneViewUnlessAGateIsOpen) {
    CloseUIView& closer = ViewWithCloser();
    // Three keys go by before the first check, and the single \"break\" comes from the last. Here
    // the closer does not listen to Escape yet, and at the next key a gate is open.
    Escape();
    closer.isHookEsc = State().breakScroll = true;
    gate.Flag(true);
    Escape();
    gate.Flag(false);
    closer.widgetSettings.SetCanExecute(false);
    Escape();
    EXPECT_THAT(Messages(), ElementsAre("break"));

    closer.widgetSettings.SetCanExecute(true);
    closer.Touched.Add(this, [](ButtonWidget&) { throw Error("no luck"); });
    // A second view that listens as well. One key must close one of them, so one closer is left at
    // the end.
    ViewWithCloser().isHookEsc = true;
    Escape();
    EXPECT_THAT(Messages(), ElementsAre("close", "after"));
    // The one error shows that the view which closed is the one whose listener throws, so the
    // failure did not stop its closing.
    EXPECT_EQ(TakeErrors().size(), 1u);
    EXPECT_EQ(world.FindAll<CloseUIView>().size(), 1u);
    EXPECT_FALSE(State().breakScroll);
}

TEST_F(ViewButtonsTest, AFadingCloseLocksTheWidgetsMeanwhileAndLeavesTheScreenDark) {
    // In the second round the widgets are locked beforehand. The closer works in spite of that,
    // and afterwards it must put back the lock it found instead of simply lifting it.
    for (bool wasLocked : {false, true}) {
        State().lockWidgets = wasLocked;
        CloseUIView& closer = ViewWithCloser();
        closer.fading = true;
        closer.TriggerTouch();
        Run(0.65f);
        EXPECT_TRUE(State().lockWidgets && View());
        EXPECT_THAT(Messages(), ElementsAre("close"));
        Run(1);
        EXPECT_THAT(Messages(), ElementsAre("after"));
        EXPECT_EQ(State().lockWidgets, wasLocked);
        // The closer does not fade in again, so the cover stays after the view has gone.
        EXPECT_TRUE(IsDark() && !View());
    }
}

TEST_F(ViewButtonsTest, NoFadingCloseLeavesItsLockBehind) {
    // Starts a fading close and returns 0.1 s into it, while its lock is on.
    auto begin = [&]() -> CloseUIView& {
        CloseUIView& closer = ViewWithCloser();
        closer.fading = true;
        closer.TriggerTouch();
        Run(0.1f);
        return closer;
    };
    begin().Owner().SetActive(false);
    EXPECT_FALSE(State().lockWidgets) << "switched off";
    world.Destroy(&begin().Owner());
    Frame();
    EXPECT_FALSE(State().lockWidgets) << "destroyed";
    // The second finds the widgets locked by the first. If it took that for the state to put back,
    // the lock would outlast both.
    begin(), begin();
    Run(1);
    EXPECT_FALSE(State().lockWidgets) << "two at once";
}

TEST_F(ViewButtonsTest, AViewIsSwitchedOnBehindTheGateThoughAnotherIsOpen) {
    State().SetUiViewMode(InfoView);
    ActiveUIView& button = Activator();
    button.TriggerTouch();
    // Takes back HelpView alone. The flag of the view that was open before must stay.
    gate.Answer(false);
    EXPECT_EQ(Flags(), InfoView) << "also when nobody listens";
    EXPECT_EQ(gate.asked.at(0).Source, "Purchase");

    button.TriggerTouch();
    button.TriggerTouch(); // while its gate is open
    gate.Answer(true);
    EXPECT_TRUE(button.UIView->IsActive());
    EXPECT_EQ(Flags(), InfoView | HelpView);

    // The view is already on, so a closed gate must not remove its flag, unlike the first time,
    // when there was no view yet.
    button.TriggerTouch();
    gate.Answer(false);
    EXPECT_EQ(Flags(), InfoView | HelpView) << "the view is still there";
}

TEST_F(ViewButtonsTest, SwitchingOffIsAnnouncedBeforeTheGateAndNotUndone) {
    ListenToCancel();
    State().SetUiViewMode(HelpView);
    ActiveUIView& button = Activator();
    button.makeActive = false;
    button.UIView->SetActive(true);
    // The touch sends \"close\" and clears the flag without waiting for the gate. When the gate is
    // then closed, the view stays on, but neither the flag nor a \"cancel\" follows.
    button.TriggerTouch();
    gate.Answer(false);
    EXPECT_THAT(Messages(), ElementsAre("close"));
    EXPECT_EQ(Flags(), NoFlags);
    EXPECT_TRUE(button.UIView->IsActive());
}

TEST_F(ViewButtonsTest, AButtonThatFadesItsOwnViewAwayWorksAgainWithIt) {
    ActiveUIView& button = Activator(false);
    // The button hides its own object while the screen is dark. The fade back and the release of
    // the button must not depend on its still being active.
    button.UIView = &button.Owner();
    button.makeActive = false;
    button.fading = true;
    button.TriggerTouch();
    Run(1.5f);
    EXPECT_FALSE(button.UIView->IsActive());
    EXPECT_TRUE(IsClear());
    EXPECT_TRUE(button.widgetSettings.canExecute());
}

TEST_F(ViewButtonsTest, NoButtonThatGoesDuringItsFadeOutLeavesTheScreenCovered) {
    // Sets the flag and returns the button, by way of the comma operator. The info button below
    // goes without, as it has shown its fade in its own tests.
    auto fading = [](auto& button) -> ButtonWidget& { return button.fading = true, button; };
    const std::pair<const char*, std::function<ButtonWidget&()>> buttons[] = {
        {"open", [&]() -> auto& { return fading(Opener(false)); }},
        {"activate", [&]() -> auto& { return fading(Activator(false)); }},
        {"close", [&]() -> auto& { return fading(ViewWithCloser()); }},
        {"info", [&]() -> auto& { return Button<InfoButton>(false); }},
    };
    for (const auto& [name, make] : buttons)
        for (float seconds : {0.2f, 0.6f})
            for (bool isDestroyed : {false, true}) {
                SCOPED_TRACE(name);
                ButtonWidget& button = make();
                // Sixteen rounds in all: four kinds of button, stopped at 0.2 s or at 0.6 s, by
                // destroying or by switching off. Both times lie in the fade out, before the view
                // comes.
                button.TriggerTouch();
                Run(seconds);
                ASSERT_FALSE(IsClear());
                isDestroyed ? world.Destroy(&button.Owner()) : button.Owner().SetActive(false);
                Run(1);
                EXPECT_TRUE(IsClear());
                // Reads the mode itself and not Flags(), which would hide a FadingView left
                // behind.
                EXPECT_EQ(State().uiViewMode(), NoFlags);
            }
    fading(Opener(false)).TriggerTouch(); // this one goes with the world
}

TEST_F(ViewButtonsTest, AButtonThatGoesLeavesTheFadeOfAnotherAlone) {
    OpenUIView& opener = Opener(false);
    opener.fading = true;
    opener.TriggerTouch();
    // A newer fade takes over the screen. When the opener goes, it must not clear a cover that is
    // no longer its own.
    Effects::VexoScreenFaderController::Run(ZomaAppFadingMode::OutContinued, 0.1f);
    opener.Owner().SetActive(false);
    Run(1);
    EXPECT_TRUE(IsDark());
}

// Works with the gate's own view, which can be closed, rejected, answered or destroyed. GateByHand
// knows just a yes and a no.
class ViewButtonsAtTheGateTest : public GateTest {
protected:
    ViewButtonsAtTheGateTest() { RegisterMediaTypes(); }

    OpenUIView& Opener() {
        auto& button = Services().Add<OpenUIView>(world.Create("button"));
        button.widgetSettings.isAudioEffect = button.widgetSettings.isTouchEffect = false;
        button.modeUIView = HelpView;
        button.uriUIView = "buttons/View";
        return button;
    }
    // Waits half a second first, so that a gate on its way in or out has settled before its flag
    // is read.
    ZomaAppUIViewMode SettledFlags() {
        Run(0.5f);
        return App::AppState::instance().uiViewMode();
    }
};

TEST_F(ViewButtonsAtTheGateTest, EachEndOfTheGateLeavesOnlyTheFlagOfAViewThatCame) {
    Install();
    OpenUIView& opener = Opener();
    // The same opener is used for the three failures and the success after them, so a failure must
    // also leave it ready for the next touch. In the third the gate sends no answer, and still the
    // flag has to go.
    const std::pair<const char*, std::function<void()>> failures[] = {
        {"closed", [&] { View().Close(); }},
        {"rejected", [&] { View().Reject(); }},
        {"gone without a word", [&] { world.Destroy(&View().Owner()); }},
    };
    for (const auto& [why, happens] : failures) {
        SCOPED_TRACE(why);
        opener.TriggerTouch();
        ASSERT_EQ(SettledFlags(), HelpView | ParentalGateView);
        happens();
        ASSERT_EQ(SettledFlags(), ZomaAppUIViewMode{});
    }
    opener.fading = true;
    opener.TriggerTouch();
    View().Answer(true);
    Run(1.5f);
    EXPECT_EQ(SettledFlags(), HelpView);
    // Four touches, one view: none of the failed ones may have made its own late.
    EXPECT_EQ(world.FindAll<CloseUIView>().size(), 1u);
}

TEST_F(ViewButtonsAtTheGateTest, EscapeClosesTheGateFirstAndThenTheViewBelow) {
    Install();
    Opener().TriggerTouch();
    // A view placed by hand under the gate. The opener's own has not come, as its gate is still
    // open.
    const Ref closer = Services().Copy(Assets::Get<SceneObject>("buttons/View")).GetInChildren<CloseUIView>();
    closer->isHookEsc = true;
    ASSERT_EQ(SettledFlags(), HelpView | ParentalGateView);
    // The first Escape takes the gate and leaves the view alive, the second closes the view.
    // HelpView is gone after the first, because it stood for the view that the opener did not get
    // to make.
    for (bool viewStays : {true, false}) {
        for (auto kind : {DeviceEvent::Kind::KeyDown, DeviceEvent::Kind::KeyUp}) Input::Feed({kind, 0, {}, "Escape"});
        EXPECT_EQ(SettledFlags(), ZomaAppUIViewMode{});
        EXPECT_EQ(closer.IsAlive(), viewStays);
    }
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
