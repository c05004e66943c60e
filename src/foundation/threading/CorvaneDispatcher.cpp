#include "foundation/threading/CorvaneDispatcher.h"

#include "corvane/core/Container.h"
#include "corvane/scene/World.h"

#include <atomic>
#include <mutex>
#include <vector>

using namespace Corvane;

namespace Orvel::ToolKit {

namespace {
std::mutex locker;
std::vector<CorvaneDispatcher::Action> callQueue;
std::vector<CorvaneDispatcher::Action> callQueueCopy; // what is being called; it only keeps its storage in between
std::atomic<bool> anyWaits = false;                   // so that an idle frame takes no lock

void TakeWaiting(std::vector<CorvaneDispatcher::Action>& empty) {
    std::lock_guard hold(locker);
    empty.swap(callQueue);
    anyWaits = false;
}
} // namespace

void CorvaneDispatcher::Dispatch(Action action) {
    if (!action) return;
    std::lock_guard hold(locker);
    callQueue.push_back(std::move(action));
    anyWaits = true;
}
void CorvaneDispatcher::Dispatch(std::span<const Action> actions) {
    for (const Action& action : actions) Dispatch(action);
}

void CorvaneDispatcher::Wake() { world->KeepAcrossScenes(Owner()); }

void CorvaneDispatcher::Update() {
    if (!anyWaits) return;
    TakeWaiting(callQueueCopy);
    for (const Action& action : callQueueCopy) Guarded("dispatched", action);
    callQueueCopy.clear();
}

/// The program ends; whom the waiting actions mean may be gone before anybody could call them.
void CorvaneDispatcher::OnDestroy() {
    while (anyWaits) {
        std::vector<Action> dropped; // they go without the lock, since what they hold may dispatch as it goes
        TakeWaiting(dropped);
    }
}

void BindCorvaneDispatcher(Container& container) {
    container.Bind<CorvaneDispatcher>()
        .To<CorvaneDispatcher, ICoroutineRunner, IApplicationLifetimeEvents>()
        .FromNewComponent("CorvaneDispatcher")
        .NonLazy();
}

} // namespace Orvel::ToolKit
