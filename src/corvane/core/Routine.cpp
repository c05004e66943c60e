#include "corvane/core/Routine.h"

#include "corvane/scene/SceneObject.h"

#include <vector>

namespace Corvane {

bool RoutineState::IsDue(bool atFrameEnd) const {
    if (atFrameEnd != (waitFor == WaitFor::FrameEnd)) return false;
    if (atFrameEnd) return true;
    if (Time().frame <= since) return false;
    switch (waitFor) {
    case WaitFor::GameTime: return Time().game >= until;
    case WaitFor::RealTime: return Time().unscaled >= until;
    case WaitFor::Condition: return test(subject);
    default: return true;
    }
}

bool RoutineState::Step(bool atFrameEnd) {
    if (ended) return false;
    if (inner) {
        Shared<RoutineState> kept = inner;
        if (kept->Step(atFrameEnd)) return !EndIfOver();
    } else {
        try {
            if (!IsDue(atFrameEnd)) return true;
        } catch (...) {
            error = std::current_exception(); // comes out where the routine waits
        }
    }
    return Resume();
}

bool RoutineState::Resume() {
    if (EndIfOver()) return false;
    running = true;
    frame.resume();
    running = false;
    return !EndIfOver();
}

bool RoutineState::EndIfOver() {
    if (stopped || (frame && frame.done())) End();
    return ended;
}

void RoutineState::Stop() {
    stopped = true;
    for (RoutineState* state = this; state; state = state->inner.Get())
        if (state->running) return; // it is inside its own step, and ends when that returns
    End();
}

void RoutineState::End() {
    if (std::exchange(ended, true)) return;
    if (inner) inner->Stop();
    if (auto body = std::exchange(frame, nullptr)) body.destroy();
    instruction = nullptr;
    pins.Release();
}

bool Routine::Advance() {
    state->byHand = true;
    bool goesOn = state->Resume();
    if (auto error = std::exchange(state->error, nullptr)) std::rethrow_exception(error);
    return goesOn;
}

static std::vector<Shared<RoutineState>> routines; // those that end stay in it until all have had their step

RoutineHandle RoutineList::Run(Component& owner, Routine routine) {
    if (!owner.CanRun()) return {};
    Shared<RoutineState> state = routine.state;
    state->owner = &owner;
    std::uint32_t stops = owner.routineStops;
    bool goesOn = state->Resume();
    if (owner.routineStops != stops)
        state->Stop(); // its first step stopped them all, perhaps by switching its own object off
    else if (goesOn) {
        routines.push_back(state);
        ++owner.routineCount;
    }
    Report(*state);
    return RoutineHandle(state);
}

void RoutineList::StopAll(Component& owner) {
    ++owner.routineStops;
    if (owner.routineCount == 0) return;
    for (std::size_t i = 0; i < routines.size(); ++i) {
        RoutineState& state = *routines[i];
        if (state.owner != &owner) continue;
        state.owner = nullptr;
        state.Stop();
    }
    owner.routineCount = 0;
}

void RoutineList::Step(bool atFrameEnd) {
    for (std::size_t i = 0, count = routines.size(); i < count; ++i) {
        RoutineState& state = *routines[i];
        if (!state.HasEnded() && !state.Step(atFrameEnd)) Report(state);
    }
    std::erase_if(routines, [](const Shared<RoutineState>& state) {
        if (!state->HasEnded()) return false;
        if (state->owner) --state->owner->routineCount;
        return true;
    });
}
void RoutineList::Step() { Step(false); }
void RoutineList::StepAtFrameEnd() { Step(true); }

void RoutineList::Report(RoutineState& state) {
    if (auto error = std::exchange(state.error, nullptr)) Guarded("routine", [&] { std::rethrow_exception(error); });
}

} // namespace Corvane
