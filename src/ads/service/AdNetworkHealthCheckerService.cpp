/*
 * Brings up the ad networks once there is a connection and tells when they can be used. Start runs
 * two coroutines side by side: one waits for the connection and gives each network a retry loop of
 * its own, so a failing one doesn't hold up the others; the second looks at each network's Status
 * every second until all are ready.
 */
#include "ads/service/AdNetworkHealthCheckerService.h"

#include "corvane/system/Device.h"
#include "services/logging/LogFactory.h"

#include <set>

namespace Orvel::ToolKit::AdvertisementService {

using namespace Corvane;

static ILog& Logger() { return LogFactory::CreateFor<AdNetworkHealthCheckerService>(LogTag); }

AdNetworkHealthCheckerService::AdNetworkHealthCheckerService(Ref<ICoroutineRunner> coroutineRunner,
                                                             ICommonAdSettings& adSettings,
                                                             Every<IAdNetwork> adNetworks)
    : coroutineRunner(coroutineRunner),
      adSettings(adSettings),
      adNetworks(adNetworks) {
    // Two networks with one alias stop the construction, before any coroutine runs.
    std::set<std::string> aliases;
    for (IAdNetwork* network : adNetworks)
        if (!aliases.insert(network->Alias()).second)
            throw InvalidOperation("two ad networks have the alias " + network->Alias());
}

bool AdNetworkHealthCheckerService::HasInternetConnection() { return ThisDevice().reachability != Reachability::None; }

void AdNetworkHealthCheckerService::Start() {
    coroutineRunner->StartCoroutine(InitializeNetworks());
    readinessPoll = coroutineRunner->StartCoroutine(PollReadiness());
}

Routine AdNetworkHealthCheckerService::InitializeNetworks() {
    co_yield WaitForConnection();
    for (IAdNetwork* network : adNetworks) coroutineRunner->StartCoroutine(InitializeUntilItWorks(*network));
}

Routine AdNetworkHealthCheckerService::InitializeUntilItWorks(IAdNetwork& network) {
    while (true) {
        const std::shared_ptr<LoadingTask> task = network.Initialize(adSettings);
        co_yield task;
        // Any other end, a cancelled task included, leads to another try.
        if (task->status == InstructionStatus::Completed) co_return;
        Logger().Error("ad network {0} initialization error", network.Alias());
        // The pause is needed even when online, where WaitForConnection returns at once and the
        // loop would retry without a break.
        co_yield RealSeconds(adSettings.DelayToCheckInternetConnection());
        co_yield WaitForConnection();
    }
}

Routine AdNetworkHealthCheckerService::WaitForConnection() {
    while (!HasInternetConnection()) {
        const int seconds = adSettings.DelayToCheckInternetConnection();
        Logger().Warning("Something wrong with Internet connection... Waiting for {0}s to try again...", seconds);
        co_yield RealSeconds(seconds);
    }
}

Routine AdNetworkHealthCheckerService::PollReadiness() {
    const auto all = std::distance(adNetworks.begin(), adNetworks.end());
    for (std::ptrdiff_t ready = 0; ready < all;) {
        co_yield RealSeconds(1);
        const auto before = ready;
        ready = std::ranges::count(adNetworks, NetworkStatus::IsReady, &IAdNetwork::Status);
        if (ready == all) Logger().Debug("All advertisement networks initialized");
        // Also called after a second in which no further network became ready, so it may come more
        // than once. With three networks and counts of 1, 1 and 3 it is called at the second and
        // third look.
        if (ready == all || ready <= before) InitializationComplete();
    }
}

} // namespace Orvel::ToolKit::AdvertisementService
