/*
 * Answers questions about the network from what the device reports. The base class derives a
 * bandwidth from the reachability and a speed from that bandwidth. The Android class reports the
 * measured speed, but only on the thread that constructed it, and GetKbps sorts that speed into a
 * mobile network class.
 */
#include "services/reachability/NetworkService.h"

#include "services/logging/LogFactory.h"

#include <atomic>

namespace Orvel::ToolKit::Network {

using namespace Corvane;
using enum StreamBandwidthKbps;

static ILog& Logger() { return LogFactory::CreateFor<NetworkServiceBase>("ToolKit-NetworkService"); }

/// Counts from 1, in the order in which threads come here.
static int ThreadId() {
    // The counter is shared and atomic, the id is made once per thread: the first caller keeps 1,
    // the next 2.
    static std::atomic<int> last = 0;
    thread_local const int id = ++last;
    return id;
}

StreamBandwidthKbps NetworkServiceBase::GetLinkDownstreamBandwidthKbps() const {
    switch (GetInternetReachability()) {
    case Reachability::None: return None;
    case Reachability::Carrier: return LTE_A;
    case Reachability::LocalNetwork: return Wi_Fi;
    }
    throw OutOfRange(Format("there is no reachability {0}", int(GetInternetReachability())));
}

int NetworkServiceBase::GetNetworkSpeed() const { return GetLinkDownstreamBandwidthKbps() == None ? 0 : 3000; }

// Whichever thread constructs the service counts as the main one from then on.
AndroidNetworkService::AndroidNetworkService() : mainThreadId(ThreadId()) {}

void AndroidNetworkService::Initialize() { Logger().Debug("Start service"); }

int AndroidNetworkService::GetNetworkSpeed() const {
    Logger().Info("GetNetworkSpeed! CurrentThread - {0}; NetworkServiceBase Thread - {1}", ThreadId(), mainThreadId);
    if (ThreadId() != mainThreadId) return NetworkServiceBase::GetNetworkSpeed();
    return GetInternetReachability() == Reachability::None ? 0 : ThisDevice().networkSpeed;
}

StreamBandwidthKbps AndroidNetworkService::GetKbps() const {
    // On another thread with a connection this is the guessed 3000, hence UMTS. Bounds differ: 110
    // is already EDGE, 128 still is.
    const int speed = GetNetworkSpeed();
    if (speed < 28) return GSM;
    if (speed < 110) return GPRS;
    if (speed <= 128) return EDGE;
    if (speed <= 3600) return UMTS;
    if (speed <= 14'400) return HSPA;
    if (speed <= 50'000) return HSPA_Plus;
    return speed <= 500'000 ? LTE : LTE_A;
}

Container& BindNetworkService(Container& container) {
    container.Bind<AndroidNetworkService>().To<INetworkService, IInitializable>().NonLazy();
    return container;
}

} // namespace Orvel::ToolKit::Network
