/*
 * Fills the container with the engine, its report service, its action handler and a client behind
 * ICampaignClient. A chain calls one of the two client methods, since each binds its own client to
 * that interface. Both also bind OrchestratorCampaignClient and its option.
 */
#include "framework/campaign/MonetizationCampaignBinder.h"

#include "corvane/core/ValueTypes.h"
#include "framework/campaign/CampaignAnalytics.h"
#include "framework/ui/SpinnerFactory.h"
#include "services/options/Configure.h"

namespace Orvel::Template::Vizu {

using Binder = MonetizationCampaignBinder;

Binder& Binder::BindMainDependencies(const CampaignEngineActionMap& actionsMap) {
    container.Bind<CampaignEngine>();
    container.Bind<MonetizationCampaignReportService>();
    container.Bind<ViewActionHandler>().Single(actionsMap);
    return *this;
}

Binder& Binder::BindImmutableFlowClient() {
    container.Bind<OrchestratorCampaignClient>();
    container.Bind<ImmutableFlowCampaignClient>().To<ICampaignClient>();
    // The orchestrator's constructor takes the option, so it is needed here, too; the default is a
    // map without rules.
    return BindOrchestratorOption({});
}

Binder& Binder::BindOrchestratorClient(PlacementConfigMap defaultValue) {
    // Bound to itself as well, so that RegisterUnits can be reached beside the interface.
    container.Bind<OrchestratorCampaignClient>().To<ICampaignClient>().ToSelf();
    return BindOrchestratorOption(std::move(defaultValue));
}

Binder& Binder::BindOrchestratorOption(PlacementConfigMap defaultValue) {
    ToolKit::Configuration::Configure(container, ToolKit::AppAnalyticsKey("ui", "popup"), std::move(defaultValue));
    return *this;
}

Binder& Binder::BindMainAnalytics() { return Bind<CampaignAnalyticsSubscriber>(); }

Binder& Binder::BindOrchestratorAnalytics() { return Bind<OrchestratorAnalyticsSubscriber>(); }

} // namespace Orvel::Template::Vizu
