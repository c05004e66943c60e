#pragma once
#include "corvane/core/Container.h"
#include "services/analytics/AnalyticsFilters.h"
#include "services/analytics/cloud/CloudAnalyticsSettings.h"
#include "services/analytics/cloud/ICloudAnalyticsConfigurator.h"
#include "services/analytics/ids/IAnalyticsId.h"

namespace Orvel::ToolKit::Analytics {

/// Sets up analytics in a container. Clients get each event, and filters are asked, in the order of their binding:
///
///     DiAnalytics(container).BindOrvelAnalyticsId().BindSimulated().BindCloudAnalytics().BindFirstOpenTime();
class AnalyticsInject {
public:
    explicit AnalyticsInject(Corvane::Container& container) : container(container) {}

    template<class T> AnalyticsInject& BindClient() { return Bind<T, IAnalyticsClient>(); }
    template<class T> AnalyticsInject& BindCommonFilter() { return Bind<T, ICommonAnalyticsFilter>(); }
    /// Each client asks for its filter by an identifier of its own.
    template<class T> AnalyticsInject& BindClientFilter(std::string id) { return Bind<T, IAnalyticsFilter>(id); }
    template<class T> AnalyticsInject& BindAnalyticsId(std::string id) { return Bind<T, IAnalyticsId>(id); }
    /// Puts an EventsConcurrentQueue before every client.
    AnalyticsInject& UseQueueProxy();

    /// The client that only writes to the log.
    AnalyticsInject& BindSimulated();
    /// "analytics_id_orvel"; it needs the shared preferences.
    AnalyticsInject& BindOrvelAnalyticsId();
    AnalyticsInject& BindFirstOpenTime();
    /// Counts sessions, and reports them and the first opening.
    AnalyticsInject& BindFirsOpen();

    /// The cloud's client and "analytics_id_cloud"; they need the cloud, the maker's id and the first-open time.
    AnalyticsInject& BindCloudAnalytics(CloudAnalyticsSettings settings = {});
    template<class T> AnalyticsInject& AddCloudAnalyticsConfiguration() {
        return Bind<T, ICloudAnalyticsConfigurator>();
    }

    /// The attribution client and its filter; also what starts the service, unless such a thing is bound already.
    AnalyticsInject& BindAttribution();
    /// "analytics_id_attribution".
    AnalyticsInject& BindAttributionId();

private:
    template<class T, class Contract> AnalyticsInject& Bind(const std::string& id = {}) {
        container.Bind<T>().template To<Contract>().WithId(id);
        return *this;
    }

    Corvane::Container& container;
};

/// Binds IAnalyticsService, and the hub, which loads at launch.
AnalyticsInject DiAnalytics(Corvane::Container& container);

/// Binds ZtkSomeAnalytics, which needs an ICountryAnalyzer and the dispatcher.
Corvane::Container& BindSomeAnalytics(Corvane::Container& container);

} // namespace Orvel::ToolKit::Analytics
