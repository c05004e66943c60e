#pragma once
#include "corvane/core/Fields.h"
#include "corvane/system/Format.h"

namespace Orvel::ToolKit::CrossPromotion {

/// From when on icons may be shown.
struct ShowAtSession {
    FIELDS(ShowAtSession, Session, Minigame)
    int Session = 1;       // the first launch with icons; 0 or less: none
    bool Minigame = false; // only once a minigame has been played

    static ShowAtSession Default() { return {}; }
    std::string ToString() const { return Corvane::Format("Session: {0}, Minigame: {1}", Session, Minigame); }
};

} // namespace Orvel::ToolKit::CrossPromotion
