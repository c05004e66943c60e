/*
 * Hands out the banner settings and can write either set, icon or banner, to the log.
 */
#include "cross_promo/service/CPAnimRemoteSettings.h"

#include "cross_promo/service/LogConstants.h"
#include "services/logging/LogFactory.h"

#include <utility>

namespace Orvel::ToolKit::CrossPromotion {

PromoAnimationSettings& CPAnimRemoteSettings::bannerSettings() {
    // The exchange sets the flag and returns its old value, so only the first call logs. Changes
    // made later through the returned reference are not logged.
    if (!std::exchange(isBannerLogged, true)) LogSettings(false);
    return banner;
}

void CPAnimRemoteSettings::LogSettings(bool isIcon) const {
    const PromoAnimationSettings& settings = isIcon ? icon : banner;
    std::string text = isIcon ? "icon settings:" : "banner settings:";
    auto add = [&](const char* name, const auto& value) { text += Corvane::Format("\n   * {0} = {1}", name, value); };

    add("intro", settings.useIntro);
    // The delay is listed only when intro and background are both on: a banner with just the intro
    // gets two lines, intro and bckg.
    if (settings.useIntro && settings.useBckg) add("switch delay", settings.switchDelay.ToString());
    add("bckg", settings.useBckg);
    if (settings.useBckg) add("bckg delay", settings.bckgDelay.ToString());
    if (isIcon && !settings.disabled()) {
        add("tie to visibility", tieIconAnimToVisibility);
        if (tieIconAnimToVisibility) add("visibility proportion", visibilityProportion);
    }
    LogFactory::CreateFor<CPAnimRemoteSettings>(LogConstants::PromoUsageLogAnimation).Info(text);
}

} // namespace Orvel::ToolKit::CrossPromotion
