#pragma once
#include "menus/rate_app/RateAppEvents.h"
#include "menus/rate_app/ShowResult.h"

namespace Orvel::ToolKit::StandardMenus {

class RateAppSettings;

/// Asks parents how they like the app, and opens its page in the store.
///
///     engine.IncrementGameFinished();
///     engine.Show({}, {.Finished = [](auto&) { GoOn(); }});
class IRateAppEngine {
public:
    virtual ~IRateAppEngine() = default;

    // The games that were played decide when the menu may come.
    virtual void IncrementGameFinished() = 0;
    virtual void IncrementGameNotFinished() = 0;

    /// Begins a run with the rate menu, if that may come now or is forced. The events replace those of an earlier run,
    /// which then stay silent. A refusal fires nothing; a menu that can't be shown is an error line and ends the run.
    virtual ShowResult ShowExplained(const RateAppConfig& config, RateAppEvents events) = 0;
    bool Show(const RateAppConfig& config, RateAppEvents events) {
        return ShowExplained(config, std::move(events)) == ShowResult::Success;
    }
    /// Tells the run's events, once. What they throw is logged. They may begin the next run; but a rate menu that has
    /// just answered is there until the end of the frame, and no second one comes beside it.
    virtual void Finish(const RateAppFinishEventArgs& args) = 0;

    /// Opens the store, without a menu and without a gate, and takes the app for rated. Unless it is forced, only when
    /// the menu might come now; false otherwise.
    virtual bool TryOpenSystemRate(bool force) = 0;

    /// Reports a step of a run.
    virtual void SendAnalytics(const RateAppFinishEventArgs& args) = 0;
    virtual RateAppSettings& Settings() = 0;
    virtual void PrintSettings() = 0;
};

} // namespace Orvel::ToolKit::StandardMenus
