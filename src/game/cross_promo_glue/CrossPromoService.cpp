/*
 * Stands between the game and the promo loader: it sets how many icons are wanted for a language,
 * loads them, hands them out numbered and turns a banner into a task that can be awaited. The end
 * of a banner arrives as a closeUIView message, which completes the source that ShowPromoBanner
 * waits for. There is one such source, so one banner is awaited at a time.
 */
#include "game/cross_promo_glue/CrossPromoService.h"

#include "corvane/core/Waits.h"
#include "corvane/system/Format.h"
#include "corvane/system/Messenger.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;
using namespace ToolKit::App;
using namespace ToolKit::CrossPromotion;
using ToolKit::ZomaAppUIViewMode;

CrossPromoService::CrossPromoService(ILanguageState& languageState, ICrossPromoState& promoState,
                                     ICrossPromoLoader& promoLoader,
                                     InternetConnectionService& internetConnectionService,
                                     Ref<CrossPromoData> crossPromoData)
    : languageState(languageState),
      promoState(promoState),
      promoLoader(promoLoader),
      internetConnectionService(internetConnectionService),
      crossPromoData(crossPromoData) {
    Messenger::Add(AMEvents::closeUIView, this, &CrossPromoService::CrossOnBannerClosed);
}

void CrossPromoService::Initialize() {
    ConfigureSettings();
    languageState.AppLanguageChanged.Add(this, &CrossPromoService::OnLanguageChanged);
}

void CrossPromoService::ConfigureSettings() {
    promoState.SetNumberOfPromosForLanguage(languageState.CurrentLanguage(), crossPromoData->MaxIconsCount);
}

void CrossPromoService::OnLanguageChanged(LanguageChangedEventArgs) {
    Guarded("cross-promotion", [this] { // an error would keep the new language from being stored
        ConfigureSettings();
        if (crossPromoData->AutoReloadAfterLanguageChanged) LoadIcons().Forget();
    });
}

Task<> CrossPromoService::LoadIcons() {
    if (promoLoader.ArePromosDownloadingForCurrentLanguage()) co_return;
    if (internetConnectionService.State() == ConnectionState::Disabled) co_return;

    promoLoader.LoadPromoForCurrentLanguage();
    // The count alone isn't enough, as there may be fewer icons than wanted. With MaxIconsCount 5
    // and 3 icons delivered, the wait ends when the downloading stops.
    co_await WaitUntil([this] {
        return CountIconsForCurrentLanguage() >= crossPromoData->MaxIconsCount ||
               !promoLoader.ArePromosDownloadingForCurrentLanguage();
    });
    CrossPromotionLoaded();
}

std::vector<Ref<PromoIconCopy>> CrossPromoService::InstantiateIconsCopies() {
    std::vector<Ref<PromoIconCopy>> icons = promoLoader.GetIconCopiesForCurrentLanguage();
    for (int position = 0; const Ref<PromoIconCopy>& icon : icons) {
        // The number goes up before it is used, so the first icon gets position 1 and the category
        // "1".
        icon->SetPositionForAnalytics(++position);
        icon->CategoryForAnalytics = std::to_string(position);
    }
    return icons;
}

Task<> CrossPromoService::ShowPromoBanner(int index) {
    const Ref<PromoIconCopy> icon = promoLoader.GetIconCopyByIndex(index);
    if (!icon) throw OutOfRange(Format("there is no icon of another game at the index {0}", index));
    icon->SetPositionForAnalytics(1);
    if (!promoLoader.ShowCrossPromoAd(icon->appTag)) co_return;

    // The source is reset only after the banner has been accepted, so one that doesn't open leaves
    // the wait for an earlier banner untouched.
    completionSource.Reset();
    co_await completionSource.Get();
    co_await NextFrame(); // the gallery tells of its closing first: a banner that opened now would go with it
}

void CrossPromoService::CrossOnBannerClosed(ZomaAppUIViewMode mode) {
    // The message carries the mode of the view that closed, and only the cross-promotion view may
    // end the wait.
    if (mode == ZomaAppUIViewMode::CrossPromotionView) completionSource.TrySet();
}

} // namespace Orvel::Yumbalo
