/*
 * Runs held calls in order on a worker thread once Release hands them over.
 */
#include "ads/stand_in/CallbackThread.h"

#include "corvane/core/Log.h"
#include "corvane/core/MainThread.h"

#include <utility>

namespace Orvel::ToolKit::AdvertisementService::StandIn {

using namespace Corvane;

void CallbackThread::Release() {
    if (held.empty()) return;
    {
        std::lock_guard hold(lock);
        for (auto& call : held) released.push_back(std::move(call));
        if (!std::exchange(isWorking, true)) WorkerThreads::Run([this] { Work(); });
    }
    held.clear();
    // Outside the lock, because Work needs it to get done.
    if (WorkerThreads::WaitsEachFrame()) Finish();
}

void CallbackThread::Finish() { WorkerThreads::Finish(); }

void CallbackThread::Work() {
    std::unique_lock hold(lock);
    while (!released.empty()) {
        std::function<void()> call = std::move(released.front());
        released.pop_front();
        hold.unlock();
        Guarded("ad network", call);
        call = nullptr; // it may be the last to hold an ad
        hold.lock();
    }
    // Cleared under the lock that saw the queue empty, so a Release either reaches this loop or
    // starts a new one.
    isWorking = false;
}

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
