#include "cross_promo/service/CrossPromotionInject.h"

#include "cross_promo/service/ICrossPromoLoader.h"
#include "cross_promo/service/ICrossPromoState.h"
#include "cross_promo/views/gallery/BannerGallery.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

namespace {
struct NoPromos final : ICrossPromoLoader, ICrossPromoState {
    void SetNumberOfPromosForLanguage(ZomaAppUILang, int) override {}
    void LoadPromoForCurrentLanguage() override {}
    bool ArePromosDownloadingForCurrentLanguage() override { return false; }
    int CountIconsForCurrentLanguage() override { return 0; }
    std::vector<Ref<PromoIconCopy>> GetIconCopiesForCurrentLanguage() override { return {}; }
    Ref<PromoIconCopy> GetIconCopyByIndex(int) override { return {}; }
    bool ShowCrossPromoGallery(const std::string&, bool, Language) override { return false; }
    bool ShowInAppGallery(const std::string&, bool, Language) override { return false; }
    void RegisterInAppPurchase(const std::string&) override {}
    void ChangedLanguage() override {}
    void EnableMultipleIconCopies(bool) override {}
    void RemoveAllActiveIcons(bool) override {}
    Corvane::Ref<ToolKit::CrossPromotion::PromoBannerOriginal> GetBannerBy(const std::string&) override { return {}; }
    bool ShowCrossPromoAd(const std::string&, Language) override { return false; }
};
} // namespace

void BindCrossPromotion(Container& container) {
    container.Bind<NoPromos>().To<ICrossPromoLoader, ICrossPromoState>();
    container.Bind<BannerGallery>().FromNewComponent("BannerGallery");
}

} // namespace Orvel::ToolKit::CrossPromotion
