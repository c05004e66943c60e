#pragma once
#include "corvane/core/Event.h"

namespace Orvel::Yumbalo {

/// The icon of another game beside this one, which opens a banner.
class ICrossPromoButton {
public:
    virtual ~ICrossPromoButton() = default;

    Corvane::Event<> OnPromoBannerOpened, OnPromoBannerClosed;

    virtual void ShowButton() = 0;
    virtual void HideButton() = 0;
    virtual void CloseBanner() = 0;
    virtual void LoadNextCrossPromoIcon() = 0;
};

} // namespace Orvel::Yumbalo
