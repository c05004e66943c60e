#pragma once
#include "corvane/core/Task.h"
#include "corvane/system/Format.h"
#include "framework/state_machine/TransitionPayload.h"

namespace Orvel::Template::Vizu {

struct StateMachineException : Corvane::Error {
    using Error::Error;
};

/// A stretch of the application's life, which runs until it knows what comes next.
class IRunnableState {
public:
    virtual ~IRunnableState() = default;
    virtual Corvane::Task<TransitionPayload> RunState(std::shared_ptr<IPayload> inputPayload) = 0;
};

/// A state that takes one kind of payload. Given none, it gets a new one with IsNull; given another kind, it fails.
template<std::derived_from<IPayload> TPayload> class BaseState : public IRunnableState {
public:
    Corvane::Task<TransitionPayload> RunState(std::shared_ptr<IPayload> inputPayload) override {
        if (!inputPayload) {
            inputPayload = std::make_shared<TPayload>();
            inputPayload->IsNull = true;
        }
        payload = std::dynamic_pointer_cast<TPayload>(inputPayload);
        if (!payload) ThrowWrongPayload(*inputPayload);
        co_return co_await Run(payload);
    }
    virtual Corvane::Task<TransitionPayload> Run(std::shared_ptr<TPayload> payload) = 0;

protected:
    std::shared_ptr<TPayload> payload; // the last one

private:
    [[noreturn]] static void ThrowWrongPayload(const IPayload& given) {
        throw StateMachineException(Corvane::Format(R"(Received payload "{0}" instead of "{1}")",
                                                    Corvane::WhoIs(nullptr, &typeid(given)),
                                                    Corvane::NameOf<TPayload>()));
    }
};
template<class TPayload> using IState = BaseState<TPayload>;

/// For a state that others can end. The machine itself never does.
template<class TExitPayload> class IExitableState {
public:
    virtual ~IExitableState() = default;
    virtual Corvane::Task<> ExitState(std::shared_ptr<TExitPayload> data) = 0;
};

} // namespace Orvel::Template::Vizu
