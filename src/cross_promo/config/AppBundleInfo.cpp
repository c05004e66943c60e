/*
 * Picks, from the versions listed for a promoted app, the one that fits the running app, and
 * judges whether the entry can be used. Codes, languages and bundle names all come from that one
 * choice, which is made at first use and then kept, as is the verdict. Whether the app is
 * installed is asked of the registry each time instead. A list without a fitting version needs no
 * special case: it yields an empty entry, which the check refuses.
 */
#include "cross_promo/config/AppBundleInfo.h"

#include "corvane/core/PerWorld.h"
#include "cross_promo/config/AppsIdentifiersController.h"
#include "cross_promo/config/PromoBundleRevisions.h"
#include "cross_promo/loading/StringUtils.h"
#include "cross_promo/service/CrossConstants.h"
#include "foundation/text/StringExtensions.h"
#include "services/app_config/VersionNumber.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

using App::VersionNumber;

static ILog& Logger() { return LogFactory::CreateFor<AppBundleInfo>(); }

namespace {
/// The first three numbers of the running app's version.
struct RunningApp {
    // Stays 0.0.0 when the text can't be read, so that entries with a higher version are passed
    // over.
    VersionNumber version{0, 0, 0};

    RunningApp() {
        const std::string text = App::AppVersionPlugin::GetAppVersion();
        if (std::optional<VersionNumber> read = Read(text))
            version = *read;
        else
            Logger().Error("AppVersionPlugin.GetAppVersion() ({0}) cannot be parsed", text);
    }
    static std::optional<VersionNumber> Read(std::string text) {
        if (text.find_first_not_of("0123456789.") != text.npos) return std::nullopt;
        while (std::ranges::count(text, '.') > 2) text.resize(text.rfind('.'));
        return App::ParseVersionNumber(text);
    }
};
} // namespace

// Empty for an entry that can't be used: one that doesn't parse, or one with fewer than three
// numbers, such as "1.4". The latter is logged in development builds only.
static std::optional<VersionNumber> LowestVersion(const AppBundleVersionInfo& entry, const std::string& appTag) {
    std::optional<VersionNumber> version = App::ParseVersionNumber(entry.appVersion);
    if (version && version->size() >= 3) return version;
    if (!version)
        Logger().Error("crosspromobundles: appVersion {0} for {1} could not be parsed", entry.appVersion, appTag);
    else if (Corvane::ThisDevice().isDevelopmentBuild)
        Logger().Error(
            "crosspromobundles: appVersion {0}  for {1} contains less than 3 numbers. Must be: Major.Minor.Patch",
            entry.appVersion, appTag);
    return std::nullopt;
}

AppBundleVersionInfo AppBundleInfo::ChooseVersion() const {
    const VersionNumber& running = Corvane::PerWorld<RunningApp>().version;
    AppBundleVersionInfo chosen;
    std::optional<VersionNumber> newest;
    for (const AppBundleVersionInfo& entry : versions) {
        const std::optional<VersionNumber> version = LowestVersion(entry, appTag);
        // An empty optional is less than or equal to any other, so unreadable entries drop out
        // here, while the first readable one beats the empty newest. With 1.5.0 running and 1.2.0,
        // 1.6.0, 1.4.0 listed, 1.2.0 is taken, 1.6.0 is too new and 1.4.0 wins. Of two equal
        // versions the first stays.
        if (version <= newest || version > running) continue;
        newest = version;
        chosen = entry;
    }
    return chosen;
}

const AppBundleVersionInfo& AppBundleInfo::ActiveVersion() const {
    if (!activeVersion) activeVersion = ChooseVersion();
    return *activeVersion;
}

// A refusal is kept as well, so the registry has to exist before the first call.
bool AppBundleInfo::ItemIsValid() const {
    if (!isValid) isValid = VerifyInputData();
    return *isValid;
}

bool AppBundleInfo::VerifyInputData() const {
    // The comma expression logs the line with the tag and then yields false, so each check can
    // return it directly.
    auto refuse = [&](std::string_view line) { return Logger().Error(line, appTag), false; };
    if (appTag.empty() || Languages().empty() || IcoBundleCode().empty() || BannerBundleCode().empty())
        return refuse("Check 'bundles' list in config file - this entry is unusable: appTag = {0}");

    AppsIdentifiersController* registry = AppsIdentifiersController::instance();
    const std::optional<AppIdentifierInfo> app = registry ? registry->TryGetAppInfoByTag(appTag) : std::nullopt;
    // A registry that doesn't exist yet ends here too, just like an unknown tag; past this line it
    // can't be null.
    if (!app) return refuse("appsidentifiersstate config does not contain this entry: appTag = {0}");
    // IsKnownAs also compares aliases, so this app is recognised when the list names it by another
    // of its tags.
    if (app->IsKnownAs(registry->ThisAppTag())) return false; // one list may serve all apps, so this is no fault
    if (!app->HasCurrentPlatformEntry())
        return refuse("Remove this app's entry from 'bundles' list in config file - it does not support current "
                      "platform: appTag = {0}");

    if (!PromoBundleRevisions::IsRevisionSupported(StringUtils::GetBundleRevisionFromBundleCode(IcoBundleCode())))
        return refuse("Icon bundle revision is not supported by this version of app: appTag = {0}");
    return true;
}

// Not cached, as an app may be installed while this one runs. Without a registry nothing counts as
// installed.
bool AppBundleInfo::IsInstalled() const {
    AppsIdentifiersController* registry = AppsIdentifiersController::instance();
    return registry && registry->IsInstalled(appTag);
}

bool AppBundleInfo::IsLanguageAvailable(ZomaAppUILang language) const {
    return std::ranges::find(Languages(), language) != Languages().end();
}

// The language isn't checked against Languages(), so a name is also built for one that isn't
// listed; ask IsLanguageAvailable first.
std::string AppBundleInfo::GetIconAssetBundleName(ZomaAppUILang language) const {
    return StringUtils::GetBundleName(appTag, CrossConstants::DefaultIcoBundleName, IcoBundleCode(), language);
}

std::string AppBundleInfo::GetBannerAssetBundleName(ZomaAppUILang language) const {
    return StringUtils::GetBundleName(appTag, CrossConstants::DefaultBannerBundleName, BannerBundleCode(), language);
}

} // namespace Orvel::ToolKit::CrossPromotion
