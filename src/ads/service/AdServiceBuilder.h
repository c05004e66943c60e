#pragma once
#include "ads/records/AdRemotes.h"
#include "ads/records/IAdDisplayOptions.h"
#include "ads/service/IAdService.h"
#include "corvane/core/Container.h"

namespace Orvel::ToolKit::AdvertisementService {

/// Sets up advertising in a container; networks and analytics are added by functions that take the builder.
///
///     auto ads = DiAdService(container);
///     ads.BindAdService().RegisterAdServiceStatus<AlwaysOn>().RegisterDisplayOptions<Options>().ConfigureAdService();
struct AdServiceBuilder {
    Corvane::Container& Container;

    /// The service with its settings, events and loaders. It starts when somebody first needs it.
    AdServiceBuilder& BindAdService();
    /// Beside one of the others, for code that no container builds: see the folder `legacy`.
    AdServiceBuilder& BindLegacyAdService();
    /// Settings and events as with the real service, but there never is an ad.
    AdServiceBuilder& BindFakeAdService();

    // An instance has to outlive the container.
    AdServiceBuilder& RegisterAdServiceStatus(IAdServiceStatus& status);
    template<class T> AdServiceBuilder& RegisterAdServiceStatus() { return Bind<T, IAdServiceStatus>(); }
    /// Null: DefaultAdDisplayOptions.
    AdServiceBuilder& RegisterDisplayOptions(IAdDisplayOptions* options);
    template<class T> AdServiceBuilder& RegisterDisplayOptions() { return Bind<T, IAdDisplayOptions>(); }

    /// The options of the remote configuration, with what holds while the server says nothing.
    AdServiceBuilder& ConfigureAdService(const MainSettings& mainSettings = {}, const AdRestrictions& restrictions = {},
                                         const AdOptionalSettings& optionalSettings = {},
                                         const InternetConnectionEventConfig& connectionEvents = {});

private:
    template<class T, class Contract> AdServiceBuilder& Bind() {
        Container.Bind<T>().template To<Contract>();
        return *this;
    }
};
using IAdServiceBuilder = AdServiceBuilder;

inline AdServiceBuilder DiAdService(Corvane::Container& container) { return {container}; }

} // namespace Orvel::ToolKit::AdvertisementService
