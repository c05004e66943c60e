#pragma once
#include "corvane/core/Task.h"
#include "cross_promo/service/CrossPromoState.h"
#include "cross_promo/service/ICrossPromoLoader.h"
#include "cross_promo/views/PromoIconCopy.h"
#include "foundation/enums/ZomaAppUIView.h"
#include "framework/vizu_services/InternetConnectionService.h"
#include "game/cross_promo_glue/CrossPromoData.h"
#include "services/app_state/ILanguageState.h"

namespace Orvel::Yumbalo {

using ToolKit::CrossPromotion::PromoIconCopy;

/// The game's way to the maker's other games: their icons, and their banners as advertisements.
class CrossPromoService {
public:
    CrossPromoService(ToolKit::App::ILanguageState& languageState,
                      ToolKit::CrossPromotion::ICrossPromoState& promoState,
                      ToolKit::CrossPromotion::ICrossPromoLoader& promoLoader,
                      Template::Vizu::InternetConnectionService& internetConnectionService,
                      Corvane::Ref<CrossPromoData> crossPromoData);

    /// Tells how many icons the game wants, now and after each change of language.
    void Initialize();
    /// Ends with CrossPromotionLoaded when there are enough, or no more will come. Without a network, or while they are
    /// on their way already, it ends at once and silently.
    Corvane::Task<> LoadIcons();
    Corvane::Event<> CrossPromotionLoaded;

    int CountIconsForCurrentLanguage() { return promoLoader.CountIconsForCurrentLanguage(); }
    bool ContainsIconsForCurrentLanguage() { return CountIconsForCurrentLanguage() > 0; }
    /// Those that are there now, numbered from 1 for analytics.
    std::vector<Corvane::Ref<PromoIconCopy>> InstantiateIconsCopies();

    /// Advertises the game of this icon, and ends when the banner has closed, or at once if it doesn't open. It fails
    /// when there is no such icon, and is cancelled when another banner takes its place.
    Corvane::Task<> ShowPromoBanner(int index);

private:
    void ConfigureSettings();
    void OnLanguageChanged(ToolKit::App::LanguageChangedEventArgs);
    void CrossOnBannerClosed(ToolKit::ZomaAppUIViewMode mode);

    ToolKit::App::ILanguageState& languageState;
    ToolKit::CrossPromotion::ICrossPromoState& promoState;
    ToolKit::CrossPromotion::ICrossPromoLoader& promoLoader;
    Template::Vizu::InternetConnectionService& internetConnectionService;
    Corvane::Ref<CrossPromoData> crossPromoData;
    Corvane::TaskSource<> completionSource; // of the banner that was opened last
};

} // namespace Orvel::Yumbalo
