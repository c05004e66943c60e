#pragma once
#include <atomic>
#include <cstdint>

namespace Corvane {

/// The time of the present frame; it stands still while the frame runs.
struct Clock {
    float scale = 1;         // how fast game time goes; 0 holds it
    float delta = 0;         // game seconds that this frame adds
    float unscaledDelta = 0; // the same, whatever the scale
    double game = 0;         // game seconds since the start
    double unscaled = 0;     // the sum of all frames since the start
    double stalled = 0;      // seconds since the start that belong to no frame, as in the background
    long frame = 0;

    /// Seconds of real time since the start.
    float RealTime() const { return float(unscaled + stalled); }

    /// Date and time in steps of 100 ns since the beginning of year 1. Any thread may read them.
    std::atomic<std::int64_t> utcNow = 0;
    std::atomic<std::int64_t> localOffset = 0; // what local time adds to it

    static constexpr std::int64_t TicksPerSecond = 10'000'000;

    /// Begins the next frame.
    void Advance(float seconds);
};

namespace Detail {
inline Clock* clock = nullptr;
}

/// The clock of the running world.
inline Clock& Time() { return *Detail::clock; }

} // namespace Corvane
