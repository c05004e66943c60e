/*
 * Declares the one object behind ICrossPromoLoader. Requests come in through the public methods
 * and lean on the state, the configuration and the two item loaders. What happens to icons and
 * banners comes back through the private On... handlers, and the banner ones pass it on to the
 * shared CrossPromoEvents. The members held by plain reference aren't owned, so they must outlive
 * the loader. What it remembers between calls is the last count of icons, its subscriptions and
 * the tags of shown advertisements.
 */
#pragma once
#include "cross_promo/service/CrossPromoEvents.h"
#include "cross_promo/service/ICrossPromoLoader.h"

#include <set>

namespace Orvel::ToolKit {
class ILog;
namespace App {
class ILanguageState;
}
} // namespace Orvel::ToolKit

namespace Orvel::ToolKit::CrossPromotion {

class AppStoreProxy;
class BannerGallery;
class CPRemoteSettings;
class CrossInAppLoader;
class CrossItemLoader;
class CrossPromoConfigCache;
class CrossPromoConfigProvider;
class CrossPromoState;
class OpenUIViewPromo;
class PromoIconOriginal;

/// Turns the lists into a download queue, and what has come into icons and galleries.
class CrossPromoLoader final : public ICrossPromoLoader {
public:
    static inline const std::string CrossPromoName = "CrossPromo"; // its queue

    CrossPromoLoader(ILog& log, CrossPromoState& state, App::ILanguageState& languageState,
                     CrossPromoConfigProvider& configProvider, CrossPromoEvents& events,
                     Corvane::Ref<BannerGallery> gallery, Corvane::Ref<CrossItemLoader> itemLoader,
                     Corvane::Ref<CrossInAppLoader> inAppLoader, CPRemoteSettings& remoteSettings,
                     CrossPromoConfigCache& configCache, Corvane::Ref<AppStoreProxy> appStoreProxy);

    void LoadPromoForCurrentLanguage() override;
    bool ArePromosDownloadingForCurrentLanguage() override;
    void ChangedLanguage() override;

    int CountIconsForCurrentLanguage() override;
    std::vector<Corvane::Ref<PromoIconCopy>> GetIconCopiesForCurrentLanguage() override;
    Corvane::Ref<PromoIconCopy> GetIconCopyByIndex(int index) override;
    void EnableMultipleIconCopies(bool enable) override;
    void RemoveAllActiveIcons(bool markAsUnused) override;
    Corvane::Ref<PromoBannerOriginal> GetBannerBy(const std::string& tag) override;

    // The default for the language is repeated from ICrossPromoLoader because C++ takes a default
    // argument from the static type of the call, not from the override that runs. Keep the two
    // equal, or the same call would mean different things through the interface and through this
    // class.
    bool ShowCrossPromoAd(const std::string& activeTag, Language language = {}) override;
    bool ShowCrossPromoGallery(const std::string& activeTag, bool isSingleBanner, Language language = {}) override;
    bool ShowInAppGallery(const std::string& activeTag, bool isSingleBanner, Language language = {}) override;
    void RegisterInAppPurchase(const std::string& product) override;

private:
    using Originals = std::vector<Corvane::Ref<PromoIconOriginal>>;

    // Takes its language as an argument, unlike the public methods, which go by the current one.
    Originals GetOriginalIconsForLanguage(ZomaAppUILang language);
    Corvane::Ref<PromoIconCopy> RequestIconCopy(Corvane::Ref<PromoIconOriginal> original);
    void Adopt(OpenUIViewPromo& button);
    void FireIconsReturned();

    void OnIconClicked(PromoItemEventArgs item);
    // Adds nothing of its own: whoever listens to CrossPromoEvents gets the same arguments that
    // the banner gave.
    void OnBannerOpened(PromoItemEventArgs item) { events.BannerOpened(item); }
    void OnBannerClosed(PromoItemEventArgs item) { events.BannerClosed(item); }

    ILog& log;
    CrossPromoState& state;
    App::ILanguageState& languageState;
    CrossPromoConfigProvider& configProvider;
    CrossPromoEvents& events;
    Corvane::Ref<BannerGallery> gallery;
    Corvane::Ref<CrossItemLoader> itemLoader;
    Corvane::Ref<CrossInAppLoader> inAppLoader;
    CPRemoteSettings& remoteSettings;
    CrossPromoConfigCache& configCache;
    Corvane::Ref<AppStoreProxy> appStoreProxy;

    // Being optional, it keeps "not counted yet" apart from "counted, and none found", which is an
    // empty vector.
    std::optional<Originals> iconOriginals; // what the last count found
    std::vector<Corvane::Ref<OpenUIViewPromo>> iconSubscriptions;
    // A set, so a tag shown twice is held once. It lives in memory and starts empty with each new
    // loader.
    std::set<std::string> shownAdTags;
};

} // namespace Orvel::ToolKit::CrossPromotion
