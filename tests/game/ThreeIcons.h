/*
 * Gives tests a cross promotion that they can steer: icons to touch, a gallery that opens and
 * closes, and a loader whose answers follow its public fields. A touch on an icon's face runs its
 * OpenerDouble, which opens the shared GalleryDouble and raises BannerOpened. Closing the gallery
 * sends closeUIView through the Messenger, and the opener that had opened it answers with
 * BannerClosed. The view mode in AppState follows the gallery, so code that looks there sees the
 * same state.
 */
#pragma once
#include "corvane/assets/Assets.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/scene/World.h"
#include "corvane/system/Messenger.h"
#include "game/cross_promo_glue/CrossPromoButton.h"
#include "game/cross_promo_glue/CrossPromoService.h"
#include "services/app_config/AMEvents.h"
#include "services/app_state/AppState.h"

namespace Orvel::Yumbalo {

/// A gallery without a picture, which tells of its closing as the real one does: before it has gone, and also when it
/// was closed already.
class GalleryDouble final : public ToolKit::CrossPromotion::BannerGallery {
    FIELDS(GalleryDouble)
public:
    static constexpr auto Mode = ToolKit::ZomaAppUIViewMode::CrossPromotionView;
    std::string shown; // the game's tag; empty while it is closed

    void Open(const std::string& tag) {
        isInitialized = true;
        shown = tag;
        State().SetUiViewMode(State().uiViewMode() | Mode);
    }
    void Close() override {
        // Before the first Open a Close sends nothing. Open alone sets isInitialized and nothing
        // clears it, so after that even a second Close in a row sends the message.
        if (!isInitialized) return;
        Corvane::Messenger::Send(ToolKit::App::AMEvents::closeUIView, Mode);
        State().SetUiViewMode(State().uiViewMode() & ~Mode);
        shown.clear();
    }

private:
    static ToolKit::App::AppState& State() { return Corvane::world->container->Resolve<ToolKit::App::AppState>(); }
    bool isInitialized = false;
};

class OpenerDouble final : public ToolKit::CrossPromotion::OpenUIViewPromo {
    FIELDS(OpenerDouble)
public:
    enum class Way { Gallery, Store, Refused };
    Way way = Way::Gallery;
    Corvane::Ref<GalleryDouble> gallery;

    // A refused touch leaves everything alone. Way::Store raises BannerOpened without a gallery,
    // so no BannerClosed follows it. Way::Gallery opens first and raises afterwards, when shown
    // already holds the tag.
    void TriggerTouch() override {
        if (way == Way::Refused) return;
        if (way == Way::Gallery) gallery->Open(Tag());
        isGalleryOpen = way == Way::Gallery;
        BannerOpened({Tag()});
    }

protected:
    void Wake() override { Corvane::Messenger::Add(ToolKit::App::AMEvents::closeUIView, this, &OpenerDouble::OnClose); }

private:
    std::string Tag() const { return Owner().GetInParents<PromoIconCopy>()->appTag; }
    void OnClose(ToolKit::ZomaAppUIViewMode mode) {
        // Each opener listens for the message, whichever icon was touched. The exchange lets just
        // the one that opened the gallery raise BannerClosed, and only once, though the gallery
        // may report its closing again.
        if (mode == GalleryDouble::Mode && std::exchange(isGalleryOpen, false)) BannerClosed({Tag()});
    }
    bool isGalleryOpen = false;
};

/// A loader that knows three games. Made before the game starts, it takes the place of the real one and of its gallery;
/// it has to outlive the world.
struct ThreeIcons final : ToolKit::CrossPromotion::ICrossPromoLoader {
    ThreeIcons() {
        Corvane::Register<GalleryDouble, OpenerDouble>();
        gallery = &Corvane::world->Create("BannerGallery").Add<GalleryDouble>();
        // The same gallery serves icons made in later scenes, so a change of scene must not
        // destroy it.
        Corvane::world->KeepAcrossScenes(gallery->Owner());
        Corvane::Container& container = *Corvane::world->container;
        container.Bind<ICrossPromoLoader>().OnlyFor<CrossPromoService>().FromInstance(*this);
        container.Bind<ToolKit::CrossPromotion::BannerGallery>().OnlyFor<CrossPromoButton>().FromInstance(*gallery);
    }

    std::vector<std::string> games{"head_lion", "head_frog", "head_koala"}; // their tags, and their pictures
    Corvane::Ref<GalleryDouble> gallery;
    bool isDownloading = false, takesTime = false, opensAds = true, isBroken = false;
    int loads = 0;

    // With takesTime the download lasts until the test sets isDownloading to false; nothing here
    // ends it.
    void LoadPromoForCurrentLanguage() override { ++loads, isDownloading = takesTime; }
    bool ArePromosDownloadingForCurrentLanguage() override { return isDownloading; }
    int CountIconsForCurrentLanguage() override { return int(games.size()); }

    std::vector<Corvane::Ref<PromoIconCopy>> GetIconCopiesForCurrentLanguage() override {
        if (isBroken) throw Corvane::Error("the icons are broken");
        std::vector<Corvane::Ref<PromoIconCopy>> all;
        for (const std::string& game : games) all.push_back(IconOf(game));
        return all;
    }
    Corvane::Ref<PromoIconCopy> GetIconCopyByIndex(int index) override {
        // With the three default games an index of -1 or 3 gives null.
        return index >= 0 && index < std::ssize(games) ? IconOf(games[std::size_t(index)]) : nullptr;
    }
    bool ShowCrossPromoGallery(const std::string&, bool, Language) override { return false; }
    bool ShowInAppGallery(const std::string&, bool, Language) override { return false; }
    void RegisterInAppPurchase(const std::string&) override {}
    void ChangedLanguage() override {}
    void EnableMultipleIconCopies(bool) override {}
    void RemoveAllActiveIcons(bool) override {}
    Corvane::Ref<ToolKit::CrossPromotion::PromoBannerOriginal> GetBannerBy(const std::string&) override { return {}; }
    // Opens the gallery past the openers, so this raises no BannerOpened.
    bool ShowCrossPromoAd(const std::string& activeTag, Language) override {
        if (opensAds) gallery->Open(activeTag);
        return opensAds;
    }

private:
    Corvane::Ref<PromoIconCopy> IconOf(const std::string& game) {
        // The map's empty entry is filled at the first request, and later requests for the same
        // tag get that icon back. The reference stays valid because a std::map doesn't move its
        // elements.
        Corvane::Ref<PromoIconCopy>& icon = copies[game];
        if (icon) return icon;
        icon = &Corvane::world->Create(game).Add<PromoIconCopy>();
        icon->appTag = game;
        Corvane::SceneObject& face = Corvane::world->Create("Face", &icon->GetTransform());
        face.GetTransform().SetLocalScale(Corvane::Vector3::One * 180);
        face.Add<OpenerDouble>().gallery = gallery;
        auto& picture = face.Add<Corvane::SpriteRenderer>();
        picture.sprite = &Corvane::Assets::Get<Corvane::Sprite>(game);
        picture.sortingOrder = 12;
        return icon;
    }
    std::map<std::string, Corvane::Ref<PromoIconCopy>> copies;
};

} // namespace Orvel::Yumbalo
