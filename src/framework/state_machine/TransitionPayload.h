#pragma once
#include <concepts>
#include <memory>
#include <typeinfo>

namespace Orvel::Template::Vizu {

/// What one state hands to the next.
struct IPayload {
    virtual ~IPayload() = default;
    bool IsNull = false; // nothing was supplied
};

struct EmptyPayload : IPayload {
    EmptyPayload() { IsNull = true; }
};

/// Ends the machine.
struct ExitPayload : IPayload {
    explicit ExitPayload(std::shared_ptr<IPayload> payload) : Payload(std::move(payload)) { IsNull = !Payload; }
    std::shared_ptr<IPayload> Payload; // may be null
};

/// Where the machine goes next, and with what.
struct TransitionPayload {
    const std::type_info* destinationState;
    std::shared_ptr<IPayload> statePayload; // may be null

    template<class TState, std::derived_from<IPayload> TPayload>
    static TransitionPayload Create(std::shared_ptr<TPayload> statePayload = nullptr) {
        return {&typeid(TState), std::move(statePayload)};
    }
    /// It has no destination.
    template<std::derived_from<IPayload> TPayload>
    static TransitionPayload CreateExitPayload(std::shared_ptr<TPayload> exitPayload = nullptr) {
        return {nullptr, std::make_shared<ExitPayload>(std::move(exitPayload))};
    }
};

} // namespace Orvel::Template::Vizu
