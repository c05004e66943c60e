#pragma once
#include "services/analytics/IAnalyticsClient.h"

#include <functional>

namespace Orvel::ToolKit::Analytics {

/// Chooses the events of one client.
class IAnalyticsFilter {
public:
    virtual ~IAnalyticsFilter() = default;
    virtual bool Accepts(const AnalyticsKey& key, const Parameters& parameters) = 0;
    virtual bool Accepts(const IAnalyticsEvent& event) { return Accepts(event.Key(), event.ToDictionary()); }
};

/// Is asked by the hub, for each client and event.
class ICommonAnalyticsFilter {
public:
    virtual ~ICommonAnalyticsFilter() = default;
    virtual bool Accepts(const IAnalyticsClient& client, const AnalyticsKey& key, const Parameters& parameters) = 0;
    virtual bool Accepts(const IAnalyticsClient& client, const IAnalyticsEvent& event) = 0;
};

class AcceptAllFilter final : public IAnalyticsFilter {
public:
    bool Accepts(const AnalyticsKey&, const Parameters&) override { return true; }
    bool Accepts(const IAnalyticsEvent&) override { return true; }
};

/// Accepts what all its members do. When one of them throws, that is logged and the event is refused.
class CompositeAndAnalyticsFilter final : public IAnalyticsFilter {
public:
    /// The member outlives this; null is ignored.
    CompositeAndAnalyticsFilter& And(IAnalyticsFilter* filter);
    bool Accepts(const AnalyticsKey& key, const Parameters& parameters) override;
    bool Accepts(const IAnalyticsEvent& event) override;

private:
    std::vector<IAnalyticsFilter*> filters;
};

/// The same with functions. An empty one accepts nothing.
class EventFilter final : public IAnalyticsFilter {
public:
    using Predicate = std::function<bool(const AnalyticsKey&, const Parameters&)>;

    EventFilter& Add(Predicate predicate);
    bool Accepts(const AnalyticsKey& key, const Parameters& parameters) override;
    bool Accepts(const IAnalyticsEvent& event) override;

private:
    bool AllHold(const AnalyticsKey& key, const Parameters& parameters) const;
    std::vector<Predicate> predicates;
};

} // namespace Orvel::ToolKit::Analytics
