#include "game/cross_promo_glue/CrossPromoButton.h"

#include "corvane/system/Messenger.h"
#include "corvane/ui/Canvas.h"
#include "corvane/ui/Graphic.h"
#include "foundation/scene/TransformExtensions.h"
#include "game/ads_glue/AdvertisementProvider.h"
#include "game/cross_promo_glue/CrossPromoService.h"
#include "services/app_config/AMEvents.h"
#include "services/app_state/AppState.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace ToolKit::App;
using namespace ToolKit::CrossPromotion;
using ToolKit::RecursiveSetLayer;
using ToolKit::ZomaAppUIViewMode;

constexpr float IconScale = 0.2f;
constexpr Vector3 OutOfSight{0, -1000}; // a hidden icon stays active, or its animation would begin anew
constexpr int ParentalGateSortingOrder = 10;

void CrossPromoButton::Construct(CrossPromoService& promoService, Ref<BannerGallery> gallery,
                                 AdvertisementProvider& provider, AppState& state) {
    service = &promoService;
    bannerGallery = gallery;
    advertisementProvider = &provider;
    appState = &state;
    collider = Owner().Get<CircleCollider2D>();
    service->CrossPromotionLoaded.Add(this, &CrossPromoButton::PlaceIcons);
    button->AfterClick.Add(this, &CrossPromoButton::OpenBanner);
    iconBackground->SetActive(false);
}

void CrossPromoButton::PlaceIcons() {
    if (isInitialized) return;
    icons = service->InstantiateIconsCopies();
    for (const Ref<PromoIconCopy>& icon : icons) {
        icon->Owner().SetActive(false);
        Transform& place = icon->GetTransform();
        place.SetPosition(iconHolder->Position());
        place.SetParent(&*iconHolder);
        place.SetLocalScale(Vector3::One * IconScale);
        // The button passes touches on; one that the icon took itself would open the gallery over a running game.
        for (Collider* own : icon->Owner().GetAllInChildren<Collider>(Search::InactiveToo)) own->enabled = false;
        for (Graphic* own : icon->Owner().GetAllInChildren<Graphic>(Search::InactiveToo)) own->catchesTouches = false;
    }
    isInitialized = true;
}

void CrossPromoButton::LoadNextCrossPromoIcon() {
    Guarded(*this, "next icon", [this] {
        HideButton();
        PlaceIcons();
        TakeNextIcon();
    });
}

void CrossPromoButton::TakeNextIcon() {
    if (icons.empty()) return;
    if (currentIcon) currentIcon->Owner().SetActive(false);
    currentIcon = icons[nextIcon++ % icons.size()];
    if (currentIcon) currentIcon->Owner().SetActive(true); // its loader may have taken it back
}

void CrossPromoButton::ShowButton() {
    if (!currentIcon) return;
    SetTouchable(true);
    RecursiveSetLayer(currentIcon->GetTransform(), PopupLayer);
    currentIcon->GetTransform().SetPosition(iconHolder->Position());
}

void CrossPromoButton::HideButton() {
    SetTouchable(false);
    if (!currentIcon) return;
    Transform& place = currentIcon->GetTransform();
    place.SetPosition(place.Position() + OutOfSight);
}

void CrossPromoButton::SetTouchable(bool touchable) {
    collider->enabled = touchable;
    button->enabled = touchable;
    iconBackground->SetActive(touchable);
    // An icon wobbles before it acts. Hidden meanwhile, it must open nothing over whatever has taken the screen.
    if (activePromoBanner && !touchable) activePromoBanner->enabled = false;
}

void CrossPromoButton::OpenBanner(Template::Vizu::UIButton&) {
    if (!currentIcon) return;
    StopListening(); // to an earlier tap that the icon has refused, or hasn't answered yet
    activePromoBanner = currentIcon->Owner().GetInChildren<OpenUIViewPromo>();
    activePromoBanner->BannerOpened.Add(this, &CrossPromoButton::OnBannerOpened);
    activePromoBanner->BannerClosed.Add(this, &CrossPromoButton::OnBannerClosed);
    Messenger::Add(AMEvents::closeUIView, this, &CrossPromoButton::OnViewClosed);
    Messenger::Add(AMEvents::pgShowUIView, this, &CrossPromoButton::OnParentalGate);
    activePromoBanner->enabled = true;
    activePromoBanner->TriggerTouch();
    Run(KeepGalleryOnPopupLayer());
}

/// Its items come one by one.
Routine CrossPromoButton::KeepGalleryOnPopupLayer() {
    for (int i = 0; i < 10; ++i) {
        RecursiveSetLayer(bannerGallery->GetTransform(), PopupLayer);
        co_yield Seconds(0.25f);
    }
}

void CrossPromoButton::OnBannerOpened(PromoItemEventArgs) {
    advertisementProvider->HideBanner();
    isBannerOpened = true;
    OnPromoBannerOpened();
}

void CrossPromoButton::CloseBanner() {
    bannerGallery->Close();
    EndOpening(); // also one that has led to a store, or a much later return would end some other pause
}

void CrossPromoButton::OnViewClosed(ZomaAppUIViewMode mode) {
    if (mode == ZomaAppUIViewMode::CrossPromotionView) EndOpening();
}

void CrossPromoButton::OnPause(bool paused) {
    if (!paused) OnReturnToApp();
}
void CrossPromoButton::OnFocus(bool focused) {
    if (focused) OnReturnToApp();
}
/// Nothing else tells that the player has left a page in the store. An open gallery goes on holding the game.
void CrossPromoButton::OnReturnToApp() {
    if (!appState->IsShowCrossPromotion()) EndOpening();
}

void CrossPromoButton::EndOpening() {
    if (!std::exchange(isBannerOpened, false)) return;
    StopListening();
    advertisementProvider->ShowBanner();
    OnPromoBannerClosed();
}

void CrossPromoButton::StopListening() {
    Messenger::Remove(AMEvents::closeUIView, this, &CrossPromoButton::OnViewClosed);
    if (!activePromoBanner) return;
    activePromoBanner->BannerOpened.Remove(this, &CrossPromoButton::OnBannerOpened);
    activePromoBanner->BannerClosed.Remove(this, &CrossPromoButton::OnBannerClosed);
}

void CrossPromoButton::OnParentalGate(bool) {
    for (Canvas* canvas : Ref(Camera::Main())->Owner().GetAllInChildren<Canvas>())
        canvas->sortingOrder = ParentalGateSortingOrder;
}

} // namespace Orvel::Yumbalo
