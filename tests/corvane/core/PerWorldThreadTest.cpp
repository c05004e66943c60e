/*
 * Lets four threads ask for the state of two trackers, perhaps before the main thread does, while
 * that thread creates and destroys objects and runs frames.
 */
#include "corvane/core/PerWorld.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Event.h"
#include "corvane/core/Task.h"

#include <thread>

using namespace Corvane;

namespace {

Event<> flush;

/// A service for the whole program, which any thread may call.
template<int Kind> class Tracker {
public:
    static int Track() {
        std::lock_guard hold(lock);
        return ++PerWorld<State>().count;
    }

private:
    struct State {
        State() {
            flush.Add(this, [] { Track(); });
        }
        TaskSource<> ready;
        int count = 0;
    };
    // One mutex for each Kind, so trackers 0 and 1 can ask for their states at the same moment.
    static inline std::mutex lock;
};

class PerWorldThreadTest : public EngineTest {};

TEST_F(PerWorldThreadTest, OtherThreadsMayBeTheFirstToAsk) {
    std::vector<std::thread> threads;
    for (auto* track : {Tracker<0>::Track, Tracker<1>::Track, Tracker<0>::Track, Tracker<1>::Track})
        threads.emplace_back([track] {
            for (int i = 0; i < 100; ++i) track();
        });
    for (int frame = 0; frame < 20; ++frame) {
        world.Destroy(&world.Create("passing"));
        world.Frame(0.1f);
    }
    for (std::thread& thread : threads) thread.join();
    flush();
    // Two threads with 100 calls each give 200, flush() calls Track() once more for 201, and the
    // call in this line makes 202.
    EXPECT_EQ(Tracker<0>::Track(), 202);
    EXPECT_EQ(Tracker<1>::Track(), 202);
    EndWorld();
    EXPECT_FALSE(flush.HasSubscribers());
}

} // namespace
