#pragma once
#include "menus/rate_app/RateAppEvents.h"

#include <memory>
#include <variant>

namespace Orvel::ToolKit::StandardMenus {

struct PauseStateEventArgs {
    bool Paused = false; // false: the application has come back
};

/// One step of a run.
class IRateAppState {
public:
    using EventArgs = std::variant<RateButtonEventArgs, PauseStateEventArgs>;

    virtual ~IRateAppState() = default;
    /// With an answer comes the request of its run, with a pause an empty one.
    virtual void Execute(const EventArgs& args, const RateAppConfig& config) = 0;
    /// What it waits for has gone without a word, so it will never go on.
    virtual bool IsAbandoned() const { return false; }
};

/// What follows an answer of the rate menu.
class IRateAppLogic {
public:
    virtual ~IRateAppLogic() = default;

    /// The run ends with the callback, which may be absent, or with IRateAppEngine::Finish.
    virtual void Execute(const RateAppEventArgs& rateAppResponse, RateAppFinishCallback finishCallback) = 0;
    virtual void ApplicationPaused(bool state) = 0;

    /// The present step, for a logic that has steps; none at first.
    std::shared_ptr<IRateAppState> State;
};

} // namespace Orvel::ToolKit::StandardMenus
