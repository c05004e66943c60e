/*
 * Four threads dispatch 2000 numbered actions each while the main thread runs frames. The actions
 * run on the main thread, so the counters they share need no lock.
 */
#include "foundation/threading/CorvaneDispatcher.h"

#include "corvane/EngineFixture.h"
#include "foundation/FoundationTypes.h"

#include <thread>

using namespace Corvane;
using namespace Orvel::ToolKit;

namespace {

class CorvaneDispatcherThreadTest : public EngineTest {};

TEST_F(CorvaneDispatcherThreadTest, KeepsTheOrderOfEachThreadAndLosesNothing) {
    RegisterFoundationTypes();
    Make<CorvaneDispatcher>();
    constexpr int threadCount = 4, actionCount = 2000;
    std::vector<int> seen(threadCount);
    int total = 0;
    std::vector<std::thread> threads;
    // Each thread has a counter of its own. Its action i must raise that counter to exactly i, so
    // a swapped or repeated action shows at once, however the threads interleave.
    for (int& last : seen)
        threads.emplace_back([&] {
            for (int i = 1; i <= actionCount; ++i)
                CorvaneDispatcher::Dispatch([&last, &total, i] {
                    EXPECT_TRUE(MainThread::IsCurrent());
                    EXPECT_EQ(++last, i);
                    ++total;
                });
        });
    while (total < threadCount * actionCount) world.Frame(0.01f);
    for (std::thread& thread : threads) thread.join();
}

} // namespace
