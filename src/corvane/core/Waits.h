#pragma once
#include "corvane/core/Clock.h"
#include "corvane/core/Task.h"

namespace Corvane {

/// Asks running waits to end. Copies share it.
class Cancellation {
public:
    bool IsRequested() const { return state->requested; }
    /// Ends at once, as cancelled, every wait that was given this. Calling it again does nothing.
    void Request();

private:
    friend class FrameWait;
    struct State {
        int references = 0;
        bool requested = false;
    };
    Shared<State> state{new State};
};

/// A task's wait for a later frame. It lives in the waiting coroutine, so a steady frame allocates nothing. The world
/// looks at all of them once a frame, in the order in which they began; none ends in the frame in which it began.
class FrameWait {
public:
    using Test = bool (*)(const FrameWait&);

    FrameWait(Test isDue, double until, std::optional<Cancellation> cancellation)
        : isDue(isDue),
          until(until),
          cancellation(std::move(cancellation)) {}
    bool await_ready() const { return cancellation && cancellation->IsRequested(); }
    void await_suspend(std::coroutine_handle<> waiting);
    void await_resume() const {
        if (failure) std::rethrow_exception(failure);
        if (cancelled || (cancellation && cancellation->IsRequested())) throw Cancelled();
    }
    double Until() const { return until; }

    /// Resumes all whose time has come.
    static void Step();
    static void CancelAll();

private:
    friend Cancellation;
    static void Cancel(std::size_t place);
    bool IsOver();
    Test isDue;
    double until;
    std::optional<Cancellation> cancellation;
    std::coroutine_handle<> frame;
    long since = 0;
    bool cancelled = false;
    std::exception_ptr failure; // of its test
};

FrameWait NextFrame();
/// Game seconds; none pass while the time scale is 0.
FrameWait Delay(double seconds, std::optional<Cancellation> cancellation = std::nullopt);

/// Waits until a condition holds; it is tested once a frame, the first time in the next one.
template<class Condition> auto WaitUntil(Condition condition, std::optional<Cancellation> cancellation = std::nullopt) {
    struct Wait : FrameWait {
        Condition condition;
        Wait(Condition c, std::optional<Cancellation> token)
            : FrameWait([](const FrameWait& self) -> bool { return static_cast<const Wait&>(self).condition(); }, 0,
                        std::move(token)),
              condition(std::move(c)) {}
    };
    return Wait(std::move(condition), std::move(cancellation));
}

} // namespace Corvane
