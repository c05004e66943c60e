/*
 * Answers in which language promotion runs, how many icons there are and have room, and whether
 * they may be shown at all. The answers are worked out at each call from remote settings, the
 * launch count and local preferences, so a change on the server counts at once. Only the numbers
 * stored by SetNumberOfPromosForLanguage are a snapshot. Initialized turns true after the remote
 * state has reported for the first time.
 */
#include "cross_promo/service/CrossPromoState.h"

#include "corvane/bundles/BundleCache.h"
#include "corvane/system/Device.h"
#include "cross_promo/config/CrossPromoConfigProvider.h"
#include "cross_promo/loading/CachedBundles.h"
#include "cross_promo/service/CPAnimRemoteSettings.h"
#include "cross_promo/service/CPRemoteSettings.h"
#include "cross_promo/service/CrossConstants.h"
#include "cross_promo/service/InAppPrefs.h"
#include "foundation/collections/DictionaryExtensions.h"
#include "foundation/services/ServiceStateChangeToken.h"
#include "services/analytics/usage/ZtkSomeAnalytics.h"
#include "services/app_state/ILanguageState.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

class CrossPromoLoader;
// The log is made for CrossPromoLoader, not for this class, so look for these lines under the
// loader. The forward declaration is enough, as the type serves only as a template argument.
static ILog& Logger() { return LogFactory::CreateFor<CrossPromoLoader>(); }

// The settings are read here and not kept: both delays are copied, so a later change to
// PromoSettings doesn't reach them.
CrossPromoState::CrossPromoState(App::ILanguageState& languageState, CrossPromoConfigProvider& configProvider,
                                 Analytics::ZtkSomeAnalytics& someAnalytics, Ref<PromoSettings> settings,
                                 CPRemoteSettings& remoteSettings, CPAnimRemoteSettings& animRemoteSettings,
                                 Configuration::RemoteState remoteState)
    : UnloadUnusedPromoDelay(float(settings->unloadUnusedPromoDelay)),
      LoadNewLangDelay(float(settings->loadNewLangDelay)),
      languageState(languageState),
      configProvider(configProvider),
      someAnalytics(someAnalytics),
      remoteSettings(remoteSettings),
      animRemoteSettings(animRemoteSettings) {
    // Neither argument of the notice is looked at, so any report starts the service, whatever its
    // flag says. A second report runs the set-up again.
    remoteState->Subscribe(this, [this](const std::string&, bool) {
        if (MainThread::IsCurrent()) return InitializeService();
        // The notice may come on another thread, while this class belongs to the main one. By the
        // time the posted task runs the state may be gone, so its life is checked before `this` is
        // touched.
        MainThread::Post([this, life = LifeOf(this)] {
            if (life.GoesOn()) InitializeService();
        });
    });
}

void CrossPromoState::InitializeService() {
    // The cache comes first, so whoever sees Initialized as true finds it prepared.
    InitializeCaching();
    Initialized = true;
}

void CrossPromoState::InitializeCaching() const {
    // A development build that is told to delete its bundles does so and leaves the expiry delay
    // unset. Other builds don't even read that setting.
    if (ThisDevice().isDevelopmentBuild && remoteSettings.GetDeleteCachedBundlesValue()) return CachedBundles::Clear();
    BundleCache::SetExpiryDelay(CrossConstants::ClearCacheDelay);
}

ZomaAppUILang CrossPromoState::CurrentLanguage() const {
    // The fallback wins over the interface's language without changing it, and every count below
    // that asks for the current language follows.
    return UseFallbackLanguage ? FallbackLanguage : languageState.CurrentLanguage();
}

int CrossPromoState::ShowAfterSessionNumber() const { return remoteSettings.GetShowAtSessionValue().Session; }
bool CrossPromoState::ShowOnlyAfterMinigame() const { return remoteSettings.GetShowAtSessionValue().Minigame; }

bool CrossPromoState::AreIconsAllowedInThisSession() const {
    const int first = ShowAfterSessionNumber();
    // A session number of 0 or less turns icons off altogether; without the first test, 0 would
    // let them in at every launch. With 3, a launch count of 2 is refused and 3 is allowed.
    return first > 0 && someAnalytics.GameLaunchCount() >= first;
}

bool CrossPromoState::AreIconsAllowed() const {
    return AreIconsAllowedInThisSession() && (!ShowOnlyAfterMinigame() || WasMinigameLaunched());
}

bool CrossPromoState::WasMinigameLaunched() const { return CPLocalPrefs::GetBool(WasMinigameLaunchedKey, false); }

void CrossPromoState::SetWasMinigameLaunched(bool wasLaunched) {
    // A false is ignored, and a repeated true doesn't write the file again.
    if (!wasLaunched || WasMinigameLaunched()) return;
    CPLocalPrefs::SetBool(WasMinigameLaunchedKey, true);
    CPLocalPrefs::TriggerSaveToFile();
}

bool CrossPromoState::IsInAppBannerEnabled() const { return !InAppPrefs::BannerDisplayIsDisabled(); }

// Stores two different numbers: the length of the configured list at this moment, and the places,
// which are what the argument holds. With 5 games in the list and an argument of 3, the promos are
// 5 and the places 3. Call it again when the list has changed, or the first number stays old.
void CrossPromoState::SetNumberOfPromosForLanguage(ZomaAppUILang lang, int numberOfPromos) {
    numberOfPromosForLanguage[lang] = int(configProvider.PromoConfig().GetPromoTagsListForLanguage(lang).size());
    numberOfPlacesForLanguage[lang] = numberOfPromos;
    Logger().Info("set number of promos to place for {0} lang: {1}", lang, numberOfPromos);
}

int CrossPromoState::GetPlacesCountForCurrentLanguage(int defaultValue) const {
    // Unlike the two counts below, this one doesn't ask whether icons are allowed. The default is
    // returned for a language that was never set.
    return Get(numberOfPlacesForLanguage, CurrentLanguage(), defaultValue);
}

int CrossPromoState::GetPromosCountForCurrentLanguage() const {
    return AreIconsAllowed() ? Get(numberOfPromosForLanguage, CurrentLanguage(), 0) : 0;
}

int CrossPromoState::GetAvailableIconsCountForCurrentLanguage() const {
    return AreIconsAllowed() ? int(configProvider.PromoConfig().GetValidTags(CurrentLanguage()).size()) : 0;
}

// Counts games in lists, not places, and ignores whether icons are allowed. Only languages that
// went through SetNumberOfPromosForLanguage are known here: with 0 for English, then 0 and 4 for
// two others, the result is 4.
int CrossPromoState::FallbackLanguagePlacesCount() const {
    if (const int count = Get(numberOfPromosForLanguage, FallbackLanguage, 0); count > 0) return count;
    for (const auto& [language, count] : numberOfPromosForLanguage)
        if (count > 0) return count;
    return 0;
}

bool CrossPromoState::IsIconBackgroundAnimationEnabled() const { return animRemoteSettings.iconSettings().useBckg; }

void CrossPromoState::DecreaseAnimationsCount() {
    // Stopping at zero matters: from -1 the next increase would give 0, and
    // IsAnyIconAnimationPlaying would deny an animation that is running.
    if (activeIconAnimationsCounter == 0)
        return Logger().Warning("Trying to decrease zero activeIconAnimationsCounter");
    --activeIconAnimationsCounter;
}

} // namespace Orvel::ToolKit::CrossPromotion
