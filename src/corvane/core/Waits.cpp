#include "corvane/core/Waits.h"

#include <vector>

namespace Corvane {

static std::vector<FrameWait*> waits; // null where one has ended in this step

void FrameWait::await_suspend(std::coroutine_handle<> waiting) {
    frame = waiting;
    since = Time().frame;
    waits.push_back(this);
}

bool FrameWait::IsOver() {
    if (Time().frame <= since) return false;
    try {
        return isDue(*this);
    } catch (...) {
        failure = std::current_exception();
        return true;
    }
}

void FrameWait::Step() {
    for (std::size_t i = 0, count = waits.size(); i < count && i < waits.size(); ++i) {
        FrameWait* wait = waits[i];
        if (!wait || !wait->IsOver()) continue;
        waits[i] = nullptr;
        wait->frame.resume();
    }
    std::erase(waits, nullptr);
}

void FrameWait::Cancel(std::size_t place) {
    FrameWait* wait = std::exchange(waits[place], nullptr);
    wait->cancelled = true;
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
    for (std::size_t i = 0; i < waits.size(); ++i)
        if (waits[i] && waits[i]->cancellation && waits[i]->cancellation->state.Get() == kept.Get())
            FrameWait::Cancel(i);
}

FrameWait NextFrame() {
    return {[](const FrameWait&) { return true; }, 0, std::nullopt};
}
FrameWait Delay(double seconds, std::optional<Cancellation> cancellation) {
    return {[](const FrameWait& wait) { return Time().game >= wait.Until(); }, Time().game + seconds,
            std::move(cancellation)};
}

} // namespace Corvane
