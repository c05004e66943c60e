/*
 * Takes touches on a promo icon and tells listeners what they open and when it is over.
 * DoBreakTouch accepts or refuses a touch; DoTouch later opens the gallery, or else OpenApp leaves
 * for the other game. BannerClosed comes from the close message, from the return, or at once when
 * opening fails. isGalleryOpen and awaitedReturns hold what is still open.
 */
#include "cross_promo/service/OpenUIViewPromo.h"

#include "corvane/core/PerWorld.h"
#include "corvane/system/Messenger.h"
#include "cross_promo/service/AppStoreProxy.h"
#include "cross_promo/service/CPAnalytics.h"
#include "cross_promo/service/CPRemoteSettings.h"
#include "cross_promo/service/CrossConstants.h"
#include "cross_promo/service/ICrossPromoLoader.h"
#include "cross_promo/views/PromoIconCopy.h"
#include "services/app_config/AMEvents.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

namespace {
struct AllIconButtons {
    bool areLocked = false;
};
} // namespace

bool& OpenUIViewPromo::lockPromoTouches() { return PerWorld<AllIconButtons>().areLocked; }

void OpenUIViewPromo::Construct(ICrossPromoLoader& promoLoader, CPRemoteSettings& settings, Ref<AppStoreProxy> proxy) {
    loader = &promoLoader;
    remoteSettings = &settings;
    appStoreProxy = proxy;
}

void OpenUIViewPromo::DoAwake() {
    icon = Owner().GetInParents<PromoIconCopy>();
    // IsLocked() then stays true and keeps touches out, so the touch code can use the icon
    // unchecked.
    if (!icon) return;
    appTag = icon->appTag;
    Messenger::Add(App::AMEvents::closeUIView, this, &OpenUIViewPromo::OnCloseUIView);
}

void OpenUIViewPromo::DoDestroy() { Destroyed(*this, {appTag}); }

bool OpenUIViewPromo::IsLocked() const {
    const App::AppState& app = App::AppState::instance();
    return !icon || app.IsShowUIView() || app.lockWidgets;
}

bool OpenUIViewPromo::IsGalleryEnabled() const { return remoteSettings->GetEnableCustomBannerAnalyticsValue(); }
int OpenUIViewPromo::MaxGalleryPositions() const { return remoteSettings->GetPositionScrollValue(); }

bool OpenUIViewPromo::IsSingleBanner() const {
    const int positions = MaxGalleryPositions();
    // With 5, icon 5 opens the whole gallery and icon 6 a single banner; with 0 each opens a
    // single one, with 100 none does.
    return positions < 1 || (positions < 100 && icon->PositionForAnalytics() > positions);
}

bool OpenUIViewPromo::DoBreakTouch() {
    if (IsLocked() || lockPromoTouches() || ButtonWidget::DoBreakTouch()) return true;
    Clicked({appTag, &icon->Owner()});
    return false;
}

void OpenUIViewPromo::DoTouch() {
    if (IsLocked() || !widgetSettings.canExecute()) return; // much may have happened while it wobbled
    icon->SendAnalytics("touch");
    const bool hasOpened = IsGalleryEnabled() && loader->ShowCrossPromoGallery(appTag, IsSingleBanner());
    // Set before the event: a listener that closes the gallery must find it true, or BannerClosed
    // would be missed. The local copy still tells afterwards that no app is to be opened.
    isGalleryOpen = hasOpened;
    BannerOpened({appTag}); // who hears it may close the gallery again
    if (!hasOpened) OpenApp();
}

void OpenUIViewPromo::OpenApp() {
    if (!appStoreProxy->OpenApp(appTag, CPAnalytics::BannerCustomEvent, ZomaAppReferalsSource::Cross))
        return BannerClosed({appTag});
    // Two touches that lead out before a return subscribe once and count to 2; the return then
    // raises BannerClosed twice.
    if (awaitedReturns++ == 0) appStoreProxy->ReturnFromStore.Add(this, &OpenUIViewPromo::OnReturnFromStore);
}

void OpenUIViewPromo::OnCloseUIView(ZomaAppUIViewMode mode) {
    if (mode == CrossConstants::BannerUiViewMode && std::exchange(isGalleryOpen, false)) BannerClosed({appTag});
}

void OpenUIViewPromo::OnReturnFromStore() {
    // Handler and count are cleared before the events, so a listener that leads out again starts
    // at 1 with its own subscription.
    appStoreProxy->ReturnFromStore.Remove(this, &OpenUIViewPromo::OnReturnFromStore);
    for (int left = std::exchange(awaitedReturns, 0); left > 0; --left) BannerClosed({appTag});
}

} // namespace Orvel::ToolKit::CrossPromotion
