/*
 * Collects the links that reach the program and announces each to the listeners. Initialize leads
 * both sources, later arrivals and the link of the launch, into HandleDeepLink, which checks,
 * stamps, stores and then announces. The settings only supply the scheme that a link is sorted
 * under.
 */
#include "framework/vizu_services/DeepLinkingMonitor.h"

#include "corvane/app/OtherApps.h"
#include "corvane/core/Clock.h"
#include "corvane/core/JsonText.h"
#include "corvane/platform/Opener.h"
#include "corvane/system/Device.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

std::optional<std::string> DeepLinkingSettings::GetUrlScheme(std::string_view link) const {
    // The order of the list decides: with "app" before "myapp", a link that starts with "myapp:"
    // gives "app".
    for (const UrlSchemeConfig& config : urlSchemes)
        if (link.find(config.urlScheme) != link.npos) return config.urlScheme;
    return std::nullopt;
}

void DeepLinkingMonitor::Initialize() {
    LinkArrived().Add(this, &DeepLinkingMonitor::HandleDeepLink);
    if (!ThisDevice().link.empty()) HandleDeepLink(ThisDevice().link);
}

void DeepLinkingMonitor::HandleDeepLink(const std::string& link) {
    if (!IsAbsoluteAddress(link))
        return Log(LogLevel::Warning, "the link " + ToJson(link) + " is no absolute address, and is skipped");
    const DeepLinkEventArgs received{settings->GetUrlScheme(link), link, Time().RealTime()};
    // Stored before the event is raised, so a listener already finds this link in
    // ReceivedDeepLinks().
    receivedDeepLinks.push_back(received);
    OnDeepLinkOpened(received);
}

void DeepLinkingMonitor::ClearEventsBeforeTimestamp(float timestamp) {
    // The bound itself is included: of the stamps 2, 5 and 9, a timestamp of 5 leaves only 9.
    std::erase_if(receivedDeepLinks, [=](const auto& link) { return timestamp < 0 || link.TimeStamp <= timestamp; });
}

void BindDeepLinking(Container& container, DeepLinkingSettings& settings) {
    container.Bind<DeepLinkingSettings>().FromInstance(settings);
    container.Bind<DeepLinkingMonitor>().To<IInitializable>().ToSelf();
}

} // namespace Orvel::Template::Vizu
