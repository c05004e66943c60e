#pragma once
#include "ads/network/IAdSdk.h"
#include "ads/records/ICommonAdSettings.h"
#include "corvane/core/Event.h"

namespace Orvel::ToolKit::AdvertisementService {

/// Starts the network. It has to be a service, or part of one.
class SdkInitializer {
public:
    explicit SdkInitializer(Sdk::IAdSdk& sdk) : sdk(sdk) {}

    /// On the main thread, each time that the network has answered, ready or not.
    Corvane::Event<> OnInitialized;

    NetworkStatus Status() const { return status; }
    /// Tells the network who the audience is, and begins its start.
    void Execute(const ICommonAdSettings& adSettings);

private:
    void HandleInitCompleteAction(const Sdk::InitializationStatus& adapters);

    Sdk::IAdSdk& sdk;
    const Corvane::OwnerLife life = Corvane::LifeOf(this);
    std::atomic<NetworkStatus> status = NetworkStatus::Created;
};
using ISdkInitializer = SdkInitializer;

} // namespace Orvel::ToolKit::AdvertisementService
