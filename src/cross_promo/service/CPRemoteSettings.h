#pragma once
#include "cross_promo/service/InterConfigSettings.h"
#include "cross_promo/service/ShowAtSession.h"
#include "services/keys/AnalyticsKey.h"

#include <map>

namespace Orvel::ToolKit::Configuration {
class IRemoteConfiguration;
class OptionsFactory;
template<class T> class IOptions;
} // namespace Orvel::ToolKit::Configuration

namespace Orvel::ToolKit::CrossPromotion {

/// What the maker's server says about cross-promotion today, or else the defaults. Cheap enough for every frame.
class CPRemoteSettings {
public:
    static constexpr int DefaultShiftingValue = 4;
    static constexpr bool DefaultEnableCustomBannerAnalytics = true;

    /// "ztk_cp_" and the name, for the store of this build.
    static AnalyticsKey GetRemoteKey(std::string_view keyName, bool isTestStore);
    static AnalyticsKey GetRemoteKey(std::string_view keyName) { return GetRemoteKey(keyName, false); }

    // The versions of the four promotion files.
    static inline const AnalyticsKey ConfigVersionKey = GetRemoteKey("configVersion");
    static inline const AnalyticsKey BundleConfigVersionKey = GetRemoteKey("bundleConfigVersion");
    static inline const AnalyticsKey InterConfigVersionKey = GetRemoteKey("InterConfigVersion");
    static inline const AnalyticsKey BundleInterConfigVersionKey = GetRemoteKey("BundleInterConfigVersion");

    static inline const AnalyticsKey InterConfigSettingsKey = GetRemoteKey("InterConfigSettings");
    static inline const AnalyticsKey IsPayingUserKey = GetRemoteKey("isPayingUser");
    static inline const AnalyticsKey ChangeListAlgorithmKey = GetRemoteKey("changeListAlgorithm");
    static inline const AnalyticsKey ShiftingValueKey = GetRemoteKey("shiftingValue");
    static inline const AnalyticsKey ShowBundleStorageKey = GetRemoteKey("showBundleStorage");
    static inline const AnalyticsKey DeleteCachedBundlesKey = GetRemoteKey("deleteCachedBundles");
    static inline const AnalyticsKey PositionScrollKey = GetRemoteKey("positionScroll");
    static inline const AnalyticsKey EnableCustomBannerAnalyticsKey = GetRemoteKey("enableCustomBanner");
    static inline const AnalyticsKey EnablePgBeforeAsvKey = GetRemoteKey("enablePgBeforeAsv");
    static inline const AnalyticsKey ShowAtSessionKey = GetRemoteKey("showAtSession");

    CPRemoteSettings(Configuration::IRemoteConfiguration& remoteConfiguration, Configuration::OptionsFactory& options);

    InterConfigSettings GetInterConfigSettings() const;
    bool GetIsPayingUserValue() const;
    /// Which picker orders the games, and the step of the one that shifts them.
    int GetChangeListAlgorithmValue() const;
    int GetShiftingValue() const;
    /// The colours that mark where a bundle came from, for Parse::String.
    std::string GetShowBundleStorageValue() const;
    bool GetDeleteCachedBundlesValue() const;
    /// Up to which position an icon opens the gallery with all games.
    int GetPositionScrollValue() const;
    /// Whether an icon opens the gallery at all.
    bool GetEnableCustomBannerAnalyticsValue() const;
    bool GetEnablePgBeforeAsvValue() const;
    ShowAtSession GetShowAtSessionValue() const;

    /// Parse::String of the remote text under any key.
    std::map<std::string, std::string> ParseRemoteSettingsString(std::string_view remoteConfigKey) const;

private:
    void UpdateRemoteConfigData() const;

    Configuration::IRemoteConfiguration& remoteConfiguration;
    Configuration::IOptions<InterConfigSettings>& interConfigSettings;
    Configuration::IOptions<bool>& isPayingUser;
    Configuration::IOptions<int>& changeListAlgorithm;
    Configuration::IOptions<int>& shiftingValue;
    Configuration::IOptions<std::string>& showBundleStorage;
    Configuration::IOptions<bool>& deleteCachedBundles;
    Configuration::IOptions<int>& positionScroll;
    Configuration::IOptions<bool>& enableCustomBanner;
    Configuration::IOptions<bool>& enablePgBeforeAsv;
    Configuration::IOptions<ShowAtSession>& showAtSession;
};

} // namespace Orvel::ToolKit::CrossPromotion
