#pragma once
#include "menus/rate_app/RateAppEvents.h"

namespace Orvel::ToolKit::StandardMenus {

class RateAppSettings;

class AnalyticsTracker {
public:
    explicit AnalyticsTracker(RateAppSettings& rateAppSettings) : rateAppSettings(rateAppSettings) {}

    /// Reports a step of a rating, with the menu's design and how often it has been shown.
    void Send(const RateAppFinishEventArgs& args) const;

private:
    RateAppSettings& rateAppSettings;
};

} // namespace Orvel::ToolKit::StandardMenus
