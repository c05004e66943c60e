/*
 * Hands the state machine its first transition, to LoadingState with an empty payload, when the
 * container initializes it. It keeps only references, so the machine and the client must outlive
 * it.
 */
#pragma once
#include "framework/state_machine/IGameStateMachine.h"
#include "game/app_flow/LoadingState.h"

namespace Orvel::Yumbalo {

/// Sets the launch going when the first scene has woken.
class ApplicationStateMachineBootstrap final : public Corvane::IInitializable {
public:
    ApplicationStateMachineBootstrap(Template::Vizu::IGameStateMachine& machine,
                                     Template::Vizu::PerformanceMonitorClient& client)
        : machine(machine),
          client(client) {}

    void Initialize() override {
        using namespace Template::Vizu;
        // Logged first, so that this entry precedes those of the first state.
        client.LogMessage("ApplicationStateMachineBootstrap::Initialize");
        machine.StartStateMachine(TransitionPayload::Create<LoadingState, EmptyPayload>());
    }

private:
    Template::Vizu::IGameStateMachine& machine;
    Template::Vizu::PerformanceMonitorClient& client;
};

} // namespace Orvel::Yumbalo
