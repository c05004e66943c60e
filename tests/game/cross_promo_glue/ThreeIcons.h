#pragma once
#include "corvane/scene/World.h"
#include "corvane/system/Messenger.h"
#include "game/cross_promo_glue/CrossPromoService.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::Yumbalo {

/// A loader that knows three games, and does what the test says. It takes the real one's place at the game's service,
/// and has to outlive the world.
struct ThreeIcons final : ToolKit::CrossPromotion::ICrossPromoLoader {
    ThreeIcons() {
        Corvane::world->container->Bind<ICrossPromoLoader>().OnlyFor<CrossPromoService>().FromInstance(*this);
    }

    std::vector<std::string> games{"head_lion", "head_frog", "head_koala"};
    std::string shown; // in the gallery; empty while that is closed
    bool isDownloading = false, takesTime = false, opensAds = true;
    int loads = 0;

    /// As the real gallery, it tells of its closing before it has gone, and also when it was closed already.
    void CloseGallery() {
        Corvane::Messenger::Send(ToolKit::App::AMEvents::closeUIView, ToolKit::ZomaAppUIViewMode::CrossPromotionView);
        shown.clear();
    }

    void LoadPromoForCurrentLanguage() override { ++loads, isDownloading = takesTime; }
    bool ArePromosDownloadingForCurrentLanguage() override { return isDownloading; }
    int CountIconsForCurrentLanguage() override { return int(games.size()); }

    std::vector<Corvane::Ref<PromoIconCopy>> GetIconCopiesForCurrentLanguage() override {
        std::vector<Corvane::Ref<PromoIconCopy>> all;
        for (const std::string& game : games) all.push_back(IconOf(game));
        return all;
    }
    Corvane::Ref<PromoIconCopy> GetIconCopyByIndex(int index) override {
        return index >= 0 && index < std::ssize(games) ? IconOf(games[std::size_t(index)]) : nullptr;
    }
    bool ShowCrossPromoAd(const std::string& activeTag, Language) override {
        if (opensAds) shown = activeTag;
        return opensAds;
    }

    // What the game never asks for.
    void ChangedLanguage() override {}
    void EnableMultipleIconCopies(bool) override {}
    void RemoveAllActiveIcons(bool) override {}
    Corvane::Ref<ToolKit::CrossPromotion::PromoBannerOriginal> GetBannerBy(const std::string&) override { return {}; }
    bool ShowCrossPromoGallery(const std::string&, bool, Language) override { return false; }
    bool ShowInAppGallery(const std::string&, bool, Language) override { return false; }
    void RegisterInAppPurchase(const std::string&) override {}

private:
    Corvane::Ref<PromoIconCopy> IconOf(const std::string& game) {
        Corvane::Ref<PromoIconCopy>& icon = copies[game];
        if (icon) return icon;
        Corvane::SceneObject& object = Corvane::world->Create(game);
        object.SetActive(false); // it has no original to start with
        icon = &object.Add<PromoIconCopy>();
        icon->appTag = game;
        return icon;
    }
    std::map<std::string, Corvane::Ref<PromoIconCopy>> copies;
};

} // namespace Orvel::Yumbalo
