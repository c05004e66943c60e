#pragma once
#include "ads/records/AdRemotes.h"
#include "services/analytics/IAnalyticsService.h"
#include "services/options/IOptions.h"
#include "services/reachability/INetworkService.h"

#include <map>

namespace Orvel::ToolKit::AdvertisementService {

/// Tells whether the connection is good enough to ask for an ad. Main thread only.
class NetworkReachabilityService {
public:
    static constexpr int UsableSpeed = 128;

    NetworkReachabilityService(Network::INetworkService& networkService,
                               Configuration::IOptions<InternetConnectionEventConfig>& options,
                               Analytics::IAnalyticsService& analyticsService)
        : networkService(networkService),
          options(options),
          analyticsService(analyticsService) {}

    /// Also reports what has changed: the speed since this action last asked, and the answer since anybody did.
    bool HasInternetConnection(RequestAction requestAction);
    /// Reports nothing.
    int GetNetworkSpeed() const { return networkService.GetNetworkSpeed(); }

private:
    void ReportSpeed(RequestAction requestAction, int speed);
    void ReportConnection(bool isConnected);

    Network::INetworkService& networkService;
    Configuration::IOptions<InternetConnectionEventConfig>& options;
    Analytics::IAnalyticsService& analyticsService;
    std::map<RequestAction, int> lastSpeeds;
    bool wasConnected = false;
};

} // namespace Orvel::ToolKit::AdvertisementService
