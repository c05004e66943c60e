/*
 * Picks the games for the current language, passes them to the item loader, hands out copies of
 * the icons and opens the banner gallery. CountIconsForCurrentLanguage stores a list of originals
 * from which GetIconCopyByIndex then serves, so a count has to come before any request by index.
 * GetIconCopiesForCurrentLanguage gathers its copies in one go and leaves that list alone. Copies
 * from either route pass through RequestIconCopy, which connects their buttons to this loader.
 */
#include "cross_promo/service/CrossPromoLoader.h"

#include "corvane/graphics/Atlas.h"
#include "cross_promo/config/CrossPromoConfigCache.h"
#include "cross_promo/config/CrossPromoConfigProvider.h"
#include "cross_promo/loading/CrossInAppLoader.h"
#include "cross_promo/loading/CrossItemLoader.h"
#include "cross_promo/service/AppStoreProxy.h"
#include "cross_promo/service/CPAnalytics.h"
#include "cross_promo/service/CrossPromoState.h"
#include "cross_promo/service/OpenUIViewPromo.h"
#include "cross_promo/views/PromoBannerOriginal.h"
#include "cross_promo/views/PromoIconCopy.h"
#include "cross_promo/views/PromoIconOriginal.h"
#include "cross_promo/views/gallery/BannerGallery.h"
#include "services/app_state/ILanguageState.h"
#include "services/logging/ILog.h"

#include <limits>

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

constexpr char IconsNotAllowedReason[] =
    "because cross promotion is forbidden for this session or no minigames have been launched yet";

// Two overloads, so that TagLines can take a list of games as well as a list of icons.
static const std::string& TagOf(const AppBundleInfo& game) { return game.AppTag(); }
template<class Icon> static const std::string& TagOf(const Ref<Icon>& icon) { return icon->appTag; }

/// A line for each game, to follow a line of the log.
static std::string TagLines(const auto& games) {
    std::string lines;
    for (const auto& game : games) lines += "\n     * " + TagOf(game);
    return lines;
}
static std::string AvailableApps(const auto& icons) {
    return icons.empty() ? "" : " Here is the list of available apps: " + TagLines(icons);
}

CrossPromoLoader::CrossPromoLoader(ILog& log, CrossPromoState& state, App::ILanguageState& languageState,
                                   CrossPromoConfigProvider& configProvider, CrossPromoEvents& events,
                                   Ref<BannerGallery> gallery, Ref<CrossItemLoader> itemLoader,
                                   Ref<CrossInAppLoader> inAppLoader, CPRemoteSettings& remoteSettings,
                                   CrossPromoConfigCache& configCache, Ref<AppStoreProxy> appStoreProxy)
    : log(log),
      state(state),
      languageState(languageState),
      configProvider(configProvider),
      events(events),
      gallery(gallery),
      itemLoader(itemLoader),
      inAppLoader(inAppLoader),
      remoteSettings(remoteSettings),
      configCache(configCache),
      appStoreProxy(appStoreProxy) {
    // The same handlers serve the icon buttons in Adopt, so banners opened from either source are
    // reported alike.
    inAppLoader->BannerOpened.Add(this, &CrossPromoLoader::OnBannerOpened);
    inAppLoader->BannerClosed.Add(this, &CrossPromoLoader::OnBannerClosed);
}

void CrossPromoLoader::LoadPromoForCurrentLanguage() {
    // A lambda, so that the list is fetched again after UseFallbackLanguage is set. A list kept
    // from before would still be the empty one.
    const auto listed = [this] {
        return configProvider.PromoConfig().GetPromoTagsListForLanguage(state.CurrentLanguage());
    };
    if (listed().empty()) state.UseFallbackLanguage = true;
    itemLoader->SetBundleInfos(CrossPromoName, state.CurrentLanguage(), listed(), true);
}

bool CrossPromoLoader::ArePromosDownloadingForCurrentLanguage() {
    return itemLoader->IsDownloading(CrossPromoName, state.CurrentLanguage());
}

void CrossPromoLoader::ChangedLanguage() {
    log.Info("language change (to {0}) registered. Waiting {1} to load promo for new language.",
             languageState.CurrentLanguage(), state.LoadNewLangDelay);
    // Icons of all languages are marked first and those of the new language unmarked at the end,
    // which leaves only the other languages marked.
    for (const auto& icon : itemLoader->EnumerateIcons(CrossPromoName)) icon->MarkAsUnused();
    // LoadPromoForCurrentLanguage can set this flag but does not clear it, so without this line a
    // fallback for the previous language would carry over to the new one.
    state.UseFallbackLanguage = false;
    itemLoader->SetPause(CrossPromoName, state.LoadNewLangDelay);
    LoadPromoForCurrentLanguage();
    // The language is asked for again after the load, because the load may have switched to the
    // fallback.
    for (const auto& icon : itemLoader->EnumerateIcons(CrossPromoName, state.CurrentLanguage())) icon->UnmarkAsUnused();
}

int CrossPromoLoader::CountIconsForCurrentLanguage() {
    if (!state.AreIconsAllowed()) {
        log.Info("0 icon(s) are available {0}", IconsNotAllowedReason);
        return 0;
    }
    const ZomaAppUILang language = state.CurrentLanguage();
    // Kept for GetIconCopyByIndex, whose valid indices run from 0 to count - 1. The early return
    // above leaves an older list in place, which is why that method tests AreIconsAllowed for
    // itself.
    iconOriginals = GetOriginalIconsForLanguage(language);
    const int count = int(iconOriginals->size());
    log.Info("{0} icon(s) for {1} language are available.{2}", count, language, AvailableApps(*iconOriginals));
    FireIconsReturned();
    return count;
}

std::vector<Ref<PromoIconCopy>> CrossPromoLoader::GetIconCopiesForCurrentLanguage() {
    if (!state.AreIconsAllowed()) {
        log.Info("returning 0 icons {0}", IconsNotAllowedReason);
        return {};
    }
    const ZomaAppUILang language = state.CurrentLanguage();
    std::vector<Ref<PromoIconCopy>> copies;
    // An original that yields no copy is skipped, so three originals of which one refuses give two
    // copies.
    for (const auto& original : GetOriginalIconsForLanguage(language))
        if (const auto copy = RequestIconCopy(original)) copies.push_back(copy);
    log.Info("returning {0} icon(s) for {1} language.{2}", copies.size(), language, AvailableApps(copies));
    FireIconsReturned();
    return copies;
}

// Each refusal has its own log line and ends in null. With three icons counted, index 2 can be
// delivered, 3 gives a warning and -1 an error. The test for a missing list must stay ahead of the
// size test, which dereferences it.
Ref<PromoIconCopy> CrossPromoLoader::GetIconCopyByIndex(int index) {
    if (index < 0) {
        log.Error("request icon #{0}: wrong index!", index);
    } else if (!iconOriginals) {
        log.Info("request icon #{0}: no icons available!", index);
    } else if (!state.AreIconsAllowed()) {
        log.Info("request icon #{0}: no icons available {1}", index, IconsNotAllowedReason);
    } else if (index >= std::ssize(*iconOriginals)) {
        log.Warning("request icon #{0}: can't get it, because there are {1} icons available.", index,
                    iconOriginals->size());
    } else if (const auto copy = RequestIconCopy((*iconOriginals)[std::size_t(index)])) {
        log.Info("request icon #{0}: successful delivery! App = {1}.", index, copy->appTag);
        return copy;
    } else {
        log.Warning("request icon #{0}: icon is unavailable.", index);
    }
    return nullptr;
}

CrossPromoLoader::Originals CrossPromoLoader::GetOriginalIconsForLanguage(ZomaAppUILang language) {
    const auto bundles = configProvider.PromoConfig().GetBundles(language);
    log.Info("{0} app(s) for {1} language are available.{2}", bundles.size(), language, TagLines(bundles));
    // Nothing here waits for a download: the icons returned are those that the item loader lists
    // right after it gets the bundles.
    itemLoader->SetBundleInfos(CrossPromoName, language, bundles, false);

    Originals icons = itemLoader->EnumerateIcons(CrossPromoName, language);
    const int places = state.GetPlacesCountForCurrentLanguage(std::numeric_limits<int>::max());
    // The clamp keeps resize from adding null icons or getting a negative size: of 5 icons, 8
    // places leave 5, 3 places leave 3 and -1 leaves none.
    icons.resize(std::size_t(std::clamp(places, 0, int(icons.size()))));
    return icons;
}

Ref<PromoIconCopy> CrossPromoLoader::RequestIconCopy(Ref<PromoIconOriginal> original) {
    if (!original) return nullptr;
    const Ref<PromoIconCopy> copy = original->RequestCopy();
    if (!copy) return nullptr;
    // Inactive children are searched too, so a button that is switched off is still connected. A
    // copy without a button is delivered all the same.
    if (auto* button = copy->Owner().GetInChildren<OpenUIViewPromo>(Search::InactiveToo)) Adopt(*button);
    return copy;
}

void CrossPromoLoader::Adopt(OpenUIViewPromo& button) {
    // References that no longer hold a button are dropped first, so the list does not grow with
    // every copy ever made.
    std::erase_if(iconSubscriptions, [](const auto& known) { return !known; });
    // An original may hand out a copy whose button is known already. Subscribing it again would
    // report each click twice.
    if (std::ranges::count(iconSubscriptions, Ref(&button))) return;

    iconSubscriptions.push_back(&button);
    button.Clicked.Add(this, &CrossPromoLoader::OnIconClicked);
    button.BannerOpened.Add(this, &CrossPromoLoader::OnBannerOpened);
    button.BannerClosed.Add(this, &CrossPromoLoader::OnBannerClosed);
    button.Construct(*this, remoteSettings, appStoreProxy);
}

/// It wobbles before the gallery opens, which is time to read the first banner that this shows.
void CrossPromoLoader::OnIconClicked(PromoItemEventArgs item) {
    // Without a banner only this preparation is skipped; the click is still reported.
    if (const auto banner = GetBannerBy(item.Tag)) Atlas::Expect(banner->PrefabRealRoot());
    events.IconClicked(item);
}

/// The next who asks gets the games picked anew.
void CrossPromoLoader::FireIconsReturned() {
    // The cache is cleared after the handlers have run, so clearing does not disturb what they ask
    // for meanwhile.
    events.IconsReturned();
    configCache.Clear(state.CurrentLanguage());
}

// The switch belongs to the class of originals and not to one icon, so it holds for all of them at
// once.
void CrossPromoLoader::EnableMultipleIconCopies(bool enable) { PromoIconOriginal::enableMultipleCopies() = enable; }

void CrossPromoLoader::RemoveAllActiveIcons(bool markAsUnused) {
    log.Info("removing all active icons by request");
    for (const auto& icon : itemLoader->EnumerateIcons(CrossPromoName)) {
        icon->RemoveAllCopies();
        // Copies go in every language, but originals of the current language are never marked, so
        // asking for their icons again needs no unmarking.
        if (markAsUnused && icon->language != state.CurrentLanguage()) icon->MarkAsUnused();
    }
}

// Searches the current language only and returns the first match, so a banner held for another
// language gives null.
Ref<PromoBannerOriginal> CrossPromoLoader::GetBannerBy(const std::string& tag) {
    for (const auto& banner : itemLoader->EnumerateBanners(CrossPromoName, state.CurrentLanguage()))
        if (banner->appTag == tag) return banner;
    return nullptr;
}

// FilterOneItem narrows the listed games for the gallery. It gets the address of shownAdTags, a
// member, so anything it records there lasts from one ad to the next.
bool CrossPromoLoader::ShowCrossPromoAd(const std::string& activeTag, Language wanted) {
    const ZomaAppUILang language = wanted.value_or(state.CurrentLanguage());
    const auto listed = configProvider.PromoConfig().GetPromoTagsListForLanguage(language);
    return gallery->Open({.analyticsEvent = CPAnalytics::BannerAdsEvent,
                          .language = language,
                          .startingTag = activeTag,
                          .isSingleBanner = true,
                          .showAdAlert = true,
                          .sendCloseAnalytics = true},
                         gallery->FilterOneItem(listed, activeTag, language, &shownAdTags));
}

bool CrossPromoLoader::ShowCrossPromoGallery(const std::string& activeTag, bool isSingleBanner, Language wanted) {
    const ZomaAppUILang language = wanted.value_or(state.CurrentLanguage());
    // The choice between one banner and the whole gallery also decides the event under which the
    // opening is counted.
    const std::string& event = isSingleBanner ? CPAnalytics::BannerCustomEvent : CPAnalytics::BannerScrollEvent;
    return gallery->Open({.analyticsEvent = event,
                          .language = language,
                          .startingTag = activeTag,
                          .canAdd = true,
                          .isSingleBanner = isSingleBanner},
                         configProvider.PromoConfig().GetBundles(language));
}

bool CrossPromoLoader::ShowInAppGallery(const std::string& activeTag, bool isSingleBanner, Language wanted) {
    if (!inAppLoader->CanShowGallery()) return false;
    const ZomaAppUILang language = wanted.value_or(state.CurrentLanguage());
    const bool opened = gallery->Open({.analyticsEvent = CPAnalytics::BannerInappEvent,
                                       .language = language,
                                       .startingTag = activeTag,
                                       .isSingleBanner = isSingleBanner},
                                      configProvider.PromoConfig().GetInAppTagsListForLanguage(language));
    // Read after Open, so that the in-app loader is told which games the gallery has loaded and
    // not which were requested.
    std::vector<std::string> shown;
    for (const AppBundleInfo& game : gallery->LoadedBundleInfos()) shown.push_back(game.AppTag());
    inAppLoader->OnShowGallery(shown);
    return opened;
}

// Banner events that follow from this come back through the handlers set in the constructor.
void CrossPromoLoader::RegisterInAppPurchase(const std::string& product) { inAppLoader->Run(product); }

} // namespace Orvel::ToolKit::CrossPromotion
