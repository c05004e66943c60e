#pragma once
#include <chrono>
#include <utility>

namespace Corvane {

/// How much of the frames' time may go to what came from one bundle, all its copies together. What takes more is shut
/// out: none of its components takes part any more, so it is neither seen nor touched.
///
/// Whoever does something for many objects says before each one who pays, and has a `Round` for them all. Only the
/// processor time of the main thread counts, so a busy machine accuses nobody.
class TimeAllowance {
public:
    static constexpr double PerFrame = 0.002, AtOnce = 0.15; // in seconds; the second comes on top, now and then

    /// From here on `payer` pays, or nobody if it is null. False when that one is shut out: then leave it alone.
    static bool Begin(TimeAllowance* payer) {
        if (payer != current || (payer && IsLookDue())) Settle(payer);
        return !payer || !payer->isShutOut;
    }
    /// When it is over, whoever paid before goes on: what an object does may lead to another round.
    class Round {
    public:
        Round() = default;
        Round(const Round&) = delete;
        ~Round() { Begin(former); }

    private:
        TimeAllowance* former = current;
    };
    /// Until its end nobody pays: for what somebody is only the first to need.
    class Pause {
    public:
        Pause() { Begin(nullptr); }

    private:
        Round round;
    };

    bool IsShutOut() const { return isShutOut; }

    // For who sees to that: whether any, or this one, has been shut out since the last call.
    static bool IsAnyNew() { return std::exchange(isAnyNew, false); }
    bool IsNew() { return std::exchange(isNew, false); }

private:
    using Clock = std::chrono::steady_clock;
    /// Reading this clock takes next to nothing, and tells when the other one has to be read.
    static bool IsLookDue() { return Clock::now() - lookedAt > std::chrono::milliseconds(5); }
    static void Settle(TimeAllowance* next);
    void Charge(double seconds);

    static inline TimeAllowance* current = nullptr;
    static inline Clock::time_point lookedAt;
    static inline bool isAnyNew = false;

    double spent = 0;   // beyond what the frames since then have allowed
    long chargedIn = 0; // the frame
    bool isShutOut = false, isNew = false;
};

} // namespace Corvane
