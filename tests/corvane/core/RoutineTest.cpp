/*
 * Runs coroutines on a component and compares the words they leave in its trace with the order
 * expected. Run() takes a routine to its first wait at once; later frames resume it when that wait
 * is over, and Frame() hands out what was written meanwhile and empties the trace. The cases cover
 * nesting, waiting for another routine or a task, stopping from inside and outside, and errors.
 */
#include "corvane/core/Routine.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Register.h"

using namespace Corvane;
using testing::ElementsAre;

namespace {

using Trace = std::vector<std::string>;

// Lives in a routine's own frame, so its word shows that the coroutine's locals were destroyed,
// whether the routine ended or was stopped.
struct Cleanup {
    Trace& trace;
    ~Cleanup() { trace.push_back("cleaned up"); }
};

struct Countdown : IWaitInstruction {
    int left = 3;
    // Asked once a frame: left goes 3, 2, 1, 0, so the first two answers are true and the third
    // ends the wait.
    bool KeepWaiting() override { return --left > 0; }
};

struct Walker : Component {
    FIELDS(Walker)
    Trace trace;
    bool open = false;
    RoutineHandle handle;
    TaskSource<int> source;
    Task<int> job;

    Routine Inner() {
        trace.push_back("inner");
        co_yield OneFrame();
        trace.push_back("inner ends");
    }
    Routine Outer() {
        co_yield Inner();
        trace.push_back("outer");
        co_yield Until([this] { return open; });
        trace.push_back("open");
        co_yield Seconds(0);
        trace.push_back("zero seconds");
    }
    Routine WaitForAll() {
        co_yield std::make_shared<Countdown>();
        trace.push_back("counted");
        co_yield source.Get();
        trace.push_back("task");
        co_yield EndOfFrame();
        trace.push_back("frame end");
    }
    Routine Quits() {
        Cleanup cleanup{trace};
        co_yield OneFrame();
        handle.Stop();
        trace.push_back("still here");
        co_yield OneFrame();
        trace.push_back("never");
    }
    Routine StopsInItsCondition(bool holds) {
        Cleanup cleanup{trace};
        // At 40 characters the text usually lies on the heap. The condition must survive
        // StopRoutines() until it has returned, or back() would read freed memory.
        co_yield Until([this, holds, text = std::string(40, 'x')] {
            StopRoutines();
            return holds && text.back() == 'x'; // what it has captured is still there
        });
        trace.push_back("never");
    }
    template<class Other> Routine WaitsFor(Other other) {
        co_yield other;
        trace.push_back("after it");
    }
    Routine Naps() {
        co_yield Seconds(0.25f);
        trace.push_back("awake");
    }
    Routine WaitsForItself() {
        co_yield OneFrame();
        co_yield handle;
    }
    Routine Sleeps() {
        Cleanup cleanup{trace};
        co_yield Seconds(100);
    }
    Routine Fails() {
        co_yield OneFrame();
        throw Error("a bad step");
    }
    Routine FailsInside() {
        co_yield Fails();
        trace.push_back("never");
    }
    Routine WaitsForAFailure() {
        try {
            co_yield Until([]() -> bool { throw Error("a bad test"); });
        } catch (const Error& error) {
            trace.push_back(error.what());
        }
        co_yield Until([]() -> bool { throw Error("another"); });
        trace.push_back("never");
    }
    Routine StopsAll() {
        StopRoutines();
        Run(Inner());
        co_yield OneFrame();
        trace.push_back("never");
    }
    Routine WaitsForMember() {
        try {
            co_yield job;
        } catch (const Cancelled&) {
            trace.push_back("cancelled");
        }
    }
    Routine SwitchesOff() {
        Owner().SetActive(false);
        co_yield OneFrame();
        trace.push_back("never");
    }
    void LateUpdate() override { trace.push_back("late"); }
};

class RoutineTest : public EngineTest {
protected:
    Trace Frame() {
        world.Frame(0.1f);
        // LateUpdate() adds a word in each frame, which would blur the lists; a test that cares
        // about its place calls world.Frame() directly.
        std::erase(walker.trace, "late");
        return std::exchange(walker.trace, {});
    }
    // The comma puts the registration before the making of the component.
    Walker& walker = (Register<Walker>(), Make<Walker>());
};

TEST_F(RoutineTest, StepsAndNesting) {
    walker.Run(walker.Outer());
    EXPECT_THAT(std::exchange(walker.trace, {}), ElementsAre("inner"));
    // The end of the inner routine resumes the outer one within the same frame.
    EXPECT_THAT(Frame(), ElementsAre("inner ends", "outer"));
    walker.open = true;
    EXPECT_THAT(Frame(), ElementsAre("open"));
    // Even a wait of zero seconds costs a frame, so this word doesn't come together with "open".
    EXPECT_THAT(Frame(), ElementsAre("zero seconds"));
}

TEST_F(RoutineTest, PolledObjectsTasksAndTheFramesEnd) {
    walker.Run(walker.WaitForAll());
    EXPECT_TRUE(Frame().empty());
    EXPECT_TRUE(Frame().empty());
    EXPECT_THAT(Frame(), ElementsAre("counted"));
    walker.source.TrySet(1);
    world.Frame(0.1f, [this] { walker.trace.push_back("picture"); });
    // The end of the task is noticed before LateUpdate(), while EndOfFrame() resumes after the
    // picture callback, still inside the same call.
    EXPECT_THAT(walker.trace, ElementsAre("task", "late", "picture", "frame end"));
}

TEST_F(RoutineTest, StoppingFromInsideEndsAtTheNextWait) {
    walker.handle = walker.Run(walker.Quits());
    // The step that called Stop() runs on to its next co_yield; there the coroutine is destroyed
    // and its locals with it.
    EXPECT_THAT(Frame(), ElementsAre("still here", "cleaned up"));
    EXPECT_FALSE(walker.handle.IsRunning());
}

TEST_F(RoutineTest, AConditionMayStopItsOwnRoutine) {
    for (bool holds : {false, true}) {
        walker.Run(walker.StopsInItsCondition(holds));
        EXPECT_THAT(Frame(), ElementsAre("cleaned up"));
        // Here the condition stops both the inner routine and the one waiting for it, so "after
        // it" stays unwritten.
        walker.Run(walker.WaitsFor(walker.StopsInItsCondition(holds)));
        EXPECT_THAT(Frame(), ElementsAre("cleaned up"));
    }
}

TEST_F(RoutineTest, WaitsForTheEndOfOneThatRunsAlready) {
    Routine run = walker.Naps(), inner = walker.Naps();
    RoutineHandle handle = walker.Run(run);
    walker.Run(walker.WaitsFor(run));
    walker.Run(walker.WaitsFor(handle));
    walker.Run(walker.WaitsFor(inner)); // begins it
    walker.Run(walker.WaitsFor(inner));
    EXPECT_THROW(walker.Run(run), InvalidOperation);
    EXPECT_THAT(Frame(), ElementsAre());
    EXPECT_THAT(Frame(), ElementsAre());
    // Naps of 0.25 seconds end in the third frame of 0.1. The two waiters of a nap follow directly
    // upon it, before the next nap's word.
    EXPECT_THAT(Frame(), ElementsAre("awake", "after it", "after it", "awake", "after it", "after it"));

    walker.Run(walker.WaitsFor(handle));
    walker.Run(walker.WaitsFor(RoutineHandle()));
    EXPECT_THAT(walker.trace, ElementsAre("after it", "after it")) << "nothing to wait for";
}

TEST_F(RoutineTest, WhoWaitsForAnotherDoesNotShareItsFate) {
    auto& other = Make<Walker>();
    RoutineHandle sleeps = other.Run(other.Sleeps());
    walker.Run(walker.WaitsFor(sleeps)).Stop();
    EXPECT_TRUE(sleeps.IsRunning());
    walker.Run(walker.WaitsFor(sleeps));
    world.Destroy(&other.Owner());
    Frame();
    // The sleeper's Cleanup writes to the trace of the other walker, so its word is missing here.
    EXPECT_THAT(Frame(), ElementsAre("after it"));
}

TEST_F(RoutineTest, WaitingForItselfIsRefused) {
    walker.handle = walker.Run(walker.WaitsForItself());
    Frame();
    EXPECT_THAT(TakeErrors(), ElementsAre("Walker on object: routine: a routine can't wait for its own end"));
}

TEST_F(RoutineTest, StoppingAllInAFirstStepSparesWhatBeginsLater) {
    Routine sleeps = walker.Sleeps();
    walker.Run(sleeps);
    // StopRoutines() ends the sleeper at once and the calling routine at its next co_yield.
    // Inner() begins after that call and therefore survives.
    EXPECT_FALSE(walker.Run(walker.StopsAll()).IsRunning());
    EXPECT_THAT(std::exchange(walker.trace, {}), ElementsAre("cleaned up", "inner"));
    EXPECT_THAT(Frame(), ElementsAre("inner ends"));

    Routine again = walker.Sleeps();
    walker.Run(again);
    // The variable still refers to the coroutine, yet its locals go at once: stopping doesn't wait
    // for the last copy.
    RoutineList::Stop(again);
    EXPECT_THAT(walker.trace, ElementsAre("cleaned up"));
}

TEST_F(RoutineTest, TheTaskItWaitsForMayBeReplaced) {
    walker.job = walker.source.Get();
    walker.Run(walker.WaitsForMember());
    walker.source.Reset();
    // With the member emptied, the wait can learn of the cancellation only through a hold of its
    // own on the task.
    walker.job = {};
    EXPECT_THAT(Frame(), ElementsAre("cancelled"));
}

TEST_F(RoutineTest, EndsWithItsObject) {
    walker.Run(walker.Sleeps());
    walker.Owner().SetActive(false);
    EXPECT_THAT(std::exchange(walker.trace, {}), ElementsAre("cleaned up"));
    // An inactive object takes no routine. The body doesn't even begin, or its Cleanup would show
    // up in the trace below.
    EXPECT_FALSE(walker.Run(walker.Sleeps()).IsRunning());
    walker.Owner().SetActive(true);
    walker.Run(walker.SwitchesOff());
    // Switching the object on again doesn't bring back the routine that ended when it was switched
    // off.
    walker.Owner().SetActive(true);
    EXPECT_TRUE(Frame().empty());

    auto& other = Make<Walker>("other");
    other.Run(walker.Sleeps()); // on another's component: it keeps this one's memory, not the object
    world.Destroy(&walker.Owner());
    Run(0.1f);
    EXPECT_EQ(Object::Count().held, 1u);
    // The routine had the last hold on the walker's memory, so walker must not be used after this.
    other.StopRoutines();
    EXPECT_EQ(Object::Count().held, 0u);
}

TEST_F(RoutineTest, AFailurePassesThroughTheOuterRoutine) {
    walker.Run(walker.FailsInside());
    EXPECT_TRUE(Frame().empty());
    EXPECT_THAT(TakeErrors(), ElementsAre("Walker on object: routine: a bad step"));
}

TEST_F(RoutineTest, AFailingConditionComesOutWhereTheRoutineWaits) {
    walker.Run(walker.WaitsForAFailure());
    EXPECT_THAT(Frame(), ElementsAre("a bad test"));
    EXPECT_TRUE(Frame().empty());
    EXPECT_THAT(TakeErrors(), ElementsAre("Walker on object: routine: another"));
}

TEST_F(RoutineTest, DrivenByHandItWaitsForNothing) {
    Routine sleeps = walker.Sleeps();
    // Advance() returns true when the coroutine has stopped at a wait and false once it has ended;
    // the 100 seconds are skipped.
    EXPECT_TRUE(sleeps.Advance());
    EXPECT_FALSE(sleeps.Advance());
    EXPECT_THAT(walker.trace, ElementsAre("cleaned up"));
    Routine outer = walker.Outer();
    EXPECT_TRUE(outer.Advance()); // the inner one doesn't even begin
    EXPECT_TRUE(outer.Advance());
    EXPECT_THAT(walker.trace, ElementsAre("cleaned up", "outer"));
}

} // namespace
