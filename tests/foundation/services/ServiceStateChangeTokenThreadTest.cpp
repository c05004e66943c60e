/*
 * Tests that a token may be used from several threads at once without losing a subscriber or
 * calling one twice. Four threads subscribe 500 times each, and halfway through the first of them
 * sets the state that counts as initialized. So some subscribers come before that moment and are
 * called by the change, while those after it are called as they subscribe.
 */
#include "foundation/services/ServiceStateChangeToken.h"

#include "corvane/EngineFixture.h"
#include "foundation/services/InjectExtensions.h"

#include <thread>

using namespace Corvane;
using namespace Orvel::ToolKit;

namespace {

class TextToken final : public ServiceStateChangeToken<std::string> {
public:
    void Set(std::string text) { SetServiceState(std::move(text)); }

protected:
    bool IsInitialized(const std::string& state) const override { return state.starts_with("ready"); }
};

class ServiceStateChangeTokenThreadTest : public EngineTest {};

TEST_F(ServiceStateChangeTokenThreadTest, EachSubscriberHearsOfInitializationOnce) {
    auto& token = BindServiceStateChangeToken<TextToken>(*world.container, "text");
    constexpr int threadCount = 4, subscriberCount = 500;
    std::atomic<int> calls = 0;
    std::vector<std::thread> threads;
    for (int t = 0; t < threadCount; ++t)
        threads.emplace_back([&, t] {
            for (int i = 0; i < subscriberCount; ++i) {
                token.Subscribe(this, [&](const std::string&, const std::string& state) {
                    // Calls with a state that isn't ready are left out of the count.
                    if (state.starts_with("ready")) ++calls;
                });
                // A text on the heap makes it likelier that reading the state while it is being
                // written shows up.
                if (t == 0 && i == subscriberCount / 2) token.Set("ready, and long enough to need the heap");
            }
            token.InitializationTask().Forget();
        });
    for (std::thread& thread : threads) thread.join();
    // 4 * 500 = 2000. Fewer would mean a lost subscriber, more one that was called twice. The
    // threads are joined before, so no call can still be under way.
    EXPECT_EQ(calls, threadCount * subscriberCount);

    Task<> task = token.InitializationTask();
    for (int frame = 0; frame < 2; ++frame) world.Frame(0.1f);
    EXPECT_EQ(task.Status(), TaskStatus::Done);
}

} // namespace
