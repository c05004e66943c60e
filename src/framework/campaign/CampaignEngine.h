#pragma once
#include "framework/campaign/ICampaignClient.h"
#include "framework/campaign/IShowUnitFactory.h"
#include "framework/campaign/MonetizationCampaignReportService.h"

#include <map>

namespace Orvel::Template::Vizu {

class SpinnerFactory;

enum class CampaignEngineAction { Continue, Stop };
using CampaignEngineActionMap = std::map<ViewAction, CampaignEngineAction>;

/// Knows after which ends of a view no further unit is shown.
class ViewActionHandler {
public:
    explicit ViewActionHandler(const CampaignEngineActionMap& map) : campaignEngineActionMap(map) {}

    /// Continue, unless the map says otherwise.
    CampaignEngineAction GetCampaignEngineAction(const ViewAction& action) const {
        auto found = campaignEngineActionMap.find(action);
        return found == campaignEngineActionMap.end() ? CampaignEngineAction::Continue : found->second;
    }

private:
    CampaignEngineActionMap campaignEngineActionMap;
};

/// Shows the units of a placement one after another, and the spinner while one isn't ready.
class CampaignEngine {
public:
    /// Throws for two factories of one type.
    CampaignEngine(ICampaignClient& client, ViewActionHandler& viewActionHandler, SpinnerFactory& spinnerFactory,
                   MonetizationCampaignReportService& reportService, Corvane::Every<IShowUnitFactory> unitFactories);

    /// All views begin to load at once. A unit that can't be built or shown, or is too slow, gets an error result, and
    /// the next one follows. After a Stop the other views are left as they are. It fails for a placement that the
    /// client doesn't know. Begin no run before the last one has ended.
    Corvane::Task<> TryExecutePlacement(Placement placement);

private:
    struct PendingView {
        ShowUnit unit;
        Corvane::Task<ViewHandle> view;
    };
    std::vector<PendingView> GetCreateViewTasks(const std::vector<ShowUnit>& units);
    IShowUnitFactory& GetFactoryForUnit(const ShowUnit& unit) const;
    Corvane::Task<CampaignEngineAction> ShowWhenReady(PendingView pending);
    Corvane::Task<> WaitWithSpinner(PendingView pending);
    Corvane::Task<ViewResult> ExecuteView(ViewHandle view, ShowUnit unit);
    void ReportUnbuilt(const ShowUnit& unit, const std::exception_ptr& error);

    ICampaignClient& client;
    ViewActionHandler& viewActionHandler;
    SpinnerFactory& spinnerFactory;
    MonetizationCampaignReportService& reportService;
    std::map<ShowUnitType, Corvane::Link<IShowUnitFactory>> factories;
};

} // namespace Orvel::Template::Vizu
