/*
 * Holds events back while the wrapped client is not initialized. Initialize sends none of them;
 * the first TrackEvent that finds the client ready drains both queues, then passes on its own
 * event. With A tracked by key, B as an object and C by key, a later D makes the order B, A, C, D.
 */
#include "services/analytics/EventsConcurrentQueue.h"

#include "corvane/core/Guarded.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::Analytics {

Corvane::Task<> EventsConcurrentQueue::Initialize() {
    LogFactory::CreateFor<EventsConcurrentQueue>(LogTag).Debug(
        "Queue instance {0} decorate {1} instance {2}", std::hash<void*>()(this),
        Corvane::WhoIs(nullptr, &typeid(client)), std::hash<void*>()(&client));
    return client.Initialize();
}

void EventsConcurrentQueue::TrackEvent(const AnalyticsKey& event, const Parameters& parameters) {
    if (!IsInitialized()) return Enqueue(obsoleteEventsQueue, {event, parameters});
    Drain();
    client.TrackEvent(event, parameters);
}

void EventsConcurrentQueue::TrackEvent(const IAnalyticsEvent& event) {
    // The object may be gone before it is sent, so its key and values are kept; the client later
    // gets a KeptEvent, not the original class.
    if (!IsInitialized()) return Enqueue(eventsQueue, {event.Key(), event.ToDictionary()});
    Drain();
    client.TrackEvent(event);
}

// Each event leaves its queue before the client runs, so threads that drain together never send
// one twice.
void EventsConcurrentQueue::Drain() {
    while (auto event = Dequeue(eventsQueue)) client.TrackEvent(*event);
    while (auto event = Dequeue(obsoleteEventsQueue)) client.TrackEvent(event->key, event->parameters);
}

void EventsConcurrentQueue::Enqueue(Queue& queue, KeptEvent event) {
    std::lock_guard hold(lock);
    queue.push_back(std::move(event));
}

std::optional<KeptEvent> EventsConcurrentQueue::Dequeue(Queue& queue) {
    std::lock_guard hold(lock);
    return TakeFirst(queue);
}

} // namespace Orvel::ToolKit::Analytics
