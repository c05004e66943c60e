#pragma once
#include "corvane/core/Event.h"
#include "framework/state_machine/BaseState.h"

namespace Orvel::Template::Vizu {

/// Leads from state to state until one of them exits. Any failure, also that of a listener, is logged once and stops
/// it for good.
class IGameStateMachine {
public:
    virtual ~IGameStateMachine() = default;

    /// Whether it has ever been started.
    virtual bool IsInitialized() const = 0;
    /// The one that was entered last, or null.
    virtual IRunnableState* ActiveState() const = 0;
    /// The first state begins inside this call. Calling it again does nothing.
    virtual void StartStateMachine(TransitionPayload payload) = 0;
    /// Ends when it has exited, or fails with what has stopped it. It may be asked at any time.
    virtual Corvane::Task<> Ended() = 0;

    Corvane::Event<const TransitionPayload&> OnTransitionStarted;
    Corvane::Event<const std::type_info&> OnStateExited;
    Corvane::Event<const ExitPayload&> OnStateMachineExited;
};

} // namespace Orvel::Template::Vizu
