/*
 * Starts the network and turns the status it reaches into the outcome of a task that the caller
 * can wait for.
 */
#include "ads/network/AdSdkNetwork.h"

namespace Orvel::ToolKit::AdvertisementService {

std::shared_ptr<LoadingTask> AdSdkNetwork::Initialize(const ICommonAdSettings& adSettings) {
    settings.Build();
    auto task = std::make_shared<LoadingTask>();
    // Added before Execute, so that no answer is missed. Any other status leaves the task as it
    // was.
    initializer.OnInitialized.Add(this, [this, task] {
        if (Status() == NetworkStatus::IsReady) task->status = InstructionStatus::Completed;
        if (Status() == NetworkStatus::Broken) task->status = InstructionStatus::Faulted;
    });
    initializer.Execute(adSettings);
    return task;
}

} // namespace Orvel::ToolKit::AdvertisementService
