/*
 * Fills a Corvane container with what the advertising services need. The Bind methods choose an
 * implementation, the Register methods supply the status and display options that AdService takes
 * in its constructor, and ConfigureAdService adds the remote options. Each returns the builder, so
 * that the calls can be chained.
 */
#include "ads/service/AdServiceBuilder.h"

#include "ads/events/AdEventsHandler.h"
#include "ads/legacy/ObsoleteAdService.h"
#include "ads/legacy/OutdatedSystemInstaller.h"
#include "ads/records/AdKeys.h"
#include "ads/records/AdSettings.h"
#include "ads/records/DefaultAdDisplayOptions.h"
#include "ads/service/AdService.h"
#include "ads/service/FakeAdService.h"
#include "foundation/services/InjectExtensions.h"
#include "services/options/Configure.h"

namespace Orvel::ToolKit::AdvertisementService {

using namespace Configuration;

namespace {
/// Whether a unit that has failed is asked once more.
struct RepeatedRequests : ParametersObject<bool> {
    explicit RepeatedRequests(IConfigurationSource& source)
        : Options(source, AdvertisementAnalyticsKey("repeatedRequests"), true) {}
};
} // namespace

// Shared by the real and the fake service. AdSettings is bound under two contracts because
// AdService asks for the wider one and the health checker for the other.
static void BindSettingsAndEvents(Corvane::Container& container) {
    container.Bind<AdSettings>().To<ICommonAdvertisementServiceSettings, ICommonAdSettings>();
    BindAdEvents(container);
}

AdServiceBuilder& AdServiceBuilder::BindAdService() {
    BindSettingsAndEvents(Container);
    // The loader and the reachability service are bound under their own types, since AdService
    // takes them as concrete classes and not through an interface.
    Container.Bind<MultiAdUnitLoader>();
    Container.Bind<NetworkReachabilityService>();
    return Bind<AdService, IAdService>();
}

AdServiceBuilder& AdServiceBuilder::BindLegacyAdService() {
    // IAdService is not bound here, so this alone doesn't give the container an ad service.
    BindSingletonComponent<ObsoleteAdService>(Container);
    return Bind<OutdatedSystemInstaller, Corvane::IInitializable>();
}

AdServiceBuilder& AdServiceBuilder::BindFakeAdService() {
    BindSettingsAndEvents(Container);
    return Bind<FakeAdService, IAdService>();
}

AdServiceBuilder& AdServiceBuilder::RegisterAdServiceStatus(IAdServiceStatus& status) {
    Container.Bind<IAdServiceStatus>().FromInstance(status);
    return *this;
}

AdServiceBuilder& AdServiceBuilder::RegisterDisplayOptions(IAdDisplayOptions* options) {
    // The explicit type argument selects the template overload, so this doesn't call itself; the
    // container then builds the default options.
    if (!options) return RegisterDisplayOptions<DefaultAdDisplayOptions>();
    Container.Bind<IAdDisplayOptions>().FromInstance(*options);
    return *this;
}

AdServiceBuilder& AdServiceBuilder::ConfigureAdService(const MainSettings& mainSettings,
                                                       const AdRestrictions& restrictions,
                                                       const AdOptionalSettings& optionalSettings,
                                                       const InternetConnectionEventConfig& connectionEvents) {
    Configure(Container, AdKeys::RemoteAdMainSettings, mainSettings);
    Configure(Container, AdKeys::RemoteAdRestrictions, restrictions);
    Configure(Container, AdKeys::RemoteAdOptionalSettings, optionalSettings);
    Configure(Container, AdKeys::InternetConnectionEventConfig, connectionEvents);
    // Unlike the four above, this one takes no value from the caller.
    Configure<RepeatedRequests, bool>(Container, "repeated_requests_config");
    return *this;
}

} // namespace Orvel::ToolKit::AdvertisementService
