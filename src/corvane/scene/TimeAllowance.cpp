#include "corvane/scene/TimeAllowance.h"

#include "corvane/core/Clock.h"
#include "corvane/platform/ThreadTime.h"

#include <algorithm>

namespace Corvane {

void TimeAllowance::Settle(TimeAllowance* next) {
    static double since = 0;
    const double now = ThreadTime();
    if (current) current->Charge(now - since);
    since = now;
    lookedAt = Clock::now();
    current = next;
}

void TimeAllowance::Charge(double seconds) {
    const long frames = Time().frame - std::exchange(chargedIn, Time().frame);
    spent = std::max(0.0, spent - double(frames) * PerFrame) + seconds;
    if (spent > AtOnce && !std::exchange(isShutOut, true)) isNew = isAnyNew = true;
}

} // namespace Corvane
