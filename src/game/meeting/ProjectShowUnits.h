#pragma once
#include "framework/campaign/ShowUnit.h"

// The game's words for the campaign engine. The server's configurations use the same.

namespace Orvel::Yumbalo {

/// Only the meeting is ever run: once a launch, before the play button.
struct ProjectPlacement {
    static inline const Template::Vizu::Placement Meeting{"Meeting"}, AfterMiniGame{"AfterMiniGame"},
        PreMiniGame{"PreMiniGame"}, EnterLobby{"EnterLobby"};
};

/// Only CrossPromotion and Advertisement have a factory that is bound.
struct ProjectShowUnitType {
    static inline const Template::Vizu::ShowUnitType DefaultUI{"DefaultUI"}, CrossPromotion{"CrossPromotion"},
        Advertisement{"Advertisement"}, SimpleUI{"NewYearPopUp"};
};

struct ProjectShowUnit {
    static constexpr float Timeout = 0.5f;
    static inline const Template::Vizu::ShowUnit Manual{"Manual", ProjectShowUnitType::DefaultUI, Timeout},
        Survey{"Survey", ProjectShowUnitType::DefaultUI, Timeout},
        CrossPromotion{"CrossPromotion", ProjectShowUnitType::CrossPromotion, Timeout},
        Advertisement{"Advertisement", ProjectShowUnitType::Advertisement, Timeout};
};

} // namespace Orvel::Yumbalo
