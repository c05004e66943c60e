#pragma once
#include "corvane/core/Clock.h"
#include "corvane/core/Task.h"

#include <memory>

namespace Corvane {

class Component;
class Routine;

// What a routine can wait for with co_yield. All of them take at least until the next frame.

struct OneFrame {};
/// Until everything of this frame is done and drawn.
struct EndOfFrame {};
/// Seconds of game time.
struct Seconds {
    float value;
    explicit Seconds(float value) : value(value) {}
};
/// Seconds that pass whatever the time scale is.
struct RealSeconds {
    float value;
    explicit RealSeconds(float value) : value(value) {}
};
/// Until a condition holds; it is tested once a frame.
template<class Condition> struct Until {
    Condition condition;
    explicit Until(Condition condition) : condition(std::move(condition)) {}
};
/// Something that a routine polls once a frame until it need wait no longer.
class IWaitInstruction {
public:
    virtual ~IWaitInstruction() = default;
    virtual bool KeepWaiting() = 0;
};
// Also: a Task; another routine, which then runs to its end; the end of one that runs already, or of its RoutineHandle.
// What has ended is not waited for.

/// The inside of a running routine.
class RoutineState : public FramePool {
public:
    using Test = bool (*)(const void* subject);

    RoutineState() = default;
    RoutineState(const RoutineState&) = delete;
    ~RoutineState() { End(); }

    /// Goes on if its wait is over. False when it has ended.
    bool Step(bool atFrameEnd);
    /// Goes on whatever it waits for.
    bool Resume();
    /// Ends it; from inside itself it ends at its next wait.
    void Stop();
    bool HasEnded() const { return ended || stopped; }

    int references = 0;

private:
    friend class Routine;
    friend class RoutineList;
    friend struct RoutinePromise;
    template<class...> friend struct RoutinePromiseOf;
    friend struct RoutineWait;
    void End();
    bool EndIfOver();
    bool IsDue(bool atFrameEnd);
    bool TestCondition();
    bool BeginInner();

    // What every step looks at comes first, so that it lies together in memory.
    enum class WaitFor : std::uint8_t { Frame, GameTime, RealTime, FrameEnd, Condition };
    WaitFor waitFor = WaitFor::Frame;
    bool begun = false, running = false, stopped = false, ended = false, byHand = false;
    std::coroutine_handle<> frame;
    Shared<RoutineState> inner; // the one it waits for
    std::exception_ptr error;
    long since = 0;
    double until = 0;
    Test test = nullptr;
    const void* subject = nullptr;
    Component* owner = nullptr;                      // on whom it runs
    RoutineState *newer = nullptr, *older = nullptr; // the others that run there
    Shared<RoutineState> awaited;                    // one that runs by itself, for whose end it waits
    std::shared_ptr<IWaitInstruction> instruction;
    Pins pins;
};

/// Work that a component does over several frames: `Run(Arrive())` runs its first step at once. One that nobody runs
/// does nothing.
class [[nodiscard]] Routine {
public:
    explicit Routine(Shared<RoutineState> state) : state(std::move(state)) {}

    /// Runs up to the next co_yield without waiting for anything, for who drives it by hand. False at its end; a
    /// failure comes out here.
    bool Advance();

private:
    friend class RoutineList;
    friend struct RoutinePromise;
    Shared<RoutineState> state;
};

/// A started routine, to stop it or to ask for it.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(Shared<RoutineState> state) : state(std::move(state)) {}
    bool IsRunning() const { return state && !state->HasEnded(); }
    void Stop() {
        if (state) state->Stop();
    }

private:
    friend struct RoutinePromise;
    Shared<RoutineState> state;
};

/// All running routines. Components offer the same as members.
class RoutineList {
public:
    /// Gives an ended handle when the component is destroyed or on an inactive object. Throws for a routine that runs
    /// already.
    static RoutineHandle Run(Component& owner, Routine routine);
    static void Stop(const Routine& routine) { routine.state->Stop(); }
    static void StopAll(Component& owner);

    static void Step();
    static void StepAtFrameEnd();

private:
    static void Step(bool atFrameEnd);
    static void Link(RoutineState& state, Component& owner);
    static void Unlink(RoutineState& state);
    static void Report(RoutineState& state, const Component& owner);
};

/// What a function that returns a Routine is compiled into.
struct RoutineWait {
    RoutineState* state;
    Shared<TaskState> task{}; // whoever gave it may drop it meanwhile
    bool isOver = false;

    bool await_ready() const { return isOver; }
    /// False when it need not wait: the other routine ended in its first step.
    bool await_suspend(std::coroutine_handle<>) { return !state->inner || state->BeginInner(); }
    void await_resume() {
        if (task) task->ThrowUnlessDone();
        if (state->inner) {
            Shared<RoutineState> inner = std::move(state->inner);
            if (inner->error) std::rethrow_exception(inner->error);
        }
        if (state->error) std::rethrow_exception(std::exchange(state->error, nullptr));
    }
};
struct RoutinePromise : FramePool {
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { state->error = std::current_exception(); }

    RoutineWait yield_value(OneFrame) { return Wait(RoutineState::WaitFor::Frame); }
    RoutineWait yield_value(EndOfFrame) { return Wait(RoutineState::WaitFor::FrameEnd); }
    RoutineWait yield_value(Seconds s) { return Wait(RoutineState::WaitFor::GameTime, Time().game + s.value); }
    RoutineWait yield_value(RealSeconds s) { return Wait(RoutineState::WaitFor::RealTime, Time().unscaled + s.value); }
    template<class Condition> RoutineWait yield_value(const Until<Condition>& until) {
        return Poll([](const void* c) -> bool { return (*static_cast<const Condition*>(c))(); }, &until.condition);
    }
    RoutineWait yield_value(std::shared_ptr<IWaitInstruction> instruction) {
        state->instruction = std::move(instruction);
        return Poll([](const void* i) { return !static_cast<IWaitInstruction*>(const_cast<void*>(i))->KeepWaiting(); },
                    state->instruction.get());
    }
    template<class T> RoutineWait yield_value(const Task<T>& task) {
        if (!task.State()) return Wait(RoutineState::WaitFor::Frame);
        Shared<TaskState> awaited(task.State().Get());
        RoutineWait wait =
            Poll([](const void* t) { return !static_cast<const TaskState*>(t)->IsRunning(); }, awaited.Get());
        wait.isOver = !awaited->IsRunning();
        wait.task = std::move(awaited);
        return wait;
    }
    RoutineWait yield_value(const Routine& other);
    RoutineWait yield_value(const RoutineHandle& other);

protected:
    RoutineState* state = new RoutineState; // owns this promise, not the other way round

private:
    RoutineWait Wait(RoutineState::WaitFor what, double until = 0) {
        state->waitFor = what;
        state->until = until;
        state->since = Time().frame;
        return {state};
    }
    RoutineWait Poll(RoutineState::Test test, const void* subject) {
        state->test = test;
        state->subject = subject;
        return Wait(RoutineState::WaitFor::Condition);
    }
};
template<class... Args> struct RoutinePromiseOf final : RoutinePromise {
    explicit RoutinePromiseOf(std::remove_reference_t<Args>&... args) { state->pins.template Hold<Args...>(args...); }
    Routine get_return_object() {
        state->frame = std::coroutine_handle<RoutinePromiseOf>::from_promise(*this);
        return Routine(Shared(state));
    }
};

} // namespace Corvane

template<class... Args> struct std::coroutine_traits<Corvane::Routine, Args...> {
    static_assert(Corvane::CanAllBeKept<Args...>, "a routine outlives its caller's arguments: take them by value");
    using promise_type = Corvane::RoutinePromiseOf<Args...>;
};
