#pragma once
#include "corvane/core/Event.h"
#include "cross_promo/loading/PromoItemEventArgs.h"

namespace Orvel::ToolKit::CrossPromotion {

/// What happens to any icon or banner, for an app that wants to hear of all in one place. The loader raises them.
struct CrossPromoEvents {
    Corvane::Event<> IconsReturned; // after each count, and each request for all copies
    Corvane::Event<PromoItemEventArgs> IconClicked, BannerOpened, BannerClosed;
};
using ICrossPromoEvents = CrossPromoEvents;

} // namespace Orvel::ToolKit::CrossPromotion
