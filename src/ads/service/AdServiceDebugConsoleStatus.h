#pragma once
#include "ads/service/IAdService.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::AdvertisementService {

/// A developer's switch, kept in the local preferences. While it is on, ads are off.
class EnableStatusForDebugConsole {
public:
    static inline const std::string EnableStatusSaveKey = "toolkit.adservice.settings.ads.enabled";

    bool Enabled() const { return Prefs::LocalPrefs().GetInt(EnableStatusSaveKey, 0) == 1; }
    void SetEnabled(bool value) {
        Prefs::LocalPrefs().SetInt(EnableStatusSaveKey, value);
        Prefs::LocalPrefs().Save();
    }
};

/// Puts that switch before the application's: `container.Wrap<IAdServiceStatus, AdServiceDebugConsoleStatus>()`.
class AdServiceDebugConsoleStatus final : public IAdServiceStatus {
public:
    AdServiceDebugConsoleStatus(IAdServiceStatus& adServiceStatus, EnableStatusForDebugConsole& debugConsoleStatus)
        : adServiceStatus(adServiceStatus),
          debugConsoleStatus(debugConsoleStatus) {}

    bool IsEnabled() const override { return !debugConsoleStatus.Enabled() && adServiceStatus.IsEnabled(); }

private:
    IAdServiceStatus& adServiceStatus;
    EnableStatusForDebugConsole& debugConsoleStatus;
};

} // namespace Orvel::ToolKit::AdvertisementService
