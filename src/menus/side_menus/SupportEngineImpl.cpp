/*
 * Builds a support mail as a mailto link from the app settings, the brand's address and the
 * device's data, and reports the contact menu's answer. OpenSupport creates the link afresh at
 * each call, so a changed language shows in the next mail. Reporting is separate: opening the mail
 * sends no event.
 */
#include "menus/side_menus/SupportEngineImpl.h"

#include "corvane/app/OtherApps.h"
#include "corvane/platform/Opener.h"
#include "foundation/device/BundleInfoBindings.h"
#include "menus/rate_app/IReviewSettings.h"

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
      analyticsService(analyticsService) {}

void SupportEngineImpl::OpenSupport() { OpenUrl(CreateSupportUri()); }

std::string SupportEngineImpl::CreateSupportUri() {
    const std::string subject = "Support for: " + BundleInfoBindings::BundleProductName();
    // Subject and body are escaped one by one, since a bare "&" would end a field: for a product
    // "Cats & Dogs" the subject would stop after "Cats".
    return "mailto:" + appBrandConfig.SupportEmail() + "?subject=" + EscapeForAddress(subject) +
           "&body=" + EscapeForAddress(Body());
}

std::string SupportEngineImpl::Body() const {
    const bool isUkrainian = languageState.CurrentLanguage() == ZomaAppUILang::uk;
    const Device& device = ThisDevice();
    // These labels stay English in both languages; only the two headings of the body change.
    const std::string report[] = {
        "BUNDLE: " + device.applicationId,
        Format("INTERNAL_NAME: {0} ({1})", appSettings->appInfo.BundleIdentifier(),
               App::AppVersionPlugin::GetAppVersion()),
        Format("OS: {0}; {1}", device.operatingSystem, device.model.empty() ? "unknown" : device.model),
        "CPU: " + device.processor,
        Format("GPU: {0}; GPU_VER: {1}", device.graphics, device.graphicsVersion),
        Format("RAM: {0}; GPU_RAM: {1}", device.memory, device.graphicsMemory),
        Format("ENGINE_VER: {0}", Device::engineVersion),
    };

    const std::string rule = std::string(38, '-') + "\n";
    std::string body = rule;
    body += isUkrainian ? "ТЕХНІЧНА ІНФОРМАЦІЯ ДЛЯ СЛУЖБИ ПІДТРИМКИ:\n" : "TECHNICAL INFORMATION FOR SUPPORT:\n";
    // A line comes out as " - CPU: name;".
    for (const std::string& line : report) body += " - " + line + ";\n";
    // The message heading comes last, with an empty line after it, so the parent writes below the
    // report.
    return body + rule + (isUkrainian ? "ТЕКСТ ПОВІДОМЛЕННЯ:\n\n" : "ENTER YOUR MESSAGE:\n\n");
}

void SupportEngineImpl::SendAnalytics(const std::optional<ContactUsEventArgs>& analytics) {
    // Both names are sent even without an answer, so the event keeps the same parameters.
    Analytics::Parameters answer{{"action", nullptr}, {"menuType", nullptr}};
    if (analytics) answer = {{"action", analytics->Action}, {"menuType", analytics->MenuType}};
    analyticsService.TrackEvent(IReviewSettings::CreateAnalyticsKey(contactAction), answer);
}

} // namespace Orvel::ToolKit::StandardMenus
