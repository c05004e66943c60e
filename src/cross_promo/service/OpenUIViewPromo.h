#pragma once
#include "corvane/core/Event.h"
#include "cross_promo/loading/PromoItemEventArgs.h"

namespace Orvel::ToolKit::CrossPromotion {

/// The button inside an icon. It opens the gallery, or else the other game or its page in the store.
class OpenUIViewPromo : public Corvane::Component {
    FIELDS(OpenUIViewPromo)
public:
    /// A page in the store opens, but never closes.
    Corvane::Event<PromoItemEventArgs> BannerOpened, BannerClosed;

    /// As if a finger had touched it: it may refuse, and it may act in a later frame.
    virtual void TriggerTouch() = 0;
};

} // namespace Orvel::ToolKit::CrossPromotion
