#pragma once
#include "framework/state_machine/IGameStateMachine.h"

#include <map>
#include <typeindex>

namespace Orvel::Template::Vizu {

/// The states of a machine, which have to live as long as it does.
using RunnableStates = std::vector<IRunnableState*>;

class BaseStateMachine : public IGameStateMachine {
public:
    /// Throws for two states of the same class.
    explicit BaseStateMachine(const RunnableStates& all);

    bool IsInitialized() const override { return isInitialized; }
    IRunnableState* ActiveState() const override { return activeState; }
    void StartStateMachine(TransitionPayload payload) override;
    Corvane::Task<> Ended() override;

private:
    Corvane::Task<> RunToTheEnd(TransitionPayload first);
    Corvane::Task<> RunFrom(TransitionPayload transition);
    IRunnableState& GetState(const std::type_info* type) const;

    std::map<std::type_index, IRunnableState*> states;
    IRunnableState* activeState = nullptr;
    bool isInitialized = false;
    Corvane::TaskSource<std::exception_ptr> stopped; // by what; null after an exit
};

class ApplicationStateMachine final : public BaseStateMachine {
public:
    using BaseStateMachine::BaseStateMachine;
};

} // namespace Orvel::Template::Vizu
