#pragma once
#include "corvane/core/Event.h"
#include "services/analytics/AnalyticsClient.h"
#include "services/analytics/attribution/AttributionService.h"
#include "services/analytics/attribution/IAttributionAnalyticsInitialize.h"
#include "services/analytics/ids/IAnalyticsId.h"

namespace Orvel::ToolKit::Analytics {

/// Marks an event as one for the attribution service alone.
class IAttributionAnalyticsEvent : public IAnalyticsEvent {};

/// Sends events to the attribution service, with all values as texts.
class AttributionAnalyticsClient final : public AnalyticsClient {
public:
    AttributionAnalyticsClient(Corvane::Maybe<Corvane::Named<"analytics_attribution_filter", IAnalyticsFilter>> filter,
                               Corvane::Named<"analytics_id_orvel", IAnalyticsId> orvelAnalyticsId,
                               IAttributionAnalyticsInitialize& attributionInitialize, AttributionService& service)
        : AnalyticsClient(this, Logging::On, filter.Get()),
          orvelAnalyticsId(*orvelAnalyticsId),
          attributionInitialize(attributionInitialize),
          service(service) {}

    Corvane::Task<> Initialize() override;

private:
    void SendEvent(const AnalyticsKey& key, const Parameters& parameters) override;

    IAnalyticsId& orvelAnalyticsId;
    IAttributionAnalyticsInitialize& attributionInitialize;
    AttributionService& service;
};

/// The marked events go to the attribution client only, all others to the other clients only.
class AttributionAnalyticsFiler final : public ICommonAnalyticsFilter {
public:
    bool Accepts(const IAnalyticsClient& client, const AnalyticsKey&, const Parameters&) override;
    bool Accepts(const IAnalyticsClient& client, const IAnalyticsEvent& event) override;
};

/// Starts the service.
class DefaultAttributionInitialize final : public IAttributionAnalyticsInitialize {
public:
    explicit DefaultAttributionInitialize(AttributionService& service) : service(service) {}
    Corvane::Task<> Initialize() override { co_return service.Start(); }

private:
    AttributionService& service;
};

/// What the service calls this device.
class AttributionAnalyticsId final : public IAnalyticsId {
public:
    explicit AttributionAnalyticsId(AttributionService& service) : service(service) {}
    bool Initialized() override { return !AnalyticsId().empty(); }
    std::string AnalyticsId() override { return service.DeviceId(); }

    Corvane::Event<const std::string&> OnInitialized; // never raised: the service doesn't say when

private:
    AttributionService& service;
};

} // namespace Orvel::ToolKit::Analytics
