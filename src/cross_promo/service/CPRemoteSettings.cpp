/*
 * Binds the remote settings of cross-promotion to options made by the factory and offers their
 * values through getters. The constructor creates the options under the keys of the class, then
 * subscribes to the remote configuration, whose Initialized event leads to a first read of the
 * values. The getters keep no copy: each asks its option at the time of the call.
 * ParseRemoteSettingsString bypasses the options and asks the remote configuration directly.
 */
#include "cross_promo/service/CPRemoteSettings.h"

#include "cross_promo/service/CPAnalytics.h"
#include "cross_promo/service/Parse.h"
#include "services/options/OptionsFactory.h"
#include "services/remote_config/IRemoteConfiguration.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Configuration;

// It also runs during static initialisation, to build the keys of the class, so it must not rely
// on objects that are set up later.
AnalyticsKey CPRemoteSettings::GetRemoteKey(std::string_view keyName, bool isTestStore) {
    return isTestStore ? CPAnalytics::CreateTestStoreSpecificAnalyticsKey(keyName)
                       : CPAnalytics::CreateStoreSpecificAnalyticsKey(keyName);
}

CPRemoteSettings::CPRemoteSettings(IRemoteConfiguration& remoteConfiguration, OptionsFactory& options)
    : remoteConfiguration(remoteConfiguration),
      interConfigSettings(options.Create(InterConfigSettingsKey, InterConfigSettings::Default())),
      isPayingUser(options.Create(IsPayingUserKey, false)),
      changeListAlgorithm(options.Create(ChangeListAlgorithmKey, 0)),
      shiftingValue(options.Create(ShiftingValueKey, DefaultShiftingValue)),
      showBundleStorage(options.Create<std::string>(ShowBundleStorageKey)),
      deleteCachedBundles(options.Create(DeleteCachedBundlesKey, false)),
      positionScroll(options.Create(PositionScrollKey, 0)),
      enableCustomBanner(options.Create(EnableCustomBannerAnalyticsKey, DefaultEnableCustomBannerAnalytics)),
      enablePgBeforeAsv(options.Create(EnablePgBeforeAsvKey, false)),
      showAtSession(options.Create(ShowAtSessionKey, ShowAtSession::Default())) {
    // The callback captures this, and the members are references, so the options and the remote
    // configuration have to outlive this object.
    remoteConfiguration.Initialized(this, [this] { UpdateRemoteConfigData(); });
}

/// A value that can't be read is logged at the launch, and not at some tap.
void CPRemoteSettings::UpdateRemoteConfigData() const {
    // The results are dropped, since the calls matter only for the reading they cause. A new
    // option needs its own line here to be read along with these.
    isPayingUser.Value();
    changeListAlgorithm.Value();
    shiftingValue.Value();
    showBundleStorage.Value();
    deleteCachedBundles.Value();
    positionScroll.Value();
    enableCustomBanner.Value();
    enablePgBeforeAsv.Value();
    showAtSession.Value();
}

InterConfigSettings CPRemoteSettings::GetInterConfigSettings() const { return interConfigSettings.Value(); }
bool CPRemoteSettings::GetIsPayingUserValue() const { return isPayingUser.Value(); }
int CPRemoteSettings::GetChangeListAlgorithmValue() const { return changeListAlgorithm.Value(); }
int CPRemoteSettings::GetShiftingValue() const { return shiftingValue.Value(); }
std::string CPRemoteSettings::GetShowBundleStorageValue() const { return showBundleStorage.Value(); }
bool CPRemoteSettings::GetDeleteCachedBundlesValue() const { return deleteCachedBundles.Value(); }
int CPRemoteSettings::GetPositionScrollValue() const { return positionScroll.Value(); }
bool CPRemoteSettings::GetEnableCustomBannerAnalyticsValue() const { return enableCustomBanner.Value(); }
bool CPRemoteSettings::GetEnablePgBeforeAsvValue() const { return enablePgBeforeAsv.Value(); }
ShowAtSession CPRemoteSettings::GetShowAtSessionValue() const { return showAtSession.Value(); }

// Serves keys that have no option in this class. The text is fetched and parsed again at each
// call, so a caller that needs the map often does better to keep it.
std::map<std::string, std::string> CPRemoteSettings::ParseRemoteSettingsString(std::string_view remoteConfigKey) const {
    return Parse::String(remoteConfiguration.GetString(AsAnalyticsKey(remoteConfigKey), ""));
}

} // namespace Orvel::ToolKit::CrossPromotion
