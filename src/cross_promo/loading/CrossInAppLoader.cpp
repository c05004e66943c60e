/*
 * Leads from a first purchase to the one gallery that follows it: the product is stored, banners
 * are fetched for the current language, and the seconds are counted until the gallery opens. What
 * InAppPrefs holds steers all this, so a later launch can go on where the last one ended: without
 * a product name, or once display is disabled, the loader refuses to run. Start, Run and a change
 * of language all end in RunLoader. OnShowGallery stops the timer and the reaction to languages,
 * and then waits for the promo view to close, which releases the banners.
 */
#include "cross_promo/loading/CrossInAppLoader.h"

#include "corvane/core/PerWorld.h"
#include "corvane/system/Messenger.h"
#include "cross_promo/config/AppBundleProvider.h"
#include "cross_promo/loading/CrossItemLoader.h"
#include "cross_promo/service/CPAnalytics.h"
#include "cross_promo/service/CrossConstants.h"
#include "cross_promo/service/InAppPrefs.h"
#include "cross_promo/service/LogConstants.h"
#include "cross_promo/service/PromoSettings.h"
#include "foundation/text/StringExtensions.h"
#include "services/app_config/AMEvents.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

static ILog& Logger() { return LogFactory::CreateFor<CrossInAppLoader>(LogConstants::InappBannerUsageLog); }

static void SendEvent(Analytics::Parameters parameters) {
    parameters["product"] = InAppPrefs::ProductName();
    CPAnalytics::SendEvent(CPAnalytics::BannerInappEvent, parameters);
}

CrossInAppLoader::Timer& CrossInAppLoader::Timer::Instance() { return PerWorld<Timer>(); }

// The stored count is read even if nothing was requested. If counting goes on, the game time that
// passed before this call is added: with 100 stored and a game time of 12.4, Seconds becomes 112
// and ticker starts at 0.4.
void CrossInAppLoader::Timer::Initialize(bool requested) {
    if (std::exchange(isInitialized, true)) return;
    Seconds = InAppPrefs::Timer();
    if (!requested) return;
    Enabled = true;
    const int sinceStart = int(Time().game);
    ticker = float(Time().game - sinceStart);
    InAppPrefs::SetTimer(Seconds += sinceStart);
}

void CrossInAppLoader::Timer::Start() {
    isInitialized = true; // or the time before a purchase in the loader's first frame would count
    Enabled = true;
    ticker = 0;
    InAppPrefs::SetTimer(Seconds = 0);
}

void CrossInAppLoader::Timer::Update(float duration) {
    if (!Enabled) return;
    // What exceeds a second stays in ticker for later frames: from 0, a frame of 2.5 seconds
    // counts 1 and leaves 1.5, and the next frame counts another.
    ticker += duration;
    if (ticker < 1) return;
    ticker -= 1;
    InAppPrefs::SetTimer(++Seconds);
}

void CrossInAppLoader::Construct(Ref<PromoSettings> promoSettings, AppBundleProvider& bundleProvider,
                                 Ref<CrossItemLoader> itemLoader, App::ILanguageState& language) {
    crossPromotionSettings = promoSettings;
    appBundleProvider = &bundleProvider;
    crossItemLoader = itemLoader;
    languageState = &language;
}

void CrossInAppLoader::Wake() {
    languageState->AppLanguageChanged.Add(this, &CrossInAppLoader::OnLanguageChanged);
    GetTransform().SetPosition(CrossConstants::OutOfView);
}

void CrossInAppLoader::Start() {
    Timer::Instance().Initialize(!InAppPrefs::BannerDisplayIsDisabled() && !InAppPrefs::ProductName().empty());
    RunLoader();
}

void CrossInAppLoader::Update() { Timer::Instance().Update(Time().delta); }

void CrossInAppLoader::Run(const std::string& productName) {
    if (const std::string first = InAppPrefs::ProductName(); !first.empty())
        return Logger().Error("Can not register purchase of product {0} because product {1} was registered first. Only "
                              "one purchase can be processed.",
                              productName, first);
    Logger().Info("Registered inapp purchase! Product = {0}", productName);
    // The name must be stored before the steps that read it: SendEvent puts it into the event, and
    // CheckPreconditions, reached through RunLoader, refuses while it is empty.
    InAppPrefs::SetProductName(productName);
    SendEvent({{"action", "buy"}});
    Timer::Instance().Start();
    RunLoader();
}

bool CrossInAppLoader::CheckPreconditions(std::string_view actionName) const {
    Logger().Info("{0} for current language ({1})", actionName, languageState->CurrentLanguage());
    auto refuse = [&](std::string_view line) {
        Logger().Info(line, ToLowerInvariant(actionName));
        return false;
    };
    if (InAppPrefs::BannerDisplayIsDisabled())
        return refuse("Cannot {0} because gallery display is disabled (it has been shown already).");
    if (InAppPrefs::ProductName().empty()) return refuse("Cannot {0} because no inapp purchase was registered!");
    return true;
}

void CrossInAppLoader::RunLoader() {
    if (!CheckPreconditions("Run loader")) return;
    const ZomaAppUILang language = languageState->CurrentLanguage();
    // This replaces the queue's list for this language only; lists made for other languages stay
    // until OnCloseUIView removes the whole queue.
    crossItemLoader->SetBundleInfos(InAppName, language, appBundleProvider->GetInAppBanners(language), true);
}

void CrossInAppLoader::OnLanguageChanged(App::LanguageChangedEventArgs change) {
    if (change.PreviousLanguage == ZomaAppUILang::none) return;
    Logger().Info("Registered language change");
    RunLoader();
}

void CrossInAppLoader::OnShowGallery(std::span<const std::string> appTags) {
    if (appTags.empty()) {
        Logger().Info("Satisfying banner request: no suitable banners were found, so we can't show anything");
        return SendEvent({{"action", "noApps"}});
    }
    // From here on CheckPreconditions refuses both another gallery and another run of the loader.
    // An empty list has returned above, before this line, and so leaves the one chance open.
    InAppPrefs::DisableBannerDisplay();
    Timer::Instance().Stop();
    std::string tags = appTags.front();
    for (const std::string& tag : appTags.subspan(1)) tags += ", " + tag;
    Logger().Info("Satisfying banner request: will show banners for apps {0}", tags);
    // Stop leaves Seconds as it is, so the event carries the whole count up to the gallery. It
    // names the first app only, while the log line names them all.
    SendEvent({{"tag", appTags.front()}, {"timer", std::to_string(Timer::Instance().Seconds)}});
    languageState->AppLanguageChanged.Remove(this, &CrossInAppLoader::OnLanguageChanged);
    Messenger::Add(App::AMEvents::closeUIView, this, &CrossInAppLoader::OnCloseUIView);
    BannerOpened({});
}

// Other views may close in the meantime without ending the wait. The queue is removed before
// BannerClosed is raised, so its listeners no longer find these banners there.
void CrossInAppLoader::OnCloseUIView(ZomaAppUIViewMode mode) {
    if (mode != ZomaAppUIViewMode::CrossPromotionView) return;
    Messenger::Remove(App::AMEvents::closeUIView, this, &CrossInAppLoader::OnCloseUIView);
    Logger().Info("Destroying all loaded banners");
    crossItemLoader->Remove(InAppName);
    BannerClosed({});
}

void CrossInAppLoader::ResetPreferencesInEditor() {
    if (!crossPromotionSettings->resetInappBannerInEditor) return;
    Logger().Info("Test mode enabled - all saved data will be deleted. See PromoSettings.resetInappBannerInEditor for "
                  "details.");
    InAppPrefs::Clear();
}

} // namespace Orvel::ToolKit::CrossPromotion
