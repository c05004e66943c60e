/*
 * Declares a launch unit that is mandatory, of size M and has order 1. What it needs comes in
 * through the constructor: the attribution data, the settings, one named analytics id and the
 * attribution service. Its progress is told by State(), which reads a field that Startup() has at
 * hand.
 */
#pragma once
#include "game/app_flow/AttributionIdsData.h"
#include "game/app_flow/IProjectStartupable.h"
#include "services/analytics/attribution/AttributionService.h"
#include "services/analytics/ids/IAnalyticsId.h"
#include "services/app_config/AppSettings.h"

namespace Orvel::Yumbalo {

/// Starts the service that finds out where an installation came from, and tells it the maker's number for the device.
class AttributionStartup final : public IProjectStartupable {
public:
    // The id is asked for by name, "analytics_id_orvel", and unwrapped at once. Only a reference
    // stays here, so the object behind it must outlive this unit; the same goes for the service.
    AttributionStartup(Corvane::Ref<AttributionIdsData> data, Corvane::Ref<ToolKit::App::AppSettings> settings,
                       Corvane::Named<"analytics_id_orvel", ToolKit::Analytics::IAnalyticsId> analyticsId,
                       ToolKit::Analytics::AttributionService& service)
        : data(data),
          settings(settings),
          analyticsId(*analyticsId),
          service(service) {}

    Template::Vizu::StartupState State() const override { return state; }
    int Order() const override { return 1; }
    bool IsMandatory() const override { return true; }
    Template::Vizu::StartupableSize Size() const override { return Template::Vizu::StartupableSize::M; }
    /// Has ended when it returns.
    Corvane::Task<Template::Vizu::StartupResult> Startup() override;

private:
    Corvane::Ref<AttributionIdsData> data;
    Corvane::Ref<ToolKit::App::AppSettings> settings;
    ToolKit::Analytics::IAnalyticsId& analyticsId;
    ToolKit::Analytics::AttributionService& service;
    // Stands for a unit that hasn't been tried yet.
    Template::Vizu::StartupState state = Template::Vizu::StartupState::NonTryStartup;
};

} // namespace Orvel::Yumbalo
