#pragma once
#include "corvane/core/Arguments.h"
#include "menus/rate_app/AnalyticsTracker.h"
#include "menus/rate_app/IRateAppEngine.h"
#include "menus/rate_app/IRateAppLogic.h"
#include "menus/side_menus/ISupportEngine.h"

namespace Orvel::ToolKit::StandardMenus {

/// Leads a parent on, one step at a time; the server may leave out what is in brackets:
///
///     a good answer:  (gate), store, (share menu, gate, share sheet)
///     a bad one:      (contact menu), gate, mail
///
/// An answer that comes while a gate or a menu is open is ignored. It has to be the logic of RateAppServiceLocator.
class StandardRateAppLogic final : public IRateAppLogic {
public:
    StandardRateAppLogic(AnalyticsTracker& analyticsTracker, Corvane::Lazy<IRateAppEngine> rateAppEngine,
                         ISupportEngine& supportEngine);

    void Execute(const RateAppEventArgs& rateAppResponse, RateAppFinishCallback finishCallback) override;
    void ApplicationPaused(bool state) override;

private:
    void Tell(const IRateAppState::EventArgs& args, const RateAppConfig& config);

    AnalyticsTracker& analyticsTracker;
    Corvane::Lazy<IRateAppEngine> rateAppEngine; // which needs this logic to be built
    ISupportEngine& supportEngine;
};

} // namespace Orvel::ToolKit::StandardMenus
