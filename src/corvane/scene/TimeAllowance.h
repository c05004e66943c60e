#pragma once

namespace Corvane {

/// Keeps the game playable: a bundle that makes frame after frame too slow is shut out, with all its copies. None of
/// its components takes part any more, so it is neither seen nor touched.
///
/// A frame counts only if it was too slow for play and went almost wholly to bundles, and then against the costliest of
/// them alone. So a slow machine accuses nobody, and whatever a first use costs, it is one frame.
///
/// Whoever does something for many objects says before each one who pays, and has a `Round` for them all. Only the
/// processor time of the main thread counts, so a busy machine accuses nobody either. Painting and the making of
/// letters are paid by nobody: graphics/Enclosure.h limits them.
class TimeAllowance {
public:
    /// From here on `payer` pays, or nobody if it is null.
    static void Begin(TimeAllowance* payer) {
        if (payer != current) Settle(payer);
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

    bool IsShutOut() const { return isShutOut; }

    // For the world, which looks for who is to blame.

    /// To be called when a frame ends. Tells whether bundles have made it too slow.
    static bool EndFrame();
    /// What it has paid in that frame, in seconds.
    double Paid() const { return paidIn == frame - 1 ? paid : 0; }
    /// For that frame. True when this was once too often: from now on it is shut out.
    bool Blame();

private:
    static void Settle(TimeAllowance* next);
    void Charge(double seconds);

    static inline TimeAllowance* current = nullptr;
    static inline long frame = 0;       // the present one
    static inline double paidByAll = 0; // in it

    double paid = 0;               // in the frame `paidIn`
    long paidIn = 0, blamedIn = 0; // the latest such frames
    int blames = 0;                // that came soon after each other
    bool isShutOut = false;
};

} // namespace Corvane
