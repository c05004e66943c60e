/*
 * Keeps the latest vibration and works out from the time since its start whether, and how far, the
 * picture is shifted in this frame.
 */
#include "corvane/app/Vibrator.h"

#include "corvane/core/Clock.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Corvane::Vibrator {

namespace {
struct Vibration {
    std::vector<int> milliseconds;
    float strength = 1;
    double start = 0;
};
Vibration last;
int count = 0;

bool IsOn(double milliseconds) {
    // With {100, 50, 200}, 120 ms leaves 20 in the pause, 160 ms leaves 10 in the second
    // vibration, and from 350 ms on it is over.
    bool on = true;
    for (int length : last.milliseconds) {
        if (milliseconds < length) return on;
        milliseconds -= length;
        on = !on;
    }
    return false;
}
} // namespace

void Vibrate(std::vector<int> milliseconds, float strength) {
    last = {std::move(milliseconds), strength, Time().unscaled};
    ++count;
}

int Count() { return count; }

Offset Shake() {
    if (!IsOn((Time().unscaled - last.start) * 1000)) return {};
    // At strength 1 the offset swings between (3, -1) and (-3, 1) from frame to frame; a weak one
    // still moves by one pixel.
    int pixels = std::max(1, int(std::lround(3 * last.strength)));
    return Time().frame % 2 ? Offset{pixels, -pixels / 2} : Offset{-pixels, pixels / 2};
}

void Reset() {
    last = {};
    count = 0;
}

} // namespace Corvane::Vibrator
