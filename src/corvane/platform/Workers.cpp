/*
 * Lets the calling thread and the helpers work through one job together. `Run` publishes the job
 * under the mutex and wakes the helpers, then draws part numbers from `next` in `TakeParts` just
 * as they do.
 */
#include "corvane/platform/Workers.h"

namespace Corvane {

Workers::Workers(int helpers) {
    for (int i = 0; i < helpers; ++i) threads.emplace_back([this] { Help(); });
}

Workers::~Workers() {
    {
        std::lock_guard lock(mutex);
        stopping = true;
    }
    wake.notify_all();
    for (std::thread& thread : threads) thread.join();
}

void Workers::Run(int parts, const std::function<void(int)>& work) {
    std::unique_lock lock(mutex);
    job = &work;
    next = 0;
    count = unfinished = parts;
    wake.notify_all();
    TakeParts(lock);
    done.wait(lock, [this] { return unfinished == 0; });
}

void Workers::Help() {
    std::unique_lock lock(mutex);
    while (true) {
        wake.wait(lock, [this] { return stopping || next < count; });
        if (stopping) return;
        TakeParts(lock);
    }
}

void Workers::TakeParts(std::unique_lock<std::mutex>& lock) {
    while (next < count) {
        int part = next++;
        // Unlocked, so that others can draw parts meanwhile. `job` stays valid, since `Run`
        // returns only after `unfinished` has reached 0.
        lock.unlock();
        (*job)(part);
        lock.lock();
        if (--unfinished == 0) done.notify_one();
    }
}

} // namespace Corvane
