/*
 * Follows a group of three tabs through its changes by letting every participant add words to one
 * shared story. Pages take a tenth of a second to come or go, so a test can click in the middle of
 * a change. The group is created asleep, given its tabs, way back and default tab, and then woken.
 * Story() lets the world run and hands over what was written since the last call, so the order of
 * the words is the order of the steps.
 */
#include "framework/ui/select/TabGroup.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "corvane/core/Waits.h"
#include "framework/FrameworkTypes.h"
#include "framework/ui/select/ISelectEffect.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;

namespace {

// The components and the callbacks of the fixture write here; Story() empties it.
std::string story;

struct SlowPage : Component, ISelectEffect {
    FIELDS(SlowPage)
    bool fails = false;
    Task<> Select() override { return Change("comes"); }
    Task<> UnSelect() override { return Change("goes"); }
    Task<> Change(std::string how) {
        // Written before the wait, so the story tells when a change begins, not when it ends.
        story += Owner().name + " " + how + ", ";
        co_await Delay(0.1);
        // The flag falls as it is read, so a page fails once and works again afterwards.
        if (std::exchange(fails, false)) throw Error("stuck");
    }
};

struct ToldEffect : ClickEffect {
    FIELDS(ToldEffect)
    std::string text;
    // The comma writes the text first and then returns an empty task.
    Task<> Execute() override { return story += Owner().name + text, Task<>(); }
};

class TabGroupTest : public EngineTest {
protected:
    TabGroupTest() {
        Register<SlowPage, ToldEffect>();
        world.container->Bind<ButtonLocker>();
        for (const char* name : {"A", "B", "C"}) group.SelectButtons.push_back(&MakeTab(name));
        back = &world.container->Add<PreviousTabButton>(world.Create("back"));
        group.PreviousTabButtons = {back};
        group.Selected.Add(this, [](SelectButton& tab) { story += tab.Owner().name + " is it, "; });
        group.Owner().Add<DefaultTab>().DefaultTabButton = &Tab(0);
        // Waking has to come last, when the tabs and the default are in place.
        group.Owner().SetActive(true);
        // Drops what the default tab's arrival wrote: each test begins with A selected and an
        // empty story.
        Story();
    }
    TabButton& MakeTab(const char* name) {
        SceneObject& object = world.Create(name);
        object.GetTransform().SetParent(&group.GetTransform());
        auto& tab = world.container->Add<TabButton>(object);
        object.Add<SlowPage>();
        // The tab's own object is also its page, so the SlowPage on it is what comes and goes.
        tab.TabSceneObject = &object;
        tab.OnSelect.Add(this, [name](SelectButton&) { story += name + std::string(" on, "); });
        tab.OnUnSelect.Add(this, [name](SelectButton&) { story += name + std::string(" off, "); });
        auto &lit = object.Add<ToldEffect>(), &dark = object.Add<ToldEffect>();
        lit.text = " lit, ";
        dark.text = " dark, ";
        tab.SelectEffect = &lit;
        tab.UnselectEffect = &dark;
        return tab;
    }
    // The cast holds because the fixture fills the list from MakeTab alone.
    TabButton& Tab(std::size_t i) { return static_cast<TabButton&>(*group.SelectButtons[i]); }
    static void Click(UIButton& button) { button.OnPointerClick({}); }
    /// What happens until all has come to rest.
    static std::string Story() { return Run(1), std::exchange(story, {}); }

    static TabGroup& SleepingGroup(SceneObject& object) {
        RegisterFrameworkTypes();
        // Asleep before the group is added, so that it can't start without its tabs.
        object.SetActive(false);
        return object.Add<TabGroup>();
    }

    TabGroup& group = SleepingGroup(world.Create("tabs"));
    Ref<PreviousTabButton> back;
};

TEST_F(TabGroupTest, AClickDuringAChangeWaitsItsTurn) {
    Click(Tab(1));
    // A is gone after 0.1 seconds, so at 0.15 B is still coming. The click on C has to wait until
    // B is lit.
    Run(0.15f);
    Click(Tab(2));
    EXPECT_EQ(Story(), "A goes, A off, A dark, B is it, B comes, B on, B lit, "
                       "B goes, B off, B dark, C is it, C comes, C on, C lit, ");
}

TEST_F(TabGroupTest, TheWayBackOutlastsASecondClickOnTheSameTab) {
    Click(*back);
    EXPECT_EQ(Story(), "") << "nothing came before the default";
    Click(Tab(2));
    Story();
    Click(Tab(2));
    // A second click plays the arrival again, but C doesn't become its own predecessor: the way
    // back still leads to A.
    EXPECT_EQ(Story(), "C comes, C on, C lit, ");
    Click(*back);
    Story();
    EXPECT_EQ(group.SelectedButton().Get(), &Tab(0));
}

TEST_F(TabGroupTest, UnSelectAllForgetsNothing) {
    group.UnSelectAll();
    // The three pages start to go together, even those that weren't showing; the callbacks and
    // effects follow tab by tab.
    EXPECT_EQ(Story(), "A goes, B goes, C goes, A off, A dark, B off, B dark, C off, C dark, ");
    Click(Tab(0));
    EXPECT_EQ(Story(), "A comes, A on, A lit, ");
}

TEST_F(TabGroupTest, AChangeThatFailsLetsTheNextOneBegin) {
    Tab(1).Owner().Get<SlowPage>()->fails = true;
    Click(Tab(1));
    Click(Tab(2));
    EXPECT_THAT(Story(), testing::EndsWith("C comes, C on, C lit, "));
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("stuck")));
}

TEST_F(TabGroupTest, ItsViewMayGoWhileClicksWait) {
    Click(Tab(1));
    Click(Tab(2));
    world.Destroy(&group.Owner());
    // The change under way stops after its first word, and the waiting click on C never starts.
    EXPECT_EQ(Story(), "A goes, ");
}

} // namespace
