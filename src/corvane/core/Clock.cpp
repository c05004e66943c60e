/*
 * Starts a frame; only game time follows `scale`, so 0 holds nothing else.
 */
#include "corvane/core/Clock.h"

namespace Corvane {

void Clock::Advance(float seconds) {
    ++frame;
    unscaledDelta = seconds;
    delta = seconds * scale;
    game += delta;
    unscaled += seconds;
    utcNow += std::int64_t(double(seconds) * TicksPerSecond);
}

} // namespace Corvane
