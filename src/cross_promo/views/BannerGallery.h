#pragma once
#include "corvane/scene/Component.h"

namespace Orvel::ToolKit::CrossPromotion {

/// The view that shows the maker's other games over this one. The program has one.
class BannerGallery : public Corvane::Component {
    FIELDS(BannerGallery)
public:
    /// Sends AMEvents::closeUIView, then takes CrossPromotionView out of the app's state and goes. It does nothing
    /// before its first opening, and without other games there is none.
    virtual void Close() {}
};

} // namespace Orvel::ToolKit::CrossPromotion
