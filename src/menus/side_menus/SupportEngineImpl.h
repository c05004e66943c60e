/*
 * Declares the support engine on top of services that its constructor receives. The mail draws on
 * settings, language and brand, the report on analytics alone.
 */
#pragma once
#include "menus/side_menus/ISupportEngine.h"
#include "services/analytics/IAnalyticsService.h"
#include "services/app_config/AppSettings.h"
#include "services/app_state/ILanguageState.h"

namespace Orvel::ToolKit::StandardMenus {

class SupportEngineImpl final : public ISupportEngine {
public:
    SupportEngineImpl(Corvane::Ref<App::IAppSettings> appSettings, App::ILanguageState& languageState,
                      App::IAppBrandConfig& appBrandConfig, Analytics::IAnalyticsService& analyticsService);

    void OpenSupport() override;
    std::string CreateSupportUri() override;
    void SendAnalytics(const std::optional<ContactUsEventArgs>& analytics) override;

private:
    std::string Body() const;

    Corvane::Ref<App::IAppSettings> appSettings;
    // Language, brand and analytics are held by reference, so they must outlive this engine.
    App::ILanguageState& languageState;
    App::IAppBrandConfig& appBrandConfig;
    Analytics::IAnalyticsService& analyticsService;
};

} // namespace Orvel::ToolKit::StandardMenus
