#include "corvane/core/Waits.h"

namespace Corvane {

std::vector<FrameWait*> FrameWait::waits;

bool FrameWait::IsOver() {
    if (Time().frame <= since) return false;
    return isCondition ? TestCondition() : !isDue || isDue(*this);
}

[[gnu::noinline]] bool FrameWait::TestCondition() {
    bool holds = false;
    isBeingTested = true;
    try {
        holds = isDue(*this);
    } catch (...) {
        if (!HasLostOwner()) failure = std::current_exception(); // else it only missed what has gone
    }
    isBeingTested = false;
    if (!holds && HasLostOwner()) cancelled = true;
    return holds || cancelled || failure;
}

void FrameWait::Step() {
    std::size_t staying = 0, seen = 0;
    for (std::size_t count = waits.size(); seen < count; ++seen) {
        FrameWait* wait = waits[seen];
        if (!wait) continue;
        bool isOver = wait->IsOver();
        waits[seen] = nullptr;
        if (isOver)
            wait->frame.resume();
        else
            waits[staying++] = wait;
    }
    waits.erase(waits.begin() + long(staying), waits.begin() + long(seen));
}

void FrameWait::Cancel(std::size_t place) {
    FrameWait* wait = waits[place];
    wait->cancelled = true;
    if (wait->isBeingTested) return; // by its own condition, which has to return first
    waits[place] = nullptr;
    wait->frame.resume();
}

void FrameWait::CancelAll() {
    for (std::size_t i = 0; i < waits.size(); ++i) // whoever begins a new wait meanwhile has it cancelled, too
        if (waits[i]) Cancel(i);
    waits.clear();
}

void Cancellation::Request() {
    if (std::exchange(state->requested, true)) return;
    Shared<State> kept = state; // the first one resumed may drop its owner
    const auto& waits = FrameWait::waits;
    for (std::size_t i = 0; i < waits.size(); ++i)
        if (waits[i] && waits[i]->cancellation && waits[i]->cancellation->state.Get() == kept.Get())
            FrameWait::Cancel(i);
}

FrameWait Delay(double seconds, std::optional<Cancellation> cancellation) {
    return {[](const FrameWait& wait) { return Time().game >= wait.Until(); }, Time().game + seconds,
            std::move(cancellation)};
}

} // namespace Corvane
