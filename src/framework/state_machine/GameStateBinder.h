/*
 * Declares the container bindings for a state machine in a chain of calls. BindStateMachine binds
 * the machine and a list of all bound states, then returns a binder whose methods add states or
 * give this machine a list of its own.
 */
#pragma once
#include "corvane/core/Container.h"
#include "framework/state_machine/BaseStateMachine.h"

namespace Orvel::Template::Vizu {

/// Binds a machine and its states:
///
///     BindStateMachine<ApplicationStateMachine>(container).BindState<LoadingState>().BindState<GameplayState>();
template<class TMachine> class GameStateBinder {
public:
    explicit GameStateBinder(Corvane::Container& container) : container(container) {}

    template<class TState> GameStateBinder& BindState() {
        // The binding to IRunnableState is what puts the state into the machine's list; the one to
        // itself lets it be resolved by its class.
        container.Bind<TState>().template To<IRunnableState>().ToSelf();
        return *this;
    }
    /// This machine gets what the factory's `RunnableStates Create()` gives, not all states that are bound.
    template<class TFactory> GameStateBinder& BindInjectFactory() {
        container.Bind<TFactory>();
        // The lambda captures the container and not the binder, which is usually a temporary and
        // gone when the factory runs.
        container.Bind<RunnableStates>().template OnlyFor<TMachine>().FromFactory(
            [&c = container](auto&) { return c.Resolve<TFactory>().Create(); });
        return *this;
    }

private:
    Corvane::Container& container;
};

template<class TMachine> GameStateBinder<TMachine> BindStateMachine(Corvane::Container& container) {
    container.Bind<TMachine>().template To<IGameStateMachine>().ToSelf();
    // The states are collected when the list is resolved, so those bound later in the chain are
    // included.
    container.Bind<RunnableStates>().FromFactory(
        [&container](auto&) { return container.ResolveAll<IRunnableState>(); });
    return GameStateBinder<TMachine>(container);
}

} // namespace Orvel::Template::Vizu
