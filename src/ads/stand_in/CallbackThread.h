#pragma once
#include <deque>
#include <functional>
#include <mutex>
#include <vector>

namespace Orvel::ToolKit::AdvertisementService::StandIn {

/// Makes calls on a worker thread, one after another; what one throws is logged. It belongs to the main thread.
class CallbackThread {
public:
    ~CallbackThread() { Finish(); }

    /// Notes a call for the next Release.
    void Add(std::function<void()> call) { held.push_back(std::move(call)); }
    /// Lets those go. Where frames wait for the worker threads, it returns only when all have been made.
    void Release();
    /// Returns when no call that was let go is left.
    void Finish();

private:
    void Work();

    std::vector<std::function<void()>> held;

    std::mutex lock; // for the rest
    std::deque<std::function<void()>> released;
    bool isWorking = false;
};

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
