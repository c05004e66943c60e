#pragma once
#include "services/analytics/AnalyticsFilters.h"
#include "services/analytics/KeptEvent.h"
#include "services/logging/LogFactory.h"

#include <mutex>

namespace Orvel::ToolKit::Analytics {

/// What clients have in common: a filter, and a stash for the events that come before the client is initialized. Each
/// event is sent once, and none overtakes the stash. No lock is held while one is sent, so sending may report further
/// events, and SendEvent may run on several threads at once.
class AnalyticsClient : public IAnalyticsClient {
public:
    bool IsInitialized() const override { return initialized; }
    /// Is initialized at once.
    Corvane::Task<> Initialize() override;
    void TrackEvent(const AnalyticsKey& event, const Parameters& parameters) override;
    void TrackEvent(const IAnalyticsEvent& event) override { TrackEvent(event.Key(), event.ToDictionary()); }
    /// The name of its class.
    std::string ToString() const { return std::string(className); }

protected:
    enum class Logging { Off, On };

    /// A client passes `this`, for its name. Without a filter it accepts all events.
    template<class Client> AnalyticsClient(const Client*, Logging logging, IAnalyticsFilter* filter = nullptr)
        : log(LogFactory::CreateFor<Client>()),
          className(Corvane::NameOf<Client>()),
          logging(logging),
          filter(filter) {}

    /// Sends the stash. An event of it that fails is logged, and the others go on: their callers have long gone.
    void SetInitialized();
    /// Writes the event to the log; a client adds the way to its service.
    virtual void SendEvent(const AnalyticsKey& key, const Parameters& parameters);

    ILog& log;

private:
    bool Stash(const AnalyticsKey& key, const Parameters& parameters);
    std::optional<KeptEvent> TakeStashed();

    const std::string_view className;
    const Logging logging;
    IAnalyticsFilter* const filter;
    std::atomic<bool> initialized = false;

    std::mutex lock; // for all below
    std::deque<KeptEvent> stashedEvents;
    bool isStashing = true; // until the last stashed event has been sent
};

/// Sends nothing, and shows each event in the log.
class SimulatedAnalyticsClient final : public AnalyticsClient {
public:
    SimulatedAnalyticsClient() : AnalyticsClient(this, Logging::On) {}
};

/// The entry that a client writes to its log.
std::string DescribeEvent(std::string_view client, std::string_view eventName, const Parameters& parameters);

} // namespace Orvel::ToolKit::Analytics
