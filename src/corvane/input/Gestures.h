#pragma once
#include "corvane/core/PerWorld.h"

namespace Corvane {

/// Whether the GestureRecognizers listen. There is one switch for all, and it counts nothing: who sets it last, wins.
///
///     Gestures::Get().enabled = false;
struct Gestures {
    static Gestures& Get() { return PerWorld<Gestures>(); }

    bool enabled = true;
};

} // namespace Corvane
