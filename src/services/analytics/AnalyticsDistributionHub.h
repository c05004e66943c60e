#pragma once
#include "corvane/core/Arguments.h"
#include "foundation/services/IServiceLoader.h"
#include "services/analytics/AnalyticsFilters.h"

namespace Orvel::ToolKit::Analytics {

class IAnalyticsDistributionHub {
public:
    virtual ~IAnalyticsDistributionHub() = default;
    virtual void TrackEventInClients(const AnalyticsKey& event, const Parameters& parameters) = 0;
    virtual void TrackEventInClients(const IAnalyticsEvent& event) = 0;
};

/// Offers each event to the clients in the order of their binding, on the caller's thread, unless a common filter
/// refuses. A client or filter that throws stops those after it.
class AnalyticsDistributionHub final : public IAnalyticsDistributionHub, public IServiceLoader {
public:
    AnalyticsDistributionHub(Corvane::Every<IAnalyticsClient> clients, Corvane::Every<ICommonAnalyticsFilter> filters)
        : clients(clients.begin(), clients.end()),
          commonFilter(filters.begin(), filters.end()) {}

    /// A key without any text is an error line, and is dropped; a null among the values is a warning.
    void TrackEventInClients(const AnalyticsKey& event, const Parameters& parameters) override;
    void TrackEventInClients(const IAnalyticsEvent& event) override;

    bool IsMandatory() const override { return true; }
    /// Starts all clients, and waits for none.
    Corvane::Task<> Load() override;

private:
    void Offer(const auto&... event);

    const std::vector<IAnalyticsClient*> clients;
    const std::vector<ICommonAnalyticsFilter*> commonFilter;
};

} // namespace Orvel::ToolKit::Analytics
