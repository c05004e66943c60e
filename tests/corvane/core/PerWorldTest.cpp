/*
 * Checks state that PerWorld builds on first request and keeps for the current world: one object
 * per type, ended after the world's services and built anew for the next world. Session
 * subscribes, waits and uses Store, and Store writes its count of saves to trace when destroyed,
 * which shows who still reached it before the end.
 */
#include "corvane/core/PerWorld.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Container.h"
#include "corvane/core/Event.h"
#include "corvane/core/Waits.h"

using namespace Corvane;
using testing::Each;
using testing::ElementsAre;
using testing::Property;
using testing::SizeIs;

namespace {

std::vector<std::string> trace;
Event<> paused; // outlives all worlds

struct Store {
    ~Store() { trace.push_back("store gone with " + std::to_string(saves)); }
    int saves = 0;
};
struct Session {
    Session() {
        // Requests Store before this constructor is done, so that Store is the older one and still
        // there for the destructor's last save.
        PerWorld<Store>();
        paused.Add(this, &Session::Pause);
    }
    ~Session() { ++PerWorld<Store>().saves; }
    void Pause() { ++pauses; }
    Task<> WaitUntilReady() { co_await ready.Get(); }
    Task<> PauseAfter(Task<> other) {
        co_await other;
        Pause();
    }
    std::mutex lock;
    TaskSource<> ready;
    int pauses = 0;
};

class PerWorldTest : public EngineTest {
protected:
    PerWorldTest() { trace.clear(); }
};

TEST_F(PerWorldTest, SubscribesWaitsAndEndsWithItsWorld) {
    Task<> wait = PerWorld<Session>().WaitUntilReady();
    paused();
    EXPECT_EQ(PerWorld<Session>().pauses, 1);
    EndWorld();
    EXPECT_EQ(wait.Status(), TaskStatus::Cancelled);
    EXPECT_FALSE(paused.HasSubscribers());
    EXPECT_THAT(trace, ElementsAre("store gone with 1"));

    World next;
    EXPECT_EQ(PerWorld<Session>().pauses, 0);
}

TEST_F(PerWorldTest, OutlivesTheServices) {
    struct Saver : IDisposable {
        ~Saver() override { ++PerWorld<Store>().saves; }
        void Dispose() override { ++PerWorld<Store>().saves; }
    };
    world.container->Bind<Saver>().To<IDisposable>().NonLazy();
    world.container->BuildEagerServices();
    // Dispose and the destructor each add one save, hence 2: Store is still there for both.
    EndWorld();
    EXPECT_THAT(trace, ElementsAre("store gone with 2"));
}

TEST_F(PerWorldTest, ACoroutineThatOutlivesTheWorldKeepsItsOwnState) {
    TaskSource<> outside;
    PerWorld<Session>().PauseAfter(outside.Get()).Forget();
    EndWorld();
    World next;
    Session& fresh = PerWorld<Session>();
    // Resumes the Session of the ended world; its Pause must not count in fresh.
    outside.TrySet();
    EXPECT_EQ(&PerWorld<Session>(), &fresh);
    EXPECT_EQ(fresh.pauses, 0);
}

TEST_F(PerWorldTest, WithoutAWorldItOwnsNothingAndGoesWithTheNext) {
    EndWorld();
    PerWorld<Store>().saves = 5;
    // Store could be made without a world, but Session, which subscribes itself, is refused.
    EXPECT_THROW(PerWorld<Session>(), InvalidOperation);
    World next;
    EXPECT_EQ(PerWorld<Store>().saves, 0);
}

TEST_F(PerWorldTest, RefusesAStateThatAsksForItself) {
    struct Vain {
        Vain() { PerWorld<Vain>(); }
    };
    EXPECT_THROW(PerWorld<Vain>(), InvalidOperation);
}

TEST_F(PerWorldTest, AConstructorThatThrowsTakesItsSubscriptionsAlong) {
    struct Hasty {
        Hasty() {
            // The object dies when its constructor throws, so a subscription left behind would
            // call into a dead object at the raise below. Each of the three ways to build it must
            // clear both.
            paused.Add(this, &Hasty::Pause);
            paused.Add(this, [this] { Pause(); });
            throw Error("no disk");
        }
        void Pause() { ++pauses; }
        int pauses = 0;
    };
    world.container->Bind<Hasty>();
    EXPECT_THROW(world.container->Resolve<Hasty>(), Error);
    EXPECT_THROW(world.container->Make<Hasty>(), Error);
    EXPECT_THROW(PerWorld<Hasty>(), Error);
    EXPECT_FALSE(paused.HasSubscribers());
    paused();
}

TEST_F(PerWorldTest, WhatTheLastServicesAndStatesBeginEndsWithTheWorldToo) {
    static std::vector<Task<>> waits;
    struct Late : IDisposable {
        ~Late() override { Dispose(); }
        void Dispose() override { waits.push_back(Linger(Corvane::world->Create("made on demand"))); }
        static Task<> Linger(SceneObject&) { co_await Delay(1); }
    };
    // Gives three waits in all: one from the service's Dispose, one from its destructor and one
    // from the destructor of this state. Each creates an object and starts a Delay while the world
    // is ending, and still ends Cancelled.
    PerWorld<Late>();
    world.container->Bind<Late>().To<IDisposable>().NonLazy();
    world.container->BuildEagerServices();
    EndWorld();
    EXPECT_THAT(std::exchange(waits, {}), AllOf(SizeIs(3), Each(Property(&Task<>::Status, TaskStatus::Cancelled))));
}

} // namespace
