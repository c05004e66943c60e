#pragma once
#include "corvane/core/Arguments.h"
#include "menus/parental_gate/IParentalGateMenu.h"
#include "menus/rate_app/AnalyticsTracker.h"
#include "menus/rate_app/IRateAppEngine.h"
#include "menus/rate_app/IRateAppLogic.h"
#include "menus/side_menus/IShareMenu.h"
#include "menus/side_menus/ISupportEngine.h"

namespace Orvel::ToolKit::StandardMenus {

/// The ways and outcomes of StandardRateAppLogic, as a graph that is built anew for each answer. So two runs know
/// nothing of each other, and each ends with its own callback. Its gates have the source Default, and nothing is
/// placed like the rate menu.
class WorkflowRateAppLogic final : public IRateAppLogic {
public:
    WorkflowRateAppLogic(Corvane::Lazy<IRateAppEngine> rateAppEngine, AnalyticsTracker& analyticsTracker,
                         IParentalGateMenu& parentalGateMenu, IContactUsMenu& contactUsMenu, IShareMenu& shareMenu,
                         ISupportEngine& supportEngine);

    void Execute(const RateAppEventArgs& rateAppResponse, RateAppFinishCallback finishCallback) override;
    void ApplicationPaused(bool) override {}

private:
    Corvane::Lazy<IRateAppEngine> rateAppEngine; // which needs this logic to be built
    AnalyticsTracker& analyticsTracker;
    IParentalGateMenu& parentalGateMenu;
    IContactUsMenu& contactUsMenu;
    IShareMenu& shareMenu;
    ISupportEngine& supportEngine;
};

} // namespace Orvel::ToolKit::StandardMenus
