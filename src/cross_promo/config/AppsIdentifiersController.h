#pragma once
#include "cross_promo/config/AnnouncedList.h"
#include "cross_promo/config/AppsIdentifiersState.h"
#include "services/app_config/AppSettings.h"

#include <optional>

namespace Orvel::ToolKit::CrossPromotion {

/// The registry: knows each app of the maker by its tag and aliases. An app whose settings name no tag learns its own
/// from here. Main thread only.
class AppsIdentifiersController {
public:
    static constexpr char PaidAppSuffix[] = "-paid";

    AppsIdentifiersController(Corvane::Ref<App::IAppSettings> appSettings, Configuration::RemoteState remotesToken,
                              Storage::IFileLoader& fileLoader, Configuration::IOptionsFactory& optionsFactory);
    /// The newest one, for records that nobody injects; null while there is none.
    static AppsIdentifiersController* instance();

    // A later frame may replace these two, so don't keep them.
    const AppsIdentifiersState& State() { return list.State(); }
    const std::vector<AppIdentifierInfo>& GetAppIdentifiers() { return State().Identifiers(); }

    /// The app of exactly this tag or alias, which the copy remembers as its AnalyticsTag.
    std::optional<AppIdentifierInfo> TryGetAppInfoByTag(const std::string& appTag);
    /// The first app with this package name.
    std::optional<AppIdentifierInfo> GetAppIdentifierInfoById(const std::string& appId);
    bool HasCurrentPlatformEntry(const std::string& appTag);
    /// Whether the app or its paid edition is on the device.
    bool IsInstalled(const std::string& appTag);

    /// Empty while it isn't known.
    const std::string& ThisAppTag() const { return appSettings->appInfo.appTag; }

    /// An empty tag counts as paid, so that nobody looks for its paid edition.
    static bool IsPaidVersion(std::string_view appTag) { return appTag.empty() || appTag.ends_with(PaidAppSuffix); }
    /// Empty for one that is paid itself.
    static std::string GetTagOfPaidVersionOfTheApp(const std::string& appTag) {
        return IsPaidVersion(appTag) ? "" : appTag + PaidAppSuffix;
    }

private:
    const AppIdentifierInfo* Find(const std::string& appTag);
    void UpdateAppLinks();

    Corvane::Ref<App::IAppSettings> appSettings;
    AnnouncedList<AppsIdentifiersState> list;
};

} // namespace Orvel::ToolKit::CrossPromotion
