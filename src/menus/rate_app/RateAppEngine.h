#pragma once
#include "menus/rate_app/IRateAppEngine.h"
#include "services/keys/AnalyticsKey.h"

namespace Orvel::ToolKit::StandardMenus {

/// IRateAppEngine for code that no container builds. What needs the engine throws before Initialize.
struct RateAppEngine {
    /// It lives as long as the world.
    static void Initialize(IRateAppEngine& rateAppEngine);

    /// Whatever is here when a run of TryShow or ForceShow ends is called, whatever the outcome.
    static std::function<void()>& Closed();
    static bool TryShow();
    static bool ForceShow();
    /// Ends the run, if there is one, without an action. What is on the screen stays.
    static void Close();

    static void IncrementGameFinished();
    static void IncrementGameNotFinished();
    static void SendAnalytics(const RateAppFinishEventArgs& args);
    static RateAppSettings& Settings();
    static void PrintSettings();
    static ToolKit::AnalyticsKey AnalyticsKey();
};

} // namespace Orvel::ToolKit::StandardMenus
