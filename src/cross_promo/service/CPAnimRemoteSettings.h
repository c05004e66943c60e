#pragma once
#include "cross_promo/service/PromoAnimationSettings.h"

namespace Orvel::ToolKit::CrossPromotion {

/// How icons and banners move. The values are built in: no server changes them.
class CPAnimRemoteSettings {
public:
    bool tieIconAnimToVisibility = true; // an icon rests while it can't be seen
    float visibilityProportion = 0.2f;

    PromoAnimationSettings& iconSettings() { return icon; }
    /// Logs them when they are first asked for.
    PromoAnimationSettings& bannerSettings();
    void LogSettings(bool isIcon) const;

private:
    PromoAnimationSettings icon, banner;
    bool isBannerLogged = false;
};

} // namespace Orvel::ToolKit::CrossPromotion
