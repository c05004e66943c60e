/*
 * Registers with the container what the network side needs: the SDK, the ad factory, the network
 * and the request factory, and then the unit ids. Each function returns the builder it was given,
 * so that calls can be chained.
 */
#include "ads/network/AdSdkInject.h"

#include "ads/analytics/AdvertisingAnalytics.h"
#include "ads/network/AdSdkAdvertisementFactory.h"
#include "ads/network/AdSdkNetwork.h"
#include "ads/stand_in/StandInAdSdk.h"
#include "services/options/Configure.h"

namespace Orvel::ToolKit::AdvertisementService {

static void RegisterAdFactory(Corvane::Container& container) {
    container.Bind<AdSdkAdvertisementFactory>().To<IAdvertisementFactory, Corvane::IDisposable>().ToSelf();
}

AdServiceBuilder& AddAdSdk(AdServiceBuilder& builder) {
    Corvane::Container& container = builder.Container;
    container.Bind<StandIn::StandInAdSdk>().To<Sdk::IAdSdk, Corvane::ITickable, Corvane::IDisposable>();
    RegisterAdFactory(container);
    container.Bind<AdSdkNetwork>().To<IAdNetwork>();
    // The default one. BindCustomAdSdkRequestFactory unbinds it before binding its own, and so has
    // to come later.
    container.Bind<Request>().To<IRequestFactory>();
    return builder;
}

AdServiceBuilder& ConfigureAdSdk(AdServiceBuilder& builder, const AdSdkAdIds& defaultAdIds) {
    Configuration::Configure(builder.Container, AdSdkSettings::RemoteAdIds, defaultAdIds);
    return builder;
}

AdServiceBuilder& BindAdNetwork(AdServiceBuilder& builder, const AdSdkAdIds& defaultAdIds) {
    // Runs from the inside out: analytics first, then the network, then the unit ids.
    return ConfigureAdSdk(AddAdSdk(BindAdAnalytics(builder)), defaultAdIds);
}

} // namespace Orvel::ToolKit::AdvertisementService
