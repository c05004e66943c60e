#pragma once
#include "cross_promo/service/FloatInterval.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Which of its two clips an icon or banner plays, and the seconds that it rests between them.
struct PromoAnimationSettings {
    FIELDS(PromoAnimationSettings, useIntro, switchDelay, useBckg, bckgDelay)
    bool useIntro = true;
    FloatInterval switchDelay{0, 0.5f}; // after the intro
    bool useBckg = true;
    FloatInterval bckgDelay{1, 3}; // between two plays of the background

    bool disabled() const { return !useIntro && !useBckg; }
    bool useSwitchDelay() const { return useIntro && useBckg && switchDelay.max() > 0; }
    bool useBckgDelay() const { return bckgDelay.max() > 0; }
};

} // namespace Orvel::ToolKit::CrossPromotion
