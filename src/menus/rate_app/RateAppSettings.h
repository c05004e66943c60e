#pragma once
#include "menus/rate_app/RateAppPreferences.h"
#include "menus/rate_app/RateAppRemoteSettings.h"
#include "menus/rate_app/ShowResult.h"
#include "services/options/IOptions.h"
#include "services/remote_config/RemoteState.h"

namespace Orvel::ToolKit::Configuration {
class OptionsFactory;
}

namespace Orvel::ToolKit::StandardMenus {

/// When the rate menu may come, what follows it and how all that looks: as the server says at the moment of asking. A
/// container builds it.
class RateAppSettings {
public:
    static constexpr int MinPositiveStarsCount = 4;
    static constexpr int MaxSystemRateUsShows = 3; // requests for the platform's own review form

    RateAppSettings(Configuration::OptionsFactory& optionsFactory, Configuration::RemoteState remoteServiceStateToken);

    bool ShouldUseParental() const { return RemoteSettings().Settings.Parental; }
    bool ShouldUseShareMenu() const { return RemoteSettings().Settings.SharingMenuLink; }
    bool ShouldUseContactUsMenu() const { return RemoteSettings().Settings.ContactUs; }

    /// Always throws: the gate chooses its own.
    std::string ParentalMenuDesign() const;
    std::string RateUsMenuDesign() const { return RemoteSettings().MenuType.RateUs; }
    std::string ShareMenuDesign() const { return RemoteSettings().MenuType.SharingMenuLink; }
    std::string ContactUsMenuDesign() const { return RemoteSettings().MenuType.ContactUs; }

    RateAppPreferences& Preferences() { return preferences; }
    int ShowedCount() const { return preferences.ShowedCount(); }
    int GameFinishedCount() const { return preferences.GameFinishedCount(); }
    int GameNotFinishedCount() const { return preferences.GameNotFinishedCount(); }

    /// Decides, and says why in a debug line. A yes uses up the counter that has allowed it: who asks, shows the menu.
    [[nodiscard]] ShowResult CanShowRateAppResult();
    [[nodiscard]] bool CanShowRateApp() { return CanShowRateAppResult() == ShowResult::Success; }

    /// Of the server's record, and of the event that reports each step of a rating.
    const ToolKit::AnalyticsKey& AnalyticsKey() const { return config.Key(); }

    /// The record and the counters.
    std::string ToString() const;
    std::string ToExtendedSettings() const { return ToString(); }
    /// As a debug line.
    void Print() const;

private:
    const RateAppRemoteSettings& RemoteSettings() const { return config.Value(); }
    ShowResult DecideFirstShow(int first);
    ShowResult DecideLaterShow(int finishedGame, int notFinishedGame);

    RateAppPreferences preferences;
    Configuration::IOptions<RateAppRemoteSettings>& config;
};
using IRateAppReadOnlySettings = RateAppSettings;

} // namespace Orvel::ToolKit::StandardMenus
