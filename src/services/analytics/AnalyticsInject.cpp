/*
 * Binds the clients, filters, ids and session classes of analytics into a container. DiAnalytics
 * binds the service and its hub and returns a builder, whose methods add their bindings and hand
 * back the same builder for the next call. The hub receives the bound clients and common filters
 * through its constructor.
 */
#include "services/analytics/AnalyticsInject.h"

#include "services/analytics/AnalyticsDistributionHub.h"
#include "services/analytics/AnalyticsService.h"
#include "services/analytics/EventsConcurrentQueue.h"
#include "services/analytics/attribution/AttributionAnalyticsClient.h"
#include "services/analytics/cloud/CloudAnalyticsClient.h"
#include "services/analytics/cloud/CloudAnalyticsConfigurator.h"
#include "services/analytics/cloud/CloudUserInfo.h"
#include "services/analytics/ids/OrvelAnalyticsId.h"
#include "services/analytics/usage/FirstOpen.h"
#include "services/analytics/usage/SessionStartTrack.h"
#include "services/analytics/usage/ZtkSomeAnalytics.h"

namespace Orvel::ToolKit::Analytics {

using namespace Corvane;

AnalyticsInject DiAnalytics(Container& container) {
    // NonLazy because the constructor is what gives the static AnalyticsService its hub, even if
    // nobody asks for IAnalyticsService.
    container.Bind<AnalyticsServiceApi>().To<IAnalyticsService>().ToSelf().NonLazy();
    container.Bind<AnalyticsDistributionHub>().To<IAnalyticsDistributionHub, IServiceLoader>();
    // The builder holds a reference, so the container must outlive it. Store it by value: a
    // reference taken from a chain on this temporary dangles after the statement.
    return AnalyticsInject(container);
}

Container& BindSomeAnalytics(Container& container) {
    container.Bind<ZtkSomeAnalytics>().NonLazy();
    return container;
}

AnalyticsInject& AnalyticsInject::UseQueueProxy() {
    // The queue passes on its client's MetadataToken, so a common filter can still tell the class
    // behind it.
    container.Wrap<IAnalyticsClient, EventsConcurrentQueue>();
    return *this;
}

AnalyticsInject& AnalyticsInject::BindSimulated() { return BindClient<SimulatedAnalyticsClient>(); }

AnalyticsInject& AnalyticsInject::BindOrvelAnalyticsId() {
    return BindAnalyticsId<OrvelAnalyticsId>("analytics_id_orvel");
}

AnalyticsInject& AnalyticsInject::BindFirstOpenTime() {
    container.Bind<FirstOpenTime>().To<IFirstOpenTime, IInitializable>().ToSelf();
    return *this;
}

AnalyticsInject& AnalyticsInject::BindFirsOpen() {
    container.Bind<FirstOpen>().To<IInitializable>().ToSelf().NonLazy(); // reports before the session does
    container.Bind<SessionStartTrack>().To<IInitializable>().ToSelf().NonLazy();
    container.Bind<SessionNumber>().To<ISessionNumber>().ToSelf().FromNewComponent("SessionNumber").NonLazy();
    return *this;
}

AnalyticsInject& AnalyticsInject::BindCloudAnalytics(CloudAnalyticsSettings settings) {
    container.Bind<CloudAnalyticsClient>().To<IAnalyticsClient>().ToSelf();
    AddCloudAnalyticsConfiguration<CloudAnalyticsConfigurator>();
    container.Bind<CloudAnalyticsInstanceIdProvider>().To<IInitializable>().ToSelf();
    // The lambda keeps its own copy of the settings, so the caller's need not live on.
    container.Bind<CloudAnalyticsSettings>().FromFactory([settings](const Asker&) { return settings; });
    return BindAnalyticsId<CloudUserInfo>("analytics_id_cloud");
}

AnalyticsInject& AnalyticsInject::BindAttribution() {
    BindAttributionService(container);
    // Another initializer has to be bound before this call; one bound later does not keep the
    // default out.
    if (!container.IsBound<IAttributionAnalyticsInitialize>())
        container.Bind<DefaultAttributionInitialize>().To<IAttributionAnalyticsInitialize>().ToSelf().NonLazy();
    return BindClient<AttributionAnalyticsClient>().BindCommonFilter<AttributionAnalyticsFiler>();
}

AnalyticsInject& AnalyticsInject::BindAttributionId() {
    // BindAttribution makes this call too, so the id can be bound without the client.
    BindAttributionService(container);
    return BindAnalyticsId<AttributionAnalyticsId>("analytics_id_attribution");
}

} // namespace Orvel::ToolKit::Analytics
