#pragma once
#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace Corvane {

/// A few threads that share out one job at a time with the thread that gives it.
class Workers {
public:
    explicit Workers(int helpers);
    ~Workers();

    /// Calls `work` once for every number below `parts`, in any order and on several threads, and returns when all is
    /// done. `work` must not throw.
    void Run(int parts, const std::function<void(int)>& work);

private:
    void Help();
    void TakeParts(std::unique_lock<std::mutex>& lock);

    std::mutex mutex;
    std::condition_variable wake, done;
    const std::function<void(int)>* job = nullptr;
    int next = 0, count = 0, unfinished = 0;
    bool stopping = false;
    std::vector<std::thread> threads;
};

} // namespace Corvane
