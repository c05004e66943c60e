#pragma once
#include "corvane/core/Container.h"
#include "services/reachability/INetworkService.h"

namespace Orvel::ToolKit::Network {

/// Guesses all from the way by which the device reaches the internet. Throws OutOfRange for a way that it doesn't know.
class NetworkServiceBase : public INetworkService {
public:
    int GetPingValue() const override { return 0; }
    StreamBandwidthKbps GetLinkDownstreamBandwidthKbps() const override;
    int GetNetworkSpeed() const override;
    Corvane::Reachability GetInternetReachability() const final { return Corvane::ThisDevice().reachability; }
};
using EditorNetworkServiceMock = NetworkServiceBase;

/// Tells the ping and the speed that the device has measured; other threads than the main one get the guessed speed.
class AndroidNetworkService final : public NetworkServiceBase, public Corvane::IInitializable {
public:
    AndroidNetworkService();
    void Initialize() override;

    int GetPingValue() const override { return Corvane::ThisDevice().ping; }
    int GetNetworkSpeed() const override;
    /// The mobile network that is as fast as this one.
    StreamBandwidthKbps GetKbps() const;

private:
    const int mainThreadId;
};

/// Binds it; ask for it as INetworkService&.
Corvane::Container& BindNetworkService(Corvane::Container& container);

} // namespace Orvel::ToolKit::Network
