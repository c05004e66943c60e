#pragma once
#include "corvane/core/PerWorld.h"

namespace Corvane {

/// Whether the GestureRecognizers listen: they do while nobody holds them off.
///
///     std::optional<Gestures::Hold> gesturesOff; // emplaced when a view opens, reset when it goes
class Gestures {
public:
    static bool AreOn() { return PerWorld<Gestures>().holds == 0; }

    /// Keeps them off as long as it lives, which mustn't be longer than its world.
    class Hold {
    public:
        Hold() { ++PerWorld<Gestures>().holds; }
        ~Hold() { --PerWorld<Gestures>().holds; }
        Hold(const Hold&) = delete;
        Hold& operator=(const Hold&) = delete;
    };

private:
    int holds = 0;
};

} // namespace Corvane
