/*
 * Lets other threads complete sources, create and destroy them, drop results and subscribe to
 * events while the main thread runs frames. Coroutines that wait for such work go on in a frame of
 * the main thread, which comparing thread ids proves; a test must therefore keep running frames
 * until its tasks have ended.
 */
#include "corvane/core/Event.h"
#include "corvane/core/Task.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Container.h"
#include "corvane/core/Waits.h"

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
    // Settled() keeps the worker's error from ending the coroutine, so a thread id comes back in
    // both cases.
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
    // Four threads race for one source, and TrySet() is true for the first alone.
    EXPECT_EQ(winners, 1);
    // The result is set by now, but the waiter hasn't run: it needs a frame of the main thread.
    EXPECT_TRUE(task.IsRunning());
    RunUntilEnded(task);
    EXPECT_EQ(*task.State()->value, std::this_thread::get_id());
}

Task<> KeepTheMainThreadBusy(Ref<SceneObject> owner) {
    // Begins and ends a source on the main thread for the same owner that the other thread is
    // using.
    TaskSource<> source(owner.Get());
    co_await NextFrame();
}

TEST_F(TaskThreadTest, SourcesBeginAndEndOnOtherThreads) {
    SceneObject& owner = world.Create("owner");
    std::vector<std::unique_ptr<TaskSource<>>> sources;
    std::vector<Task<>> tasks;
    for (int i = 0; i < 500; ++i) {
        sources.push_back(i % 2 ? std::make_unique<TaskSource<>>(&owner) : std::make_unique<TaskSource<>>());
        tasks.push_back(sources.back()->Get());
    }
    std::atomic<bool> isDone = false;
    std::thread other([&] {
        // The assignment destroys the old source on this thread, which cancels the wait on it.
        for (auto& source : sources) source = std::make_unique<TaskSource<>>(&owner);
        isDone = true;
    });
    while (!isDone) RunUntilEnded(KeepTheMainThreadBusy(&owner));
    other.join();
    world.Destroy(&owner);
    world.Frame(0.01f);
    for (const auto& source : sources) tasks.push_back(source->Get());
    // These are 500 tasks of the replaced sources and 500 of the new ones, whose owner has gone.
    for (const Task<>& task : tasks) EXPECT_EQ(task.Status(), TaskStatus::Cancelled);
}

TEST_F(TaskThreadTest, AResultGoesOnTheMainThreadWhoeverDropsTheLastCopy) {
    std::thread::id droppedOn;
    Task<std::shared_ptr<void>> task;
    {
        TaskSource<std::shared_ptr<void>> source;
        // A shared_ptr calls its deleter even for a null pointer, so this tells which thread lets
        // go of the result.
        source.TrySet(nullptr, [&](void*) { droppedOn = std::this_thread::get_id(); });
        task = source.Get();
    }
    // The source has gone, so this drops the last copy; the result itself waits for a frame of the
    // main thread.
    std::thread([&] { task = {}; }).join();
    world.Frame(0.01f);
    EXPECT_EQ(droppedOn, std::this_thread::get_id());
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
    // The coming and going of the other listener must neither skip nor repeat a call to this one.
    EXPECT_EQ(steady.heard, 5000);
}

} // namespace
