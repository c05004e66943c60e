/*
 * Adds up the processor time of the main thread by payer: Settle charges the span since the last
 * switch, and EndFrame judges the sum.
 */
#include "corvane/scene/TimeAllowance.h"

#include "corvane/platform/ThreadTime.h"

#include <utility>

namespace Corvane {

static constexpr double SlowFrame = 0.05; // in seconds
static constexpr double AlmostAll = 0.8;  // of a frame; with usual bundles, most of it goes to the painting
static constexpr int TooOften = 10;
static constexpr long SoonAfter = 20; // frames

void TimeAllowance::Settle(TimeAllowance* next) {
    static double since = 0;
    const double now = ThreadTime();
    if (current) current->Charge(now - since);
    since = now;
    current = next;
}

void TimeAllowance::Charge(double seconds) {
    // The first charge in a new frame clears the sum of an older one.
    if (std::exchange(paidIn, frame) != frame) paid = 0;
    paid += seconds;
    paidByAll += seconds;
}

bool TimeAllowance::EndFrame() {
    static double endedAt = 0;
    const double now = ThreadTime(), all = now - std::exchange(endedAt, now);
    ++frame;
    return std::exchange(paidByAll, 0) > all * AlmostAll && all > SlowFrame;
}

bool TimeAllowance::Blame() {
    // After frame 100, blame in frame 120 still adds up; in frame 121 the count begins again at 1.
    if (frame - std::exchange(blamedIn, frame) > SoonAfter) blames = 0;
    return ++blames >= TooOften && !std::exchange(isShutOut, true);
}

} // namespace Corvane
