#pragma once
#include "corvane/core/EnumNames.h"

#include <utility>

namespace Orvel::ToolKit::CrossPromotion {

enum class BoundsType { Collider = 0, Visual = 1 };
ENUM_NAMES(BoundsType, Collider, Visual)

/// When an icon counts as seen. The values are built in: no server changes them.
class CPIconRemoteSettings {
public:
    float visibilityProportion = 0;
    float visibilityMinTime = 0; // seconds
    BoundsType visibilityBoundsType = BoundsType::Collider;
    bool enableTestDrawBounds = false;

    bool enableVisibilityAnalytics() const { return visibilityProportion > 0; }

    /// Puts the built-in values in place, at the first call only.
    void ParseAnalyticsKey() {
        if (std::exchange(isParsed, true)) return;
        enableTestDrawBounds = false;
        visibilityBoundsType = BoundsType::Visual;
        visibilityProportion = 0.5f;
        visibilityMinTime = 1;
    }

private:
    bool isParsed = false;
};

} // namespace Orvel::ToolKit::CrossPromotion
