#pragma once
#include "corvane/core/Fields.h"

namespace Orvel::ToolKit::CrossPromotion {

/// How often the app-transfer banner may be shown.
struct Periodicity {
    FIELDS(Periodicity, SessionCount, First, Minigames, MaxCount, MaxCountOverSession)
    int SessionCount = 2;         // launches before there is any
    int First = 3;                // games of a session before its first banner
    int Minigames = 3;            // games between two
    int MaxCount = 8;             // in one session
    int MaxCountOverSession = 15; // in all of them
};

/// How it behaves.
struct Settings {
    FIELDS(Settings, InstalledApp, PayingUser, ParentalGate)
    static constexpr bool DefaultParentalGate = false;

    int InstalledApp = 1; // the priority of apps that are installed; 0 or less leaves them out
    bool PayingUser = true;
    bool ParentalGate = DefaultParentalGate;
};

/// What the server says about the app-transfer banner.
struct InterConfigSettings {
    FIELDS(InterConfigSettings, Periodicity, Settings)
    CrossPromotion::Periodicity Periodicity;
    CrossPromotion::Settings Settings;

    static InterConfigSettings Default() { return {}; }
};

} // namespace Orvel::ToolKit::CrossPromotion
