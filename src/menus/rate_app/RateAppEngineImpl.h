/*
 * Puts the rate menu, the logic after its answer, the settings and the analytics behind
 * IRateAppEngine. Callers report finished and unfinished games here, which raises the counters
 * that the settings weigh when asked whether the menu may come. Settings gives out that same
 * object, so a change made through it shows here as well.
 */
#pragma once
#include "menus/rate_app/AnalyticsTracker.h"
#include "menus/rate_app/IRateAppEngine.h"
#include "menus/rate_app/IRateAppLogic.h"
#include "menus/rate_app/RateAppSettings.h"

namespace Orvel::ToolKit::StandardMenus {

/// Shows the rate menu, and leaves what follows its answer to the logic.
class RateAppEngineImpl final : public IRateAppEngine {
public:
    RateAppEngineImpl(IRateAppMenu& rateAppMenu, IRateAppLogic& rateAppLogic, RateAppSettings& rateAppSettings,
                      AnalyticsTracker& analyticsTracker);

    void IncrementGameFinished() override { rateAppSettings.Preferences().IncrementGameFinished(); }
    void IncrementGameNotFinished() override { rateAppSettings.Preferences().IncrementGameNotFinished(); }

    ShowResult ShowExplained(const RateAppConfig& config, RateAppEvents events) override;
    void Finish(const RateAppFinishEventArgs& args) override;
    bool TryOpenSystemRate(bool force) override;

    void SendAnalytics(const RateAppFinishEventArgs& args) override { analyticsTracker.Send(args); }
    RateAppSettings& Settings() override { return rateAppSettings; }
    void PrintSettings() override { rateAppSettings.Print(); }

private:
    ShowResult ShowRateApp(const RateAppConfig& request);

    // None of the four is owned: they are held by reference and must outlive the engine.
    IRateAppMenu& rateAppMenu;
    IRateAppLogic& rateAppLogic;
    RateAppSettings& rateAppSettings;
    AnalyticsTracker& analyticsTracker;
    RateAppEvents events; // of the present run
};

} // namespace Orvel::ToolKit::StandardMenus
