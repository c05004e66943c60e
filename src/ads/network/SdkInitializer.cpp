/*
 * Tells the network about the audience, starts it, and turns its answer into a status and an
 * event. Execute begins the start; HandleInitCompleteAction receives the answer, sets the status
 * at once and leaves OnInitialized to the dispatcher.
 */
#include "ads/network/SdkInitializer.h"

#include "corvane/system/DateTime.h"
#include "corvane/system/Device.h"
#include "foundation/threading/CorvaneDispatcher.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::AdvertisementService {

using namespace Corvane;

/// A switch that is off says nothing to the network. "Not for children" would be a claim about who plays, and nobody
/// knows that.
static Sdk::RequestConfiguration ConfigurationFor(const ICommonAdSettings& adSettings) {
    Sdk::RequestConfiguration configuration;
    // Test devices are named in development builds alone; elsewhere the list stays empty.
    if (ThisDevice().isDevelopmentBuild) {
        configuration.testDeviceIds = adSettings.TestDeviceIds();
        configuration.testDeviceIds.push_back("SIMULATOR");
    }
    if (adSettings.ForChild()) configuration.isChildDirected = true;
    if (adSettings.ForUnderAge()) configuration.isUnderAgeOfConsent = true;
    configuration.maxAdContentRating = adSettings.ContentRating();
    return configuration;
}

void SdkInitializer::Execute(const ICommonAdSettings& adSettings) {
    // Set before the call, since an answer that came during Initialize would otherwise be
    // overwritten.
    status = NetworkStatus::InProgressInitialization;
    sdk.SetRequestConfiguration(ConfigurationFor(adSettings));
    sdk.Initialize(std::bind_front(&SdkInitializer::HandleInitCompleteAction, this));
}

void SdkInitializer::HandleInitCompleteAction(const Sdk::InitializationStatus& adapters) {
    ILog& log = LogFactory::CreateFor<SdkInitializer>(LogTag);
    log.Debug("The ad network's initialization is complete");
    // One ready adapter is enough: of two with one ready, the status is IsReady and both lines are
    // logged as Info. With none ready, or no adapters, it is Broken.
    const bool isReady = std::ranges::any_of(adapters, [](const auto& each) { return each.second.isReady; });
    for (const auto& [name, adapter] : adapters) {
        const std::string line = Format("Adapter {0} is {1}: {2}, latency {3} ms", name,
                                        adapter.isReady ? "ready" : "not ready", adapter.description, adapter.latency);
        if (isReady)
            log.Info("{0} {1}", DateTime::UtcNow().ToText(), line);
        else
            log.Debug(line);
    }
    status = isReady ? NetworkStatus::IsReady : NetworkStatus::Broken;
    // The lambda has its own copy of life, so it can ask whether the owner still exists before it
    // touches this.
    CorvaneDispatcher::Dispatch([this, life = life] {
        if (life.GoesOn()) OnInitialized();
    });
}

} // namespace Orvel::ToolKit::AdvertisementService
