/*
 * Hands functions from one thread to another. Posted ones queue until RunPosted runs them on its
 * caller's thread; jobs go to a pool that starts its threads on demand. Both are taken out under a
 * lock but run without it, so they may post or start more, and through Guarded, so an exception
 * doesn't end the loop.
 */
#include "corvane/core/MainThread.h"

#include "corvane/core/Log.h"
#include "corvane/core/detail/FramePool.h"

#include <atomic>
#include <condition_variable>
#include <mutex>
#include <queue>
#include <thread>
#include <vector>

namespace Corvane {

namespace MainThread {

namespace {
std::atomic<std::thread::id> mainThread = std::this_thread::get_id();
std::mutex postLock;
std::vector<std::function<void()>> posted;
std::atomic<bool> anyPosted = false; // so that an idle frame takes no lock
} // namespace

bool IsCurrent() { return std::this_thread::get_id() == mainThread; }
void Claim() {
    mainThread = std::this_thread::get_id();
    FramePool::Claim();
}

void Post(std::function<void()> function) {
    std::lock_guard hold(postLock);
    posted.push_back(std::move(function));
    anyPosted = true;
}

void RunPosted() {
    if (!anyPosted) return;
    std::vector<std::function<void()>> batch;
    {
        std::lock_guard hold(postLock);
        batch.swap(posted);
        // Cleared under the same lock as the swap; cleared later, it could hide a function posted
        // in between.
        anyPosted = false;
    }
    for (const auto& function : batch) Guarded("posted", function);
}

} // namespace MainThread

namespace WorkerThreads {

namespace {
class Pool {
public:
    // Jobs still queued are run before the threads end, as Work returns only once the queue is
    // empty.
    ~Pool() {
        {
            std::lock_guard hold(lock);
            closing = true;
        }
        changed.notify_all();
        for (std::thread& thread : threads) thread.join();
    }
    void Run(std::function<void()> job) {
        std::lock_guard hold(lock);
        jobs.push(std::move(job));
        // With 2 threads, 1 of them busy, and only this job queued, 2 < 1 + 1 fails: the idle
        // thread takes it and none is added.
        if (threads.size() < limit && threads.size() < jobs.size() + busy) threads.emplace_back([this] { Work(); });
        // Finish waits on the same condition, so waking just one thread might miss the workers.
        changed.notify_all();
    }
    void Finish() {
        std::unique_lock hold(lock);
        // An empty queue isn't enough, since the last job may still run. A job mustn't call this:
        // it counts as busy itself and would wait for ever.
        changed.wait(hold, [this] { return jobs.empty() && busy == 0; });
    }

private:
    void Work() {
        std::unique_lock hold(lock);
        while (true) {
            changed.wait(hold, [this] { return closing || !jobs.empty(); });
            if (jobs.empty()) return;
            std::function<void()> job = std::move(jobs.front());
            jobs.pop();
            ++busy;
            hold.unlock();
            Guarded("worker thread", job);
            // Destroys what the job captured while the lock is free and before busy falls, so
            // Finish covers that too.
            job = nullptr;
            hold.lock();
            --busy;
            changed.notify_all();
        }
    }

    const std::size_t limit = 4;
    std::mutex lock;
    std::condition_variable changed;
    std::queue<std::function<void()>> jobs;
    std::vector<std::thread> threads;
    std::size_t busy = 0;
    bool closing = false;
};
Pool& ThePool() {
    static Pool pool;
    return pool;
}
std::atomic<bool> waitEachFrame = false;
} // namespace

void Run(std::function<void()> work) { ThePool().Run(std::move(work)); }
void Finish() { ThePool().Finish(); }
void WaitEachFrame(bool wait) { waitEachFrame = wait; }
bool WaitsEachFrame() { return waitEachFrame; }

} // namespace WorkerThreads

} // namespace Corvane
