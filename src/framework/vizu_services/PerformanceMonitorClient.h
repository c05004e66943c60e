#pragma once
#include "corvane/core/Container.h"
#include "framework/vizu_services/PerformanceMonitor.h"
#include "services/analytics/IAnalyticsClient.h"

namespace Orvel::Template::Vizu {

/// Tells the performance monitor how far the launch has come. The analytics service doesn't know it, so it gets only
/// the events that are handed to it here, on the main thread.
class PerformanceMonitorClient final : public ToolKit::Analytics::IAnalyticsClient {
public:
    explicit PerformanceMonitorClient(PerformanceMonitor& monitor) : monitor(monitor) {}

    bool IsInitialized() const override { return true; }
    Corvane::Task<> Initialize() override { return {}; }
    void TrackEvent(const ToolKit::AnalyticsKey& key, const ToolKit::Analytics::Parameters& parameters) override;
    void TrackEvent(const ToolKit::Analytics::IAnalyticsEvent& event) override {
        TrackEvent(event.Key(), event.ToDictionary());
    }

    /// Leaves a breadcrumb.
    void LogMessage(std::string_view text) { monitor.LogBreadcrumb(text); }

    /// One moment is open at a time: another that is open ends first, and the same one goes on.
    void StartMoment(const std::string& name);
    /// Only warns when that one isn't open.
    void EndMoment(const std::string& name);
    void EndActiveMoment();

private:
    PerformanceMonitor& monitor;
    std::string activeMoment; // empty: none
};

/// Starts the monitor with the scene that it lies in.
class PerformanceMonitorInitializer final : public Corvane::Component {
    FIELDS(PerformanceMonitorInitializer, EnableIntegrationTesting)
public:
    bool EnableIntegrationTesting = false;

    void Construct(PerformanceMonitor& given) { monitor = &given; }

protected:
    void Wake() override;
    void Start() override;

private:
    Corvane::Injected<PerformanceMonitor> monitor;
};

/// The client, and the monitor behind it.
void BindPerformanceMonitor(Corvane::Container& container);

} // namespace Orvel::Template::Vizu
