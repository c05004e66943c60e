/*
 * Polls tasks from a routine to see when they end, with which status and with which errors.
 * FramesUntilDone starts WaitFor on a task and runs frames of 0.5 s until the routine is over. The
 * first poll falls in frame 1, so a task that is already done gives 1, not 0.
 */
#include "foundation/threading/YieldTask.h"

#include "corvane/EngineFixture.h"
#include "foundation/FoundationTypes.h"
#include "foundation/threading/CoroutineHelper.h"

using namespace Corvane;
using namespace Orvel::ToolKit;

namespace {

Routine WaitFor(std::shared_ptr<IWaitInstruction> task) { co_yield task; }

class YieldTaskTest : public EngineTest {
protected:
    YieldTaskTest() { RegisterFoundationTypes(); }

    /// How many frames of 0.5 s a routine waits for a task; -1 for more than twenty.
    int FramesUntilDone(std::shared_ptr<IWaitInstruction> task) {
        RoutineHandle handle = CoroutineHelper::StartCoroutine(WaitFor(task));
        for (int frame = 0; frame < 20; ++frame, world.Frame(0.5f))
            if (!handle.IsRunning()) return frame;
        return -1;
    }
};

TEST_F(YieldTaskTest, ALimitCountsRealTimeFromTheFirstPoll) {
    world.clock.scale = 0;
    auto slow = std::make_shared<LoadingTask>();
    slow->CancelAfter(2);
    // Time that passes before the task is waited for doesn't use up its limit. With the game's
    // time at a standstill, the end can come from real time alone.
    Run(3, 0.5f);
    EXPECT_EQ(FramesUntilDone(slow), 6); // polled in frame 1, and over 2 s later in frame 6
    EXPECT_EQ(slow->status, InstructionStatus::Canceled);

    auto done = std::make_shared<LoadingTask>();
    done->CancelAfter(2);
    // A task that has ended by itself keeps its status; the limit doesn't turn Faulted into
    // Canceled.
    done->status = InstructionStatus::Faulted;
    EXPECT_EQ(FramesUntilDone(done), 1);
    EXPECT_EQ(done->status, InstructionStatus::Faulted);

    auto limitedLate = std::make_shared<LoadingTask>();
    // Twenty frames of 0.5 s are 10 s since the first poll, so the limit of 5 s set afterwards is
    // over already.
    EXPECT_EQ(FramesUntilDone(limitedLate), -1);
    limitedLate->CancelAfter(5); // a limit set later doesn't move the end
    EXPECT_FALSE(limitedLate->KeepWaiting());
}

TEST_F(YieldTaskTest, CollectsErrors) {
    YieldTask task;
    EXPECT_TRUE(task.Exception().errors.empty());
    auto error = [](const char* text) { return std::make_exception_ptr(Error(text)); };
    task.AddException({error("a"), error("b")});
    EXPECT_EQ(task.Exception().errors.size(), 2u);
    // An empty list adds nothing, so "c" is the last error after it.
    task.AddException({});
    task.AddException({error("c")});
    EXPECT_EQ(Describe(task.Exception().errors.back()), "c");
}

// Each poll takes the routine one step on: to Seconds, to OneFrame, past SetResult to the last
// OneFrame, and to its end. That makes four frames. With fails set, the second SetResult throws in
// the third.
Routine Compute(YieldTaskResult<int>& result, bool fails) {
    co_yield Seconds(100); // one step is one frame, whatever it waits for
    co_yield OneFrame();
    result.SetResult(42);
    if (fails) result.SetResult(43);
    co_yield OneFrame();
}

TEST_F(YieldTaskTest, GivesTheResultOfARoutine) {
    auto task = std::make_shared<ValueYieldTask<int>>([](auto& result) { return Compute(result, false); });
    EXPECT_EQ(FramesUntilDone(task), 4);
    EXPECT_EQ(task->result, 42);
    EXPECT_EQ(task->status, InstructionStatus::Completed);

    auto twice = std::make_shared<ValueYieldTask<int>>([](auto& result) { return Compute(result, true); });
    EXPECT_EQ(FramesUntilDone(twice), 3);
    // A further poll throws too, and the status doesn't become Completed although a first result
    // was set.
    EXPECT_THROW(twice->KeepWaiting(), InvalidOperation);
    EXPECT_EQ(twice->status, InstructionStatus::Undefine);
    EXPECT_THAT(TakeErrors(),
                testing::ElementsAre(testing::EndsWith(": routine: The result of the operation is already set")));

    // Without a routine to run, the task waits until someone else sets its status.
    auto byHand = std::make_shared<ValueYieldTask<int>>();
    EXPECT_EQ(FramesUntilDone(byHand), -1);
    byHand->status = InstructionStatus::Completed;
    EXPECT_FALSE(byHand->KeepWaiting());
}

} // namespace
