#pragma once
#include "services/analytics/IAnalyticsClient.h"
#include "services/analytics/KeptEvent.h"

#include <mutex>

namespace Orvel::ToolKit::Analytics {

/// Keeps events from a client until that is initialized. They go to it before the next event that comes after that:
/// first those that were objects, then the others.
class EventsConcurrentQueue final : public IAnalyticsClient {
public:
    explicit EventsConcurrentQueue(IAnalyticsClient& client) : client(client) {}

    bool IsInitialized() const override { return client.IsInitialized(); }
    std::size_t MetadataToken() const override { return client.MetadataToken(); }
    Corvane::Task<> Initialize() override;
    void TrackEvent(const AnalyticsKey& event, const Parameters& parameters) override;
    void TrackEvent(const IAnalyticsEvent& event) override;

private:
    using Queue = std::deque<KeptEvent>;
    void Enqueue(Queue& queue, KeptEvent event);
    std::optional<KeptEvent> Dequeue(Queue& queue);
    void Drain();

    IAnalyticsClient& client;
    std::mutex lock; // for the queues; never held while the client runs
    Queue eventsQueue, obsoleteEventsQueue;
};

} // namespace Orvel::ToolKit::Analytics
