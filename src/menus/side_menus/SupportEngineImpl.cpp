#include "menus/side_menus/SupportEngineImpl.h"

#include "corvane/app/OtherApps.h"
#include "corvane/platform/Opener.h"
#include "foundation/device/BundleInfoBindings.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

/// Its first letter is Cyrillic, and the reports of all the maker's apps know it so.
static constexpr char contactAction[] = "\u0441ontactUs";

SupportEngineImpl::SupportEngineImpl(Ref<App::IAppSettings> appSettings, App::ILanguageState& languageState,
                                     App::IAppBrandConfig& appBrandConfig,
                                     Analytics::IAnalyticsService& analyticsService)
    : appSettings(appSettings),
      languageState(languageState),
      appBrandConfig(appBrandConfig),
      analyticsService(analyticsService),
      analyticsKey(ZtkAnalyticsKey("rw", contactAction, true)) {}

void SupportEngineImpl::OpenSupport() { OpenUrl(CreateSupportUri()); }

std::string SupportEngineImpl::CreateSupportUri() {
    const std::string subject = "Support for: " + BundleInfoBindings::BundleProductName();
    return "mailto:" + appBrandConfig.SupportEmail() + "?subject=" + EscapeForAddress(subject) +
           "&body=" + EscapeForAddress(Body());
}

std::string SupportEngineImpl::Body() const {
    const bool isUkrainian = languageState.CurrentLanguage() == ZomaAppUILang::uk;
    const Device& device = ThisDevice();
    const std::string report[] = {
        "BUNDLE: " + device.applicationId,
        Format("INTERNAL_NAME: {0} ({1})", appSettings->appInfo.BundleIdentifier(),
               App::AppVersionPlugin::GetAppVersion()),
    };

    const std::string rule = std::string(38, '-') + "\n";
    std::string body = rule;
    body += isUkrainian ? "ТЕХНІЧНА ІНФОРМАЦІЯ ДЛЯ СЛУЖБИ ПІДТРИМКИ:\n" : "TECHNICAL INFORMATION FOR SUPPORT:\n";
    for (const std::string& line : report) body += " - " + line + ";\n";
    return body + rule + (isUkrainian ? "ТЕКСТ ПОВІДОМЛЕННЯ:\n\n" : "ENTER YOUR MESSAGE:\n\n");
}

void SupportEngineImpl::SendAnalytics(const std::optional<ContactUsEventArgs>& analytics) {
    Analytics::Parameters answer{{"action", nullptr}, {"menuType", nullptr}};
    if (analytics) answer = {{"action", analytics->Action}, {"menuType", analytics->MenuType}};
    analyticsService.TrackEvent(analyticsKey, answer);
}

} // namespace Orvel::ToolKit::StandardMenus
