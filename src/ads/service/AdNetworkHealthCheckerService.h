#pragma once
#include "ads/network/IAdNetwork.h"
#include "corvane/core/Arguments.h"
#include "corvane/core/Event.h"
#include "foundation/threading/ICoroutineRunner.h"

namespace Orvel::ToolKit::AdvertisementService {

/// Initializes the ad networks as soon as the device is online, and tries a broken one again for as long as it takes.
class AdNetworkHealthCheckerService {
public:
    /// Throws when two networks have the same alias.
    AdNetworkHealthCheckerService(Corvane::Ref<ICoroutineRunner> coroutineRunner, ICommonAdSettings& adSettings,
                                  Corvane::Every<IAdNetwork> adNetworks);

    /// It isn't worth waiting any longer: after each second in which no further network has become ready, and a last
    /// time when all are. Never without networks.
    Corvane::Event<> InitializationComplete;

    /// Whether the device is in any network, however slow.
    static bool HasInternetConnection();

    /// Call it once; it has to outlive what it starts on the runner.
    void Start();
    /// Ends the event; the networks are still tried.
    void Dispose() { readinessPoll.Stop(); }

private:
    Corvane::Routine InitializeNetworks();
    Corvane::Routine InitializeUntilItWorks(IAdNetwork& network);
    Corvane::Routine WaitForConnection();
    Corvane::Routine PollReadiness();

    Corvane::Ref<ICoroutineRunner> coroutineRunner;
    ICommonAdSettings& adSettings;
    Corvane::Every<IAdNetwork> adNetworks;
    Corvane::RoutineHandle readinessPoll;
};

} // namespace Orvel::ToolKit::AdvertisementService
