/*
 * Two analytics events that enclose the time of the logo. LoadingState sends the first before it
 * starts the units, and GameplayState sends the second straight after it has hidden the splash.
 */
#pragma once
#include "services/analytics/IAnalyticsEvent.h"

namespace Orvel::Yumbalo {

/// The launch has begun behind the logo.
struct AppScOpenLogoEvent final : ToolKit::Analytics::IAnalyticsEvent {
    ToolKit::AnalyticsKey Key() const override { return ToolKit::AppAnalyticsKey("sc", "openLogo"); }
    ToolKit::Analytics::Parameters ToDictionary() const override { return ToolKit::Analytics::SingleValue(""); }
};

/// The logo has gone.
struct AppScCloseLogoEvent final : ToolKit::Analytics::IAnalyticsEvent {
    // Shares "sc" with the opening event and differs only in the second part.
    ToolKit::AnalyticsKey Key() const override { return ToolKit::AppAnalyticsKey("sc", "closeLogo"); }
    ToolKit::Analytics::Parameters ToDictionary() const override { return ToolKit::Analytics::SingleValue(""); }
};

} // namespace Orvel::Yumbalo
