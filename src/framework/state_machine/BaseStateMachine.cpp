/*
 * Runs one state after another, each naming its successor by what it returns. StartStateMachine
 * launches RunToTheEnd, which wraps the loop in RunFrom and stores the outcome in stopped, where
 * Ended picks it up. A listener or state that throws ends the whole machine.
 */
#include "framework/state_machine/BaseStateMachine.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

BaseStateMachine::BaseStateMachine(const RunnableStates& all) {
    for (IRunnableState* state : all)
        if (!states.emplace(typeid(*state), state).second)
            throw StateMachineException("there are two states " + WhoIs(nullptr, &typeid(*state)));
}

void BaseStateMachine::StartStateMachine(TransitionPayload payload) {
    // The flag is never reset, so later calls do nothing, even after the machine has ended.
    if (!std::exchange(isInitialized, true)) RunToTheEnd(std::move(payload)).Forget();
}

Task<> BaseStateMachine::Ended() {
    if (const std::exception_ptr failure = co_await stopped.Get()) std::rethrow_exception(failure);
}

Task<> BaseStateMachine::RunToTheEnd(TransitionPayload first) {
    try {
        co_await RunFrom(std::move(first));
        stopped.TrySet(nullptr);
    } catch (...) {
        // Stored before it is thrown on, so that those who wait in Ended get the same failure.
        stopped.TrySet(std::current_exception());
        throw;
    }
}

Task<> BaseStateMachine::RunFrom(TransitionPayload transition) {
    // The payload alone decides on the exit, and the destination is then not looked at. If the
    // first transition carries an ExitPayload, no state runs at all.
    while (!dynamic_cast<ExitPayload*>(transition.statePayload.get())) {
        // An unknown destination throws here, before the transition is announced, and activeState
        // keeps the former state.
        activeState = &GetState(transition.destinationState);
        OnTransitionStarted.RaiseUnguarded(transition);
        transition = co_await activeState->RunState(transition.statePayload);
        OnStateExited.RaiseUnguarded(typeid(*activeState));
    }
    OnStateMachineExited.RaiseUnguarded(static_cast<ExitPayload&>(*transition.statePayload));
}

IRunnableState& BaseStateMachine::GetState(const std::type_info* type) const {
    if (type && states.contains(*type)) return *states.at(*type);
    throw StateMachineException(Format("Couldn't find state {0}!", WhoIs(nullptr, type)));
}

} // namespace Orvel::Template::Vizu
