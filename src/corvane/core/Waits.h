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
    using Test = bool (*)(const FrameWait&); // null: any later frame will do

    FrameWait(Test isDue, double until, std::optional<Cancellation> cancellation)
        : isDue(isDue),
          until(until),
          cancellation(std::move(cancellation)) {}
    /// The owner of the task that is about to wait, or null. For one that has ended it is cancelled at once.
    void BeginFor(const Object* taskOwner) {
        owner = taskOwner;
        cancelled = HasLostOwner();
    }
    bool await_ready() const { return cancelled || (cancellation && cancellation->IsRequested()); }
    void await_suspend(std::coroutine_handle<> waiting) {
        frame = waiting;
        since = Time().frame;
        waits.push_back(this);
    }
    void await_resume() const {
        if (failure) std::rethrow_exception(failure);
        if (cancelled || (cancellation && cancellation->IsRequested())) throw Cancelled();
    }
    double Until() const { return until; }

    /// Resumes all whose time has come.
    static void Step();
    /// For the world's end; not during a step.
    static void CancelAll();

protected:
    bool isCondition = false;

private:
    friend Cancellation;
    static void Cancel(std::size_t place);
    bool IsOver();
    bool TestCondition();
    /// Mostly no dead object is held at all, and that is far cheaper to learn than a look at each owner.
    bool HasLostOwner() const { return Object::Count().held > 0 && owner && !owner->IsAlive(); }

    static std::vector<FrameWait*> waits; // null where one has ended, until a step passes there
    bool cancelled = false, isBeingTested = false;
    Test isDue;
    double until;
    std::optional<Cancellation> cancellation;
    std::coroutine_handle<> frame;
    long since = 0;
    const Object* owner = nullptr; // the waiting task holds it in memory
    std::exception_ptr failure;    // of its test
};

inline FrameWait NextFrame() { return {nullptr, 0, std::nullopt}; }
/// Game seconds; none pass while the time scale is 0.
FrameWait Delay(double seconds, std::optional<Cancellation> cancellation = std::nullopt);

/// Waits until a condition holds; it is tested once a frame, the first time in the next one. When the task's owner has
/// ended it is tested a last time, and cancelled unless it holds.
template<class Condition> auto WaitUntil(Condition condition, std::optional<Cancellation> cancellation = std::nullopt) {
    struct Wait : FrameWait {
        Condition condition;
        Wait(Condition c, std::optional<Cancellation> token)
            : FrameWait([](const FrameWait& self) -> bool { return static_cast<const Wait&>(self).condition(); }, 0,
                        std::move(token)),
              condition(std::move(c)) {
            isCondition = true;
        }
    };
    return Wait(std::move(condition), std::move(cancellation));
}

} // namespace Corvane
