/*
 * Checks the course of a button's click and how it locks other buttons meanwhile. A click raises
 * PreClick, waits for its effect, calls OnClick and raises AfterClick; HeldEffect lets a test stop
 * in the middle and go on by completing end. The buttons share the ButtonLocker bound in the
 * world's container, so a click in progress makes others ignore theirs unless their variant frees
 * them. However the click ends, the lock must be gone afterwards.
 */
#include "framework/ui/UIButton.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using testing::ElementsAre;
using testing::SizeIs;

namespace {

struct TestButton : UIButton {
    FIELDS(TestButton)
    std::function<void()> action = [] {};
    int clicks = 0;
    void OnClick() override {
        ++clicks;
        action();
    }
};

struct HeldEffect : ClickEffect {
    FIELDS(HeldEffect)
    TaskSource<> end;
    // Hands out the task of end, so the click waits until the test completes or fails it.
    Task<> Execute() override { return end.Get(); }
};

class UIButtonTest : public EngineTest {
protected:
    UIButtonTest() {
        Register<TestButton, HeldEffect>();
        world.container->Bind<ButtonLocker>();
    }

    TestButton& MakeButton(ButtonLockVariant variant = ButtonLockVariant::LockWhenAnyLocked) {
        SceneObject& object = world.Create("button");
        // The object is inactive while the component is added, so the variant is in place before
        // the button is first active.
        object.SetActive(false);
        auto& button = world.container->Add<TestButton>(object);
        button.ButtonLockVariant = variant;
        object.SetActive(true);
        return button;
    }
    /// A button whose click goes on until the effect's end.
    TestButton& MakeSlowButton(ButtonLockVariant variant = ButtonLockVariant::LockWhenAnyLocked) {
        TestButton& button = MakeButton(variant);
        button.ClickEffect = &button.Owner().Add<HeldEffect>();
        return button;
    }
    // Fits only buttons whose effect is a HeldEffect, as the cast is not checked at run time.
    static HeldEffect& EffectOf(TestButton& button) { return static_cast<HeldEffect&>(*button.ClickEffect); }
    static void Click(TestButton& button) { button.OnPointerClick({}); }
};

TEST_F(UIButtonTest, ActsAfterItsEffectAndIgnoresOtherClicksMeanwhile) {
    TestButton& slow = MakeSlowButton();
    TestButton& other = MakeButton();
    std::vector<std::string> steps;
    slow.PreClick.Add(&slow, [&](UIButton&) { steps.push_back("pre"); });
    slow.AfterClick.Add(&slow, [&](UIButton&) { steps.push_back("after"); });
    slow.action = [&] { steps.push_back("click"); };

    Click(slow);
    Click(slow);
    // slow is waiting for its effect, so its own second click and this one are dropped, not kept
    // for later: other has counted just 1 at the end.
    Click(other);
    EXPECT_THAT(steps, ElementsAre("pre"));
    // The rest of the click runs within this call; no frame is needed.
    EffectOf(slow).end.TrySet();
    EXPECT_THAT(steps, ElementsAre("pre", "click", "after"));
    Click(other);
    EXPECT_EQ(other.clicks, 1);
}

TEST_F(UIButtonTest, AClickUnlocksTheOthersHoweverItEnds) {
    auto fail = [](auto&&...) { throw Error("refused"); };
    struct {
        const char* name;
        std::function<void(TestButton&)> click;
        // acts tells whether OnClick is reached, fails whether one error is logged.
        bool acts, fails;
    } cases[] = {
        {"a listener fails",
         [&](TestButton& button) {
             button.PreClick.Add(&button, fail);
             Click(button);
         },
         false, true},
        {"its effect fails",
         [](TestButton& button) {
             Click(button);
             EffectOf(button).end.TryFail(std::make_exception_ptr(Error("refused")));
         },
         false, true},
        {"it fails itself",
         [&](TestButton& button) {
             button.AfterClick.Add(&button, fail);
             Click(button);
             EffectOf(button).end.TrySet();
         },
         true, true},
        {"its view goes, and with it the effect",
         [&](TestButton& button) {
             Click(button);
             // The effect is a component of the same object and goes with it, so end is not
             // completed by the test; the lock has to be released all the same.
             world.Destroy(&button.Owner());
             Run(0.1f);
         },
         false, false},
        {"its view goes, but not the effect",
         [&](TestButton& button) {
             // This effect is no component of the button's object. It ends after the button is
             // gone, and OnClick must not be called then.
             auto& effect = Make<HeldEffect>();
             button.ClickEffect = &effect;
             Click(button);
             world.Destroy(&button.Owner());
             Run(0.1f);
             effect.end.TrySet();
         },
         false, false},
        {"it takes its view away",
         [&](TestButton& button) {
             // The button is destroyed from within its own last event, after it has acted, and
             // that must not count as an error.
             button.AfterClick.Add(&button, [&](UIButton& self) { world.Destroy(&self.Owner()); });
             Click(button);
             EffectOf(button).end.TrySet();
             Run(0.1f);
         },
         true, false},
    };
    for (auto& each : cases) {
        SCOPED_TRACE(each.name);
        TestButton& other = MakeButton();
        TestButton& button = MakeSlowButton();
        bool acted = false;
        // Noted in a local variable, since some cases have destroyed the button by the time the
        // result is read.
        button.action = [&] { acted = true; };
        each.click(button);
        EXPECT_EQ(acted, each.acts);
        // TakeErrors also empties the log, so a case counts only its own errors.
        EXPECT_THAT(TakeErrors(), SizeIs(each.fails ? 1 : 0));
        // other would ignore this click if the lock were still held.
        Click(other);
        EXPECT_EQ(other.clicks, 1);
    }
}

TEST_F(UIButtonTest, AButtonMadeByAClickWorksWhenThatHasEnded) {
    TestButton& slow = MakeSlowButton();
    Click(slow);
    // Made while slow holds the lock, the new button is locked from the start and must be freed
    // along with the rest.
    TestButton& made = MakeButton();
    Click(made);
    EXPECT_EQ(made.clicks, 0);
    EffectOf(slow).end.TrySet();
    Click(made);
    EXPECT_EQ(made.clicks, 1);
}

TEST_F(UIButtonTest, AFreeButtonWorksDuringOtherClicks) {
    TestButton& slow = MakeSlowButton();
    // This variant takes no notice of the lock that slow holds.
    TestButton& free = MakeButton(ButtonLockVariant::ActiveEveryTime);
    Click(slow);
    Click(free);
    EXPECT_EQ(free.clicks, 1);
}

TEST_F(UIButtonTest, AScreenCanLeaveOneButtonFree) {
    TestButton &free = MakeButton(), &other = MakeButton();
    auto& locker = world.container->Resolve<ButtonLocker>();
    locker.LockAllExcept(free);
    Click(other);
    EXPECT_EQ(other.clicks, 0);
    Click(free);
    EXPECT_EQ(free.clicks, 1);
    // The exception made above does not last: a later Lock on the same button stops it too.
    locker.Lock(free);
    Click(free);
    EXPECT_EQ(free.clicks, 1);
}

} // namespace
