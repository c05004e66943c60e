#pragma once
#include "corvane/scene/Component.h"

namespace Orvel::ToolKit::CrossPromotion {

/// The icon of another game in a scene: 800 units wide and high, with an OpenUIViewPromo on it or below.
class PromoIconCopy final : public Corvane::Component {
    FIELDS(PromoIconCopy, appTag)
public:
    std::string appTag; // names the game

    // What its events say about the place where it is shown.
    int PositionForAnalytics = 0; // the first one is 1
    std::string categoryForAnalytics;
};

} // namespace Orvel::ToolKit::CrossPromotion
