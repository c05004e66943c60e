#pragma once
#include "corvane/core/Routine.h"

#include <functional>

namespace Orvel::ToolKit::CrossPromotion {

/// Calls one action later, whatever the time scale is; not after the timer has gone.
class ConfigUpdateTimer {
public:
    ConfigUpdateTimer() = default;
    ConfigUpdateTimer(const ConfigUpdateTimer&) = delete;
    ~ConfigUpdateTimer() { Stop(); }

    /// After so many seconds, and in place of one that still waits.
    void Schedule(std::function<void()> action, float timeout);
    void Stop() { waiting.Stop(); }

private:
    Corvane::RoutineHandle waiting;
};

} // namespace Orvel::ToolKit::CrossPromotion
