/*
 * Lets a result from another thread meet a limit that has just run out, in 200 rounds, and expects
 * the result to win.
 */
#include "foundation/threading/YieldTask.h"

#include "corvane/EngineFixture.h"

#include <thread>

using namespace Corvane;
using namespace Orvel::ToolKit;

namespace {

class YieldTaskThreadTest : public EngineTest {};

TEST_F(YieldTaskThreadTest, AResultThatArrivesWithTheLimitIsKept) {
    for (int round = 0; round < 200; ++round) {
        LoadingTask task;
        task.CancelAfter(0.01f);
        // The first poll starts the limit of 0.01 s, which the frame of 0.02 s then exceeds.
        EXPECT_TRUE(task.KeepWaiting());
        world.Frame(0.02f);
        std::thread other([&task] { task.status = InstructionStatus::Completed; });
        EXPECT_FALSE(task.KeepWaiting());
        other.join();
        EXPECT_EQ(task.status, InstructionStatus::Completed);
    }
}

} // namespace
