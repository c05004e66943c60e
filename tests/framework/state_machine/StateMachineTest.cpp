/*
 * Checks the run of a state machine from its first transition to the exit or the first failure.
 * The Run of a state returns the transition to the next one, and listeners on the machine turn the
 * events into words in story. Listeners must be added before StartStateMachine, since a start can
 * fail before any frame has passed.
 */
#include "corvane/EngineFixture.h"
#include "corvane/core/Waits.h"
#include "framework/state_machine/GameStateBinder.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using namespace testing;

namespace {

struct Count : IPayload {
    int left = 0;
};

/// Enters itself until nothing is left; without a payload twice more.
struct Countdown final : BaseState<Count> {
    Task<TransitionPayload> Run(std::shared_ptr<Count> count) override {
        co_await NextFrame();
        auto next = std::make_shared<Count>();
        // left counts the runs still to come: no payload gives 2, then follow 1 and 0, and 0
        // exits, so a start without a payload makes three runs in all. A missing payload arrives
        // as an object with IsNull set, not as a null pointer.
        next->left = count->IsNull ? 2 : count->left - 1;
        co_return next->left ? TransitionPayload::Create<Countdown>(next)
                             : TransitionPayload::CreateExitPayload<Count>();
    }
};

struct Broken final : BaseState<EmptyPayload> {
    Task<TransitionPayload> Run(std::shared_ptr<EmptyPayload>) override { throw Error("broken"); }
};

struct Unbound {};

class StateMachineTest : public EngineTest {
protected:
    GameStateBinder<ApplicationStateMachine> Bind(Container& container) {
        return BindStateMachine<ApplicationStateMachine>(container).BindState<Countdown>().BindState<Broken>();
    }
    // A question mark is written for a state other than Countdown or for an exit with a payload,
    // so a wrong event spoils the expected text.
    IGameStateMachine& Watch(Container& container) {
        auto& machine = container.Resolve<IGameStateMachine>();
        machine.OnTransitionStarted.Add(this, std::function([this](const TransitionPayload&) { story += "enter "; }));
        machine.OnStateExited.Add(this, std::function([this](const std::type_info& state) {
                                      story += state == typeid(Countdown) ? "leave " : "? ";
                                  }));
        machine.OnStateMachineExited.Add(
            this, std::function([this](const ExitPayload& exit) { story += exit.IsNull ? "exit" : "?"; }));
        return machine;
    }
    std::string story;
};

TEST_F(StateMachineTest, RunsOnceFromStateToStateUntilTheExit) {
    Bind(*world.container);
    IGameStateMachine& machine = Watch(*world.container);
    EXPECT_FALSE(machine.IsInitialized());
    // The second start changes nothing: the text stays that of the first three runs.
    for (int start = 0; start < 2; ++start) {
        machine.StartStateMachine(TransitionPayload::Create<Countdown, Count>());
        Run(0.2f);
        EXPECT_EQ(story, "enter leave enter leave enter leave exit");
    }
    EXPECT_EQ(machine.Ended().Status(), TaskStatus::Done);
    // The exit does not clear the active state.
    EXPECT_EQ(machine.ActiveState(), &world.container->Resolve<Countdown>());
}

TEST_F(StateMachineTest, AFailureIsLoggedOnceAndStopsIt) {
    // The expected story tells how far a start gets: an unbound state fails before anything is
    // entered, while a throwing state or a payload of the wrong class fails after the transition
    // was announced, and no exit follows.
    const struct {
        TransitionPayload first;
        std::string error, story;
    } cases[] = {
        {TransitionPayload::Create<Unbound, Count>(), "Couldn't find state Unbound!", ""},
        {TransitionPayload::Create<Broken, EmptyPayload>(), "broken", "enter "},
        {TransitionPayload::Create<Countdown>(std::make_shared<EmptyPayload>()),
         R"(Received payload "EmptyPayload" instead of "Count")", "enter "},
    };
    for (const auto& each : cases) {
        Container container;
        Bind(container);
        IGameStateMachine& machine = Watch(container);
        machine.StartStateMachine(each.first);
        // This start has to be ignored, or the events of Countdown would turn up in story.
        machine.StartStateMachine(TransitionPayload::Create<Countdown, Count>());
        Run(0.1f);
        EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith(each.error)));
        // Takes the text and empties it for the next case.
        EXPECT_EQ(std::exchange(story, {}), each.story);
        EXPECT_THROW(machine.Ended().State()->ThrowUnlessDone(), Error);
    }
}

TEST_F(StateMachineTest, AListenerThatFailsStopsItToo) {
    Bind(*world.container);
    IGameStateMachine& machine = Watch(*world.container);
    // Added after the listeners of Watch, so "leave" is written before this one throws; no second
    // "enter" follows.
    machine.OnStateExited.Add(this, std::function([](const std::type_info&) { throw Error("deaf"); }));
    machine.StartStateMachine(TransitionPayload::Create<Countdown, Count>());
    Run(0.2f);
    EXPECT_EQ(story, "enter leave ");
    EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith("deaf")));
}

TEST_F(StateMachineTest, AFactoryDecidesOnItsStates) {
    // The container fills in broken. As Create returns only that state, Countdown is unknown to
    // the machine although it is bound.
    struct Factory {
        Broken& broken;
        RunnableStates Create() { return {&broken}; }
    };
    Bind(*world.container).BindInjectFactory<Factory>();
    Watch(*world.container).StartStateMachine(TransitionPayload::Create<Countdown, Count>());
    // No Run comes before this, so the error must be logged within the start itself.
    EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith("Couldn't find state Countdown!")));
}

TEST_F(StateMachineTest, RefusesTwoStatesOfOneClass) {
    Bind(*world.container).BindState<Broken>();
    // Bind has bound Broken once already; the repetition is refused when the machine is resolved,
    // not when the state is bound.
    EXPECT_THROW(world.container->Resolve<IGameStateMachine>(), StateMachineException);
}

} // namespace
