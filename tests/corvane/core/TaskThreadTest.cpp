#include "corvane/core/Event.h"
#include "corvane/core/Task.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Container.h"

#include <thread>

using namespace Corvane;

namespace {

class TaskThreadTest : public EngineTest {
protected:
    void RunUntilEnded(const auto&... tasks) {
        while ((tasks.IsRunning() || ...)) world.Frame(0.01f);
    }
};

Task<std::thread::id> WhereItGoesOn(bool fails) {
    co_await OnWorkerThread([fails] {
        if (fails) throw Error("no file");
    }).Settled();
    co_return std::this_thread::get_id();
}

TEST_F(TaskThreadTest, WorkComesBackToTheMainThread) {
    auto good = WhereItGoesOn(false), bad = WhereItGoesOn(true);
    auto text = OnWorkerThread([] { return std::string(100, 'x'); });
    RunUntilEnded(good, bad, text);
    EXPECT_EQ(*good.State()->value, std::this_thread::get_id());
    EXPECT_EQ(*bad.State()->value, std::this_thread::get_id());
    EXPECT_EQ(text.State()->value->size(), 100u);
    for (int i = 0; i < 20; ++i) OnWorkerThread([i] { return i; }).Forget(); // still running when the world ends
}

Task<std::thread::id> WhereASourceGoesOn(Task<int> number) {
    co_await number;
    co_return std::this_thread::get_id();
}

TEST_F(TaskThreadTest, ASourceCompletedByAnotherThreadResumesOnTheMainOne) {
    TaskSource<int> source;
    auto task = WhereASourceGoesOn(source.Get());
    std::vector<std::thread> racers;
    std::atomic<int> winners = 0;
    for (int i = 0; i < 4; ++i) racers.emplace_back([&, i] { winners += source.TrySet(i); });
    for (auto& racer : racers) racer.join();
    EXPECT_EQ(winners, 1);
    EXPECT_TRUE(task.IsRunning());
    RunUntilEnded(task);
    EXPECT_EQ(*task.State()->value, std::this_thread::get_id());
}

TEST_F(TaskThreadTest, EventsTakeSubscribersFromOtherThreads) {
    struct Listener {
        std::atomic<int> heard = 0;
        void Hear(int) { ++heard; }
    };
    for (const char* id : {"", "passing"}) world.container->Bind<Listener>().WithId(id);
    Listener &steady = world.container->Resolve<Listener>(), &passing = world.container->Resolve<Listener>("passing");
    Event<int> event;
    event.Add(&steady, &Listener::Hear);
    std::atomic<bool> stop = false;
    std::thread other([&] {
        while (!stop) {
            event.Add(&passing, &Listener::Hear);
            event.Remove(&passing, &Listener::Hear);
        }
    });
    for (int i = 0; i < 5000; ++i) event(0);
    stop = true;
    other.join();
    EXPECT_EQ(steady.heard, 5000);
}

} // namespace
