/*
 * Checks how long an Owned presenter lives: until its owner, be it a variable, a component or a
 * service, lets go, with its subscription and its wait for a click ending too. Presenters leave
 * words in the shared trace when stepped, finished or destroyed, so the tests can compare the
 * order of events. A coroutine that waits for something outside keeps the object in memory until
 * it is done.
 */
#include "corvane/core/Owned.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Container.h"
#include "corvane/core/Event.h"
#include "corvane/core/Register.h"
#include "corvane/core/Waits.h"

using namespace Corvane;
using testing::ElementsAre;

namespace {

std::vector<std::string> trace;

struct Score {
    std::string text = "a score that is long enough for the heap";
};
struct Presenter {
    Presenter(Event<>& step, Score& score) : score(score) { step.Add(this, &Presenter::Step); }
    ~Presenter() { trace.push_back(score.text.empty() ? "no score" : "gone"); }
    void Step() { trace.push_back("step"); }
    Task<> WaitForClick() { co_await clicked.Get(); }
    Task<> FinishAfter(Task<> other) {
        co_await other;
        trace.push_back(score.text.empty() ? "no score" : "finished");
    }
    Score& score;
    TaskSource<> clicked;
};
struct MenuService {
    explicit MenuService(Owned<Presenter> presenter) : presenter(std::move(presenter)) {}
    Owned<Presenter> presenter;
};
struct MenuView : Component {
    FIELDS(MenuView)
    void Construct(Owned<Presenter> given) { presenter = std::move(given); }
    Task<> Show() { co_await presenter->WaitForClick(); }
    Owned<Presenter> presenter;
};

class OwnedTest : public EngineTest {
protected:
    OwnedTest() {
        Register<MenuView>();
        trace.clear();
        scene->Bind<Event<>>().FromInstance(step);
        scene->Bind<Score>();
        // Each Make or injection gets its own Presenter, which one Owned can then hold alone.
        scene->Bind<Presenter>().PerUse();
        scene->Bind<MenuService>();
    }
    // Declared before the container, so it is still there when the container and its subscribers
    // go.
    Event<> step;
    std::optional<Container> scene{std::in_place};
};

TEST_F(OwnedTest, EndsWhenItsOwnerLetsGo) {
    Owned<Presenter> kept = scene->Make<Presenter>(), dropped = scene->Make<Presenter>();
    Task<> wait = dropped->WaitForClick();
    dropped = nullptr;
    // Only kept is still subscribed, hence a single step after the gone.
    step();
    EXPECT_EQ(wait.Status(), TaskStatus::Cancelled);
    EXPECT_THAT(trace, ElementsAre("gone", "step"));
    EXPECT_THROW(dropped->Step(), NullReference);
}

TEST_F(OwnedTest, EndsWithTheComponentThatWaitsForIt) {
    auto& view = scene->Add<MenuView>(world.Create("menu"));
    Task<> shown = view.Show();
    world.Destroy(&view);
    world.Frame(0.1f);
    step();
    EXPECT_EQ(shown.Status(), TaskStatus::Cancelled);
    EXPECT_THAT(trace, ElementsAre("gone"));
}

TEST_F(OwnedTest, EndsWithTheContainerOfTheServiceThatOwnsIt) {
    Task<> wait = scene->Resolve<MenuService>().presenter->WaitForClick();
    step();
    scene.reset();
    step();
    EXPECT_EQ(wait.Status(), TaskStatus::Cancelled);
    EXPECT_THAT(trace, ElementsAre("step", "gone"));
}

TEST_F(OwnedTest, ItsRunningCoroutinesKeepItAndItsServices) {
    TaskSource<> outside;
    scene->Resolve<MenuService>().presenter->FinishAfter(outside.Get()).Forget();
    // The Owned returned by Make ends with this statement, so the coroutine alone keeps this
    // presenter.
    scene->Make<Presenter>()->FinishAfter(outside.Get()).Forget();
    scene.reset();
    // Both presenters are still in memory but no longer subscribed, so nothing is traced.
    step();
    EXPECT_THAT(trace, testing::IsEmpty());
    outside.TrySet();
    EXPECT_THAT(trace, ElementsAre("finished", "finished", "gone", "gone"));
}

TEST_F(OwnedTest, ItsWaitsEndWithItAndItsFailuresNameIt) {
    struct Poller {
        Task<> Poll() {
            while (true) co_await Delay(0.1);
        }
        Task<> Watch() {
            co_await WaitUntil([] { return false; });
        }
        Task<> FailLater() {
            co_await NextFrame();
            throw Error("no answer");
        }
    };
    Owned<Poller> poller = scene->Make<Poller>();
    Task<> polls = poller->Poll(), watches = poller->Watch();
    poller->FailLater().Forget();
    // Poll and Watch would never end by themselves; letting go cancels their waits. FailLater
    // still gets past its NextFrame, and its error is reported under the name of the Poller that
    // was let go.
    poller = nullptr;
    Run(0.3f);
    EXPECT_EQ(polls.Status(), TaskStatus::Cancelled);
    EXPECT_EQ(watches.Status(), TaskStatus::Cancelled);
    EXPECT_THAT(TakeErrors(), ElementsAre("Poller: a task that nobody awaited failed: no answer"));
}

} // namespace
