#pragma once
#include "ads/network/AdSdkAdIds.h"
#include "ads/network/Request.h"
#include "ads/service/AdServiceBuilder.h"

namespace Orvel::ToolKit::AdvertisementService {

/// Binds IAdNetwork, with the stand-in behind it.
AdServiceBuilder& AddAdSdk(AdServiceBuilder& builder);
/// The units that hold while the server names none.
AdServiceBuilder& ConfigureAdSdk(AdServiceBuilder& builder, const AdSdkAdIds& defaultAdIds = {});

/// After AddAdSdk.
template<class T> AdServiceBuilder& BindCustomAdSdkRequestFactory(AdServiceBuilder& builder) {
    builder.Container.Unbind<IRequestFactory>();
    builder.Container.Bind<T>().template To<IRequestFactory>();
    return builder;
}

/// All that lies behind the loaders: BindAdAnalytics, AddAdSdk and ConfigureAdSdk.
AdServiceBuilder& BindAdNetwork(AdServiceBuilder& builder, const AdSdkAdIds& defaultAdIds);

} // namespace Orvel::ToolKit::AdvertisementService
