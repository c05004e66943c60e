#pragma once
#include "corvane/physics/Collider2D.h"
#include "cross_promo/service/OpenUIViewPromo.h"
#include "cross_promo/views/PromoIconCopy.h"
#include "cross_promo/views/gallery/BannerGallery.h"
#include "foundation/enums/ZomaAppUIView.h"
#include "game/views/UIButtonBase.h"

namespace Orvel::ToolKit::App {
class AppState;
}

namespace Orvel::Yumbalo {

class AdvertisementProvider;
class CrossPromoService;

/// The layer of the icons and the gallery.
inline constexpr int PopupLayer = 8;

/// The icon of another game beside this one; a tap opens its banner. Without icons it shows nothing and catches no
/// touch. Its object has a circle collider, and has to stay active while a banner is open.
class CrossPromoButton final : public Corvane::Component {
    FIELDS(CrossPromoButton, iconBackground, iconHolder, button)
public:
    /// Each opening closes once: with the gallery, or else when the player comes back to the app.
    Corvane::Event<> OnPromoBannerOpened, OnPromoBannerClosed;

    void Construct(CrossPromoService& service, Corvane::Ref<ToolKit::CrossPromotion::BannerGallery> bannerGallery,
                   AdvertisementProvider& advertisementProvider, ToolKit::App::AppState& appState);

    /// Hides the button and goes on to the next icon, of those that were there when it first looked. What fails is
    /// logged, and never the caller's trouble.
    void LoadNextCrossPromoIcon();
    void ShowButton();
    /// A tap that the icon hasn't answered yet is forgotten.
    void HideButton();
    void CloseBanner();

protected:
    void OnPause(bool paused) override;
    void OnFocus(bool focused) override;

private:
    void PlaceIcons();
    void TakeNextIcon();
    void SetTouchable(bool touchable);

    void OpenBanner(Template::Vizu::UIButton&);
    Corvane::Routine KeepGalleryOnPopupLayer();
    void OnBannerOpened(ToolKit::CrossPromotion::PromoItemEventArgs);
    /// The icon tells of any return from another game, also of one that the gallery has opened.
    void OnBannerClosed(ToolKit::CrossPromotion::PromoItemEventArgs) { OnReturnToApp(); }
    void OnViewClosed(ToolKit::ZomaAppUIViewMode mode);
    void OnReturnToApp();
    void EndOpening();
    void StopListening();
    void OnParentalGate(bool);

    Corvane::Ref<Corvane::SceneObject> iconBackground;
    Corvane::Ref<Corvane::Transform> iconHolder;
    Corvane::Ref<UIButtonBase> button;

    Corvane::Injected<CrossPromoService> service;
    Corvane::Ref<ToolKit::CrossPromotion::BannerGallery> bannerGallery;
    Corvane::Injected<AdvertisementProvider> advertisementProvider;
    Corvane::Injected<ToolKit::App::AppState> appState;
    Corvane::Ref<Corvane::CircleCollider2D> collider;

    std::vector<Corvane::Ref<ToolKit::CrossPromotion::PromoIconCopy>> icons;
    std::size_t nextIcon = 0;
    Corvane::Ref<ToolKit::CrossPromotion::PromoIconCopy> currentIcon;
    Corvane::Ref<ToolKit::CrossPromotion::OpenUIViewPromo> activePromoBanner; // of the icon that was tapped last
    bool isInitialized = false, isBannerOpened = false;
};

} // namespace Orvel::Yumbalo
