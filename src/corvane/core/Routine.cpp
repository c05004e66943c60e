/*
 * Drives routines from frame to frame. RoutineList::Run takes the first step at once and lists the
 * state if it goes on; Step then resumes the listed states whose wait is over. In the body,
 * co_yield stores the next wait in the state, or another routine as `inner`, which is stepped in
 * its place until it ends. An error stays in the state until the waiting routine rethrows it or
 * Report takes it out.
 */
#include "corvane/core/Routine.h"

#include "corvane/scene/SceneObject.h"

#include <vector>

namespace Corvane {

bool RoutineState::IsDue(bool atFrameEnd) {
    if (atFrameEnd != (waitFor == WaitFor::FrameEnd)) return false;
    if (atFrameEnd) return true;
    // A wait begun in frame 7 isn't due before frame 8, even for zero seconds; an end of frame has
    // returned above and can still come in frame 7.
    if (Time().frame <= since) return false;
    switch (waitFor) {
    case WaitFor::GameTime: return Time().game >= until;
    case WaitFor::RealTime: return Time().unscaled >= until;
    case WaitFor::Condition: return TestCondition();
    default: return true;
    }
}

[[gnu::noinline]] bool RoutineState::TestCondition() {
    bool holds = true;
    running = true; // the condition may stop it
    try {
        holds = test(subject);
    } catch (...) {
        error = std::current_exception(); // comes out where the routine waits
    }
    running = false;
    // A stopped routine counts as due, too, so that Step goes on to Resume, which ends it.
    return holds || stopped;
}

bool RoutineState::Step(bool atFrameEnd) {
    if (ended) return false;
    if (inner) {
        Shared<RoutineState> kept = inner;
        if (kept->Step(atFrameEnd)) return !EndIfOver();
    } else if (!IsDue(atFrameEnd)) {
        return true;
    }
    // Also reached when the inner routine has just ended; await_resume then rethrows its error in
    // this body.
    return Resume();
}

bool RoutineState::Resume() {
    if (EndIfOver()) return false;
    begun = running = true;
    frame.resume();
    running = false;
    return !EndIfOver();
}

/// Whether this has to wait for it.
bool RoutineState::BeginInner() { return byHand || stopped || inner->Resume() || stopped; }

bool RoutineState::EndIfOver() {
    if (stopped || (frame && frame.done())) End();
    return ended;
}

// While one of the chain runs, its frame is on the call stack and can't be destroyed; so all are
// only marked, and EndIfOver ends them once the resume has returned.
void RoutineState::Stop() {
    bool isInStep = false; // then it ends when that returns
    for (RoutineState* state = this; state; state = state->inner.Get()) {
        state->stopped = true;
        isInStep = isInStep || state->running;
    }
    if (!isInStep) End();
}

void RoutineState::End() {
    // Destroying the frame may lead back here through a local's destructor; the flag makes that
    // call do nothing.
    if (std::exchange(ended, true)) return;
    if (inner) inner->Stop();
    if (auto body = std::exchange(frame, nullptr)) body.destroy();
    instruction = nullptr;
    awaited = {};
    pins.Release();
}

bool Routine::Advance() {
    state->byHand = true;
    bool goesOn = state->Resume();
    if (state->error) std::rethrow_exception(state->error);
    return goesOn;
}

RoutineWait RoutinePromise::yield_value(const Routine& other) {
    // One that has an owner or was begun by another routine is driven from there, so this only
    // waits for its end; otherwise this drives it.
    bool runsAlready = other.state->owner || (other.state->begun && !other.state->byHand);
    if (runsAlready) return yield_value(RoutineHandle(other.state));
    state->inner = other.state;
    return Wait(RoutineState::WaitFor::Frame);
}

RoutineWait RoutinePromise::yield_value(const RoutineHandle& other) {
    if (!other.IsRunning()) return {.state = state, .isOver = true};
    // Follows what each one waits for in turn: if A waits for B, B's wait for A leads from A back
    // to B and throws.
    for (RoutineState* at = other.state.Get(); at; at = at->inner ? at->inner.Get() : at->awaited.Get())
        if (at == state) throw InvalidOperation("a routine can't wait for its own end");
    state->awaited = other.state;
    return Poll([](const void* it) { return static_cast<const RoutineState*>(it)->HasEnded(); }, other.state.Get());
}

static std::vector<Shared<RoutineState>> routines; // those that end stay in it until all have had their step

[[noreturn, gnu::noinline]] static void ThrowRunsAlready(const Component& owner) {
    throw InvalidOperation(owner.Title() + " starts a routine that runs already");
}

RoutineHandle RoutineList::Run(Component& owner, Routine routine) {
    if (!owner.CanRun()) return {};
    Shared<RoutineState> state = routine.state;
    if (state->begun) {
        if (state->HasEnded()) return RoutineHandle(state);
        if (state->owner || !state->byHand) ThrowRunsAlready(owner);
    }
    // The routine isn't linked before its first step is over, so StopAll can't find it; a changed
    // count tells.
    std::uint32_t stops = owner.routineStops;
    bool goesOn = state->Resume();
    if (owner.routineStops != stops)
        state->Stop(); // its first step stopped them all, perhaps by switching its own object off
    else if (goesOn) {
        routines.push_back(state);
        Link(*state, owner);
    }
    if (state->error) Report(*state, owner);
    return RoutineHandle(state);
}

void RoutineList::StopAll(Component& owner) {
    ++owner.routineStops;
    while (RoutineState* state = owner.newestRoutine) {
        // Unlinked first, so the loop moves on even when Stop only marks a running routine.
        Unlink(*state);
        state->Stop();
    }
}

void RoutineList::Link(RoutineState& state, Component& owner) {
    state.owner = &owner;
    state.older = std::exchange(owner.newestRoutine, &state);
    if (state.older) state.older->newer = &state;
}

/// One that has left its owner's list points to itself. It still knows the owner, for the error of its last step.
void RoutineList::Unlink(RoutineState& state) {
    if (state.newer == &state) return;
    (state.newer ? state.newer->older : state.owner->newestRoutine) = state.older;
    if (state.older) state.older->newer = state.newer;
    state.newer = &state;
}

void RoutineList::Step(bool atFrameEnd) {
    bool anyEnded = false;
    // The count is fixed beforehand: routines started in this pass are appended and wait for the
    // next.
    for (std::size_t i = 0, count = routines.size(); i < count; ++i) {
        RoutineState& state = *routines[i];
        if (!state.HasEnded()) {
            if (state.Step(atFrameEnd)) continue;
            if (state.error) Report(state, *state.owner);
        }
        anyEnded = true;
    }
    if (!anyEnded) return;
    std::erase_if(routines, [](const Shared<RoutineState>& state) {
        if (!state->HasEnded()) return false;
        Unlink(*state);
        return true;
    });
}
void RoutineList::Step() { Step(false); }
void RoutineList::StepAtFrameEnd() { Step(true); }

void RoutineList::Report(RoutineState& state, const Component& owner) {
    Guarded(owner, "routine", [&] { std::rethrow_exception(std::exchange(state.error, nullptr)); });
}

} // namespace Corvane
