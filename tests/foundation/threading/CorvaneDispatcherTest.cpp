/*
 * Checks when dispatched actions run, what a failing one does to the rest, and what becomes of
 * those still waiting when the world ends. Say makes an action that writes a word into said, and
 * Frame runs one frame and hands over the words it brought. The last test uses the same binding as
 * a service would, to run routines and hear of pauses.
 */
#include "foundation/threading/CorvaneDispatcher.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Container.h"
#include "foundation/FoundationTypes.h"

using namespace Corvane;
using namespace Orvel::ToolKit;
using testing::ElementsAre;

namespace {

class CorvaneDispatcherTest : public EngineTest {
protected:
    CorvaneDispatcherTest() {
        RegisterFoundationTypes();
        BindCorvaneDispatcher(*world.container);
    }
    CorvaneDispatcher::Action Say(std::string what) {
        return [this, what] { said.push_back(what); };
    }
    std::vector<std::string> Frame() {
        world.Frame(0.1f);
        // Emptying the list here means that a later call returns just the words of its own frame.
        return std::exchange(said, {});
    }
    std::vector<std::string> said;
};

TEST_F(CorvaneDispatcherTest, RunsOnceInOrderAndNewOnesInTheNextFrame) {
    // Dispatching needs no dispatcher yet: the action waits until BuildEagerServices has made one,
    // and then runs ahead of the later ones.
    CorvaneDispatcher::Dispatch(Say("before there is a dispatcher"));
    EXPECT_TRUE(Frame().empty());
    world.container->BuildEagerServices();
    CorvaneDispatcher::Dispatch([this] {
        Say("outer")();
        // This is dispatched while the queue is being run, so it waits for the next frame. An
        // action that dispatches itself again therefore can't hold up a frame.
        CorvaneDispatcher::Dispatch(Say("inner"));
    });
    std::vector<CorvaneDispatcher::Action> several{Say("a"), nullptr, Say("b")};
    CorvaneDispatcher::Dispatch(several);
    EXPECT_THAT(Frame(), ElementsAre("before there is a dispatcher", "outer", "a", "b"));
    EXPECT_THAT(Frame(), ElementsAre("inner"));
    EXPECT_TRUE(Frame().empty());
}

TEST_F(CorvaneDispatcherTest, AFailureEndsOnlyItsOwnAction) {
    world.container->BuildEagerServices();
    CorvaneDispatcher::Dispatch([] { throw Error("no"); });
    CorvaneDispatcher::Dispatch(Say("next"));
    EXPECT_THAT(Frame(), ElementsAre("next"));
    EXPECT_THAT(TakeErrors(), ElementsAre("dispatched: no"));
    EXPECT_TRUE(Frame().empty());
}

TEST_F(CorvaneDispatcherTest, WhatWaitsAtTheEndGoesUncalledThoughItDispatchesAsItGoes) {
    world.container->BuildEagerServices();
    auto dispatches = [this](void*) { CorvaneDispatcher::Dispatch(Say("last word")); };
    // A shared_ptr calls its deleter even for a null pointer. Dropping the uncalled action thus
    // destroys held, which dispatches "last word" in the middle of the clean-up. Neither text may
    // turn up in the next world's dispatcher.
    CorvaneDispatcher::Dispatch([this, held = std::shared_ptr<void>(nullptr, dispatches)] { Say("waiting")(); });
    EndWorld();
    ownWorld.emplace();
    Make<CorvaneDispatcher>();
    EXPECT_TRUE(Frame().empty());
}

/// A service without a component of its own.
struct Counter {
    Counter(Ref<ICoroutineRunner> runner, Ref<IApplicationLifetimeEvents> lifetime) : runner(runner) {
        lifetime->ApplicationPauseChanged.Add(this, &Counter::OnPause);
    }
    Routine Count() {
        // The count rises when the routine is resumed, not when it starts, so one frame adds one
        // for each running copy.
        for (;; ++frames) co_yield OneFrame();
    }
    void OnPause(bool paused) { pauses.push_back(paused); }
    Ref<ICoroutineRunner> runner;
    int frames = 0;
    std::vector<bool> pauses;
};

TEST_F(CorvaneDispatcherTest, ServesServicesAcrossScenes) {
    world.container->Bind<Counter>();
    auto& counter = world.container->Resolve<Counter>();
    RoutineHandle first = counter.runner->StartCoroutine(counter.Count());
    Routine second = counter.Count();
    // Started from a named Routine, it can later be stopped by that same object instead of by a
    // handle.
    counter.runner->StartCoroutine(second);
    world.CloseScenes();
    Frame();
    EXPECT_EQ(counter.frames, 2);
    counter.runner->StopCoroutine(first);
    Frame();
    EXPECT_EQ(counter.frames, 3);
    counter.runner->StopCoroutine(second);
    Frame();
    EXPECT_EQ(counter.frames, 3);

    world.SetPaused(true);
    world.SetPaused(false);
    EXPECT_THAT(counter.pauses, ElementsAre(true, false));
}

} // namespace
