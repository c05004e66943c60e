/*
 * Starts coroutine tasks, moves the world on by frames and checks how they end: done, failed or
 * cancelled. Sources are completed, reset or left without their owner; waits end through time,
 * conditions or cancellation. A component's running task holds its object's memory, which
 * Object::Count().held makes visible, and failures that nobody awaited are collected with
 * TakeErrors().
 */
#include "corvane/core/Task.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "corvane/core/Waits.h"

using namespace Corvane;

namespace {

Task<int> After(float seconds, int result) {
    co_await Delay(seconds);
    co_return result;
}
Task<> FailNextFrame() {
    co_await NextFrame();
    throw Error("a bad task");
}

/// Waits for its own source, as a view waits for a click.
struct View : Component {
    FIELDS(View, title)
    std::string title = "a title that is too long to lie in the object itself";
    TaskSource<std::string> clicked;
    std::vector<std::string>* trace = nullptr;

    Task<std::string> Show() {
        std::string action = co_await clicked.Get();
        world->Destroy(&Owner());
        co_await Delay(0.5f); // the object is long gone when this ends
        co_return title + ": " + action;
    }
    Task<> UseOwnerLate() {
        co_await Delay(0.2f);
        trace->push_back("late");
        Owner().SetActive(false);
        trace->push_back("never");
    }
    Task<> Blink(bool throughAnotherTask) {
        while (true) {
            trace->push_back("blink");
            if (throughAnotherTask)
                co_await After(0.1f, 0);
            else
                co_await Delay(0.1f);
        }
    }
    Task<> WaitInVain(bool needsItsObject) {
        co_await WaitUntil([&] { return needsItsObject && !Owner().IsActive(); });
    }
    Task<> TidyUp() {
        co_await Delay(0.1f);
        co_await After(0.1f, 0).Settled();
        trace->push_back("tidy");
    }
    Task<> Restart() {
        // Settled() lets the coroutine go on after a cancellation, where awaiting the task itself
        // would end it as cancelled.
        co_await clicked.Get().Settled();
        trace->push_back("ended");
        co_await clicked.Get(); // a new wait on the source that is being reset
    }
};

class TaskTest : public EngineTest {
protected:
    TaskTest() { Register<View>(); }
    std::vector<std::string> trace;
    View& MakeView() {
        auto& view = Make<View>();
        view.trace = &trace;
        return view;
    }
};

TEST_F(TaskTest, CompletingResumesAllAwaitersInsideTheCall) {
    TaskSource<int> source;
    int sum = 0;
    struct {
        // The right side of += is evaluated first, so *to is read after the wait; otherwise both
        // adders would start from 0 and leave 4.
        static Task<> Add(Task<int> number, int* to) { *to += co_await number; }
    } adder;
    adder.Add(source.Get(), &sum).Forget();
    adder.Add(source.Get(), &sum).Forget();
    EXPECT_TRUE(source.TrySet(4));
    EXPECT_EQ(sum, 8);
    // The first result stays: the 5 is refused, and a later Get() still gives 4, which makes 8 + 4
    // = 12.
    EXPECT_FALSE(source.TrySet(5));
    adder.Add(source.Get(), &sum).Forget();
    EXPECT_EQ(sum, 12);
}

TEST_F(TaskTest, GoesOnAfterItsObjectWasDestroyed) {
    auto task = MakeView().Show();
    world.Find<View>()->clicked.TrySet("ok");
    world.Frame(0.1f);
    EXPECT_EQ(world.Find<View>(), nullptr);
    // The object has left the world, yet its memory is still held because Show() needs the title.
    EXPECT_EQ(Object::Count().held, 1u);
    Run(1);
    ASSERT_EQ(task.Status(), TaskStatus::Done);
    EXPECT_EQ(*task.State()->value, "a title that is too long to lie in the object itself: ok");
}

TEST_F(TaskTest, AWaitOnSomethingDestroyedIsCancelled) {
    auto& view = MakeView();
    auto never = view.Show();
    world.Destroy(&view.Owner());
    world.Frame(0.1f);
    EXPECT_EQ(never.Status(), TaskStatus::Cancelled);
}

TEST_F(TaskTest, NothingGoesOnForEverAfterItsObject) {
    auto& view = MakeView();
    Task<> endless[] = {view.Blink(false), view.Blink(true), view.WaitInVain(false), view.WaitInVain(true)};
    view.TidyUp().Forget();
    world.Destroy(&view.Owner());
    Run(0.5f);
    // Cancelled, not Failed, even for the condition that asks for its owner, which would throw
    // once the object is destroyed.
    for (const Task<>& task : endless) EXPECT_EQ(task.Status(), TaskStatus::Cancelled);
    // Both Blinks write once in the call and once after the first 0.1 seconds, which makes four;
    // then a wait is cancelled. TidyUp() has no loop and gets through its two waits.
    EXPECT_THAT(trace, testing::ElementsAre("blink", "blink", "blink", "blink", "tidy"));
    EXPECT_EQ(Object::Count().held, 0u);
}

TEST_F(TaskTest, ASourceThatIsNoMemberEndsWithTheOwnerItWasGiven) {
    auto& view = MakeView();
    // The unfinished task keeps the memory of the view, whose address is given to a source once
    // more after the scenes have closed.
    view.UseOwnerLate().State()->observed = true; // holds it in memory
    TaskSource<> running(&view), renewed(&view), done(&view), ofTheScene(&world.ActiveScene());
    renewed.Reset();
    done.TrySet();
    world.CloseScenes();
    world.Frame(0.1f);
    // Bound to an owner that is already destroyed, a source is cancelled from the start.
    TaskSource<> late(&view);
    for (auto* source : {&running, &renewed, &late, &ofTheScene})
        EXPECT_EQ(source->Get().Status(), TaskStatus::Cancelled);
    EXPECT_EQ(done.Get().Status(), TaskStatus::Done);
    // A result set before the owner's end stays until Reset(); the new state then finds its owner
    // gone and counts as cancelled.
    done.Reset();
    EXPECT_EQ(done.Get().Status(), TaskStatus::Cancelled);
    // The address of a plain vector is refused as an owner.
    EXPECT_THROW(TaskSource<>{&trace}, InvalidOperation);
}

TEST_F(TaskTest, UsingADestroyedObjectFailsTheTask) {
    auto& view = MakeView();
    view.UseOwnerLate().Forget();
    world.Destroy(&view.Owner());
    Run(0.5f);
    EXPECT_THAT(trace, testing::ElementsAre("late"));
    EXPECT_THAT(
        TakeErrors(),
        testing::ElementsAre("View on object: a task that nobody awaited failed: null reference: View was destroyed"));
}

TEST_F(TaskTest, ResetAlsoCancelsWaitsThatBeginDuringIt) {
    auto& view = MakeView();
    auto restarted = view.Restart();
    // Reset() resumes Restart() inside the call, which at once waits on the same source again.
    // That second wait is cancelled as well, and the source is open afterwards.
    view.clicked.Reset();
    EXPECT_THAT(trace, testing::ElementsAre("ended"));
    EXPECT_EQ(restarted.Status(), TaskStatus::Cancelled);
    EXPECT_FALSE(view.clicked.HasEnded());
}

TEST_F(TaskTest, Combinations) {
    auto first = FirstOf(WithoutResult(After(0.5f, 1)), WithoutResult(After(0.2f, 2)));
    auto atFailure = All({FailNextFrame(), WithoutResult(After(0.3f, 1))});
    auto atEnd = AllSettled({FailNextFrame(), WithoutResult(After(0.3f, 1))});
    auto fine = All({WithoutResult(After(0.1f, 1)), WithoutResult(After(0.2f, 1))});
    Run(0.1f);
    EXPECT_EQ(atFailure.Status(), TaskStatus::Failed);
    EXPECT_TRUE(atEnd.IsRunning());
    Run(0.5f);
    // The value is the winner's place, counted from 0: the wait of 0.2 seconds stands second. Its
    // own result, 2, was dropped by WithoutResult().
    EXPECT_EQ(*first.State()->value, 1);
    EXPECT_EQ(atEnd.Status(), TaskStatus::Failed);
    EXPECT_EQ(fine.Status(), TaskStatus::Done);
    // Nobody awaited these two, so letting go of them reports their failures.
    atFailure = atEnd = {};
    EXPECT_EQ(TakeErrors().size(), 2u);
}

TEST_F(TaskTest, CancellationEndsOnlyTheWaitsThatHaveIt) {
    Cancellation cancellation;
    struct {
        static Task<> Wait(Cancellation token) { co_await Delay(10, token); }
    } waiter;
    // Copies of a token share one request, so the original can cancel the wait; {} makes a token
    // of its own.
    auto cancelled = waiter.Wait(cancellation), other = waiter.Wait({});
    Run(0.1f);
    cancellation.Request();
    EXPECT_EQ(cancelled.Status(), TaskStatus::Cancelled);
    EXPECT_TRUE(other.IsRunning());
    EXPECT_EQ(waiter.Wait(cancellation).Status(), TaskStatus::Cancelled);
}

Task<> WaitForAFailure() {
    co_await WaitUntil([]() -> bool { throw Error("a bad test"); });
}

Task<> CancelItself(Cancellation token) {
    auto condition = [&token] {
        // Request() cancels the wait whose condition is running, and token is still read
        // afterwards. The answer is then false, so the end can't come from the condition being
        // met.
        token.Request();
        return !token.IsRequested();
    };
    co_await WaitUntil(condition, token);
}

TEST_F(TaskTest, AConditionMayCancelItsOwnWait) {
    auto task = CancelItself({});
    world.Frame(0.1f);
    EXPECT_EQ(task.Status(), TaskStatus::Cancelled);
}

TEST_F(TaskTest, AFailingConditionFailsTheTask) {
    WaitForAFailure().Forget();
    world.Frame(0.1f);
    EXPECT_THAT(TakeErrors(), testing::ElementsAre("a task that nobody awaited failed: a bad test"));
}

TEST_F(TaskTest, GameTimeStandsStillAtScaleZero) {
    auto task = After(0.2f, 1);
    world.clock.scale = 0;
    // Frames go by, but at scale 0 nothing of this second counts towards the 0.2 that the task
    // waits for.
    Run(1);
    EXPECT_TRUE(task.IsRunning());
    world.clock.scale = 1;
    Run(0.3f);
    EXPECT_EQ(task.Status(), TaskStatus::Done);
}

struct Service {
    explicit Service(std::vector<std::string>& trace) : trace(trace) {}
    ~Service() { trace.push_back("freed"); }
    Task<> Work() {
        co_await Delay(0.2f);
        trace.push_back("worked");
    }
    std::vector<std::string>& trace;
};

struct Record {
    int number;
};
// Values pass, and View& and Service& pass in first and later places. Record& passes in the first
// place but fails as a later argument, and const Record& fails even in the first.
static_assert(CanAllBeKept<> && CanAllBeKept<std::string> && CanAllBeKept<Service&, const View&, Service&, Record>);
static_assert(CanAllBeKept<Record&>, "it may be the object whose method runs");
static_assert(!CanAllBeKept<std::string&> && !CanAllBeKept<View&, std::string&> && !CanAllBeKept<View&, Record&>);
static_assert(!CanAllBeKept<int&> && !CanAllBeKept<Vector3&> && !CanAllBeKept<Ref<View>&> &&
              !CanAllBeKept<const Record&>);

TEST_F(TaskTest, AServiceStaysInMemoryWhileItsTaskRuns) {
    {
        Container container;
        container.Bind<std::vector<std::string>>().FromInstance(trace);
        container.Bind<Service>();
        // The container goes at the end of this block, before the 0.2 seconds are over; from then
        // on the running task alone keeps the service.
        container.Resolve<Service>().Work().Forget();
    }
    EXPECT_TRUE(trace.empty());
    Run(0.3f);
    EXPECT_THAT(trace, testing::ElementsAre("worked", "freed"));
}

TEST_F(TaskTest, WaitsLeftWhenTheWorldEndsAreCancelled) {
    auto task = After(100, 1);
    EndWorld();
    EXPECT_EQ(task.Status(), TaskStatus::Cancelled);
}

} // namespace
