/*
 * Finds the banner entry that suits the running app and answers for its bundle code and languages.
 * Nothing is cached: each question parses the running version and the listed ones again.
 */
#include "cross_promo/config/BundleInfo.h"

#include "services/app_config/AppInformation.h"
#include "services/app_config/VersionNumber.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

using App::VersionNumber;

static ILog& Logger() { return LogFactory::CreateFor<BundleInfo>(); }

static VersionNumber RunningVersion() {
    const std::string text = App::AppVersionPlugin::GetAppVersion();
    if (std::optional<VersionNumber> version = App::ParseVersionNumber(text)) return *version;
    Logger().Error("AppVersionPlugin.GetAppVersion() ({0}) cannot be parsed! Using default version ({1})", text,
                   "0.0.0");
    // With 0.0.0 as the running version, entries for any higher version are passed over.
    return {0, 0, 0};
}

const BundleVersionInfo* BundleInfo::CurrentVersion() const {
    const VersionNumber running = RunningVersion();
    const BundleVersionInfo* current = nullptr;
    std::optional<VersionNumber> newest;
    for (const BundleVersionInfo& entry : versions) {
        const std::optional<VersionNumber> version = App::ParseVersionNumber(entry.appVersion);
        if (!version)
            Logger().Error("BundleInfo: appVersion {0} for {1} could not be parsed", entry.appVersion, appTag);
        // An empty optional is less than any version and equal to another empty one, so an
        // unparsed entry is always skipped here, and the first usable one beats the empty
        // `newest`. Running 1.4 with entries 1.2, 1.5 and 1.3 takes 1.2, skips 1.5 and ends with
        // 1.3. Of equal versions the first stays.
        if (version <= newest || version > running) continue;
        newest = version;
        current = &entry;
    }
    return current;
}

std::string BundleInfo::BannerBundleCode() const {
    const BundleVersionInfo* current = CurrentVersion();
    return current ? current->bannerBundleCode : "";
}

bool BundleInfo::IsLanguageAvailable(ZomaAppUILang language) const {
    const BundleVersionInfo* current = CurrentVersion();
    // Only the current entry counts: a language that just an older entry lists is not available.
    return current && std::ranges::find(current->languages, language) != current->languages.end();
}

} // namespace Orvel::ToolKit::CrossPromotion
