/*
 * Leads the player from a shown banner to the other app and back, and reports each step. Construct
 * and Subscribe have to come first, as the handlers use the injected services and bannerInfo. A
 * click goes on to DoOpenApp, directly or through the parental gate; there the app is opened, or
 * else its store page, and a flag remembers which. OnPause uses the flags on return to report it
 * and close the banner.
 */
#include "cross_promo/app_transfer/BannerEventHandler.h"

#include "corvane/scene/Layers.h"
#include "cross_promo/views/PromoAnimationBehaviour.h"
#include "foundation/device/SystemUtilitiesProxy.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion::AppTransfer {

using namespace Corvane;
using namespace StandardMenus;
using App::UriUtilities;

static ILog& Logger() { return LogFactory::CreateFor<BannerEventHandler>(); }

void BannerEventHandler::Construct(IAppTransfer& transfer, AppsIdentifiersController& registry, IParentalGateMenu& gate,
                                   UriUtilities& uris) {
    appTransfer = &transfer;
    appsIdentifiers = &registry;
    parentalGateMenu = &gate;
    uriUtilities = &uris;
}

void BannerEventHandler::Subscribe(const BannerInfo& to) {
    bannerInfo = to;
    // Needs a loaded banner; a button that is missing is just skipped.
    AppTransferBanner& banner = *to.Banner;
    if (banner.CloseButton) banner.CloseButton->onClick.Add(&banner, &AppTransferBanner::Close);
    if (banner.OpenAppButton) banner.OpenAppButton->onClick.Add(this, &BannerEventHandler::OnOpenAppClick);
    banner.BannerShown.Add(this, &BannerEventHandler::OnBannerShown);
}

void BannerEventHandler::OnBannerShown() {
    if (auto* animation = Owner().GetInChildren<PromoAnimationBehaviour>()) {
        animation->RefreshSettings();
        animation->PlayAnimationSequence();
    } else {
        Logger().Info("Banner has no animation controllers");
    }
    appTransfer->TrackBannerShown(bannerInfo);
    appTransfer->TrackAnalytics(ShowEvent(bannerInfo));
}

void BannerEventHandler::OnOpenAppClick() {
    appTransfer->TrackAnalytics(TouchEvent(bannerInfo));
    appTransfer->AppTransferSettings().Settings.ParentalGate ? AskParents() : DoOpenApp();
}

void BannerEventHandler::AskParents() {
    appTransfer->TrackAnalytics(RequestEvent(bannerInfo));
    const AppTransferBanner& banner = *bannerInfo.Banner;
    ParentalGateConfig config(ParentalGateSource::Default, banner.Camera, banner.Parent,
                              Layers::names.at(Owner().layer));
    // One above the banner, so that the gate isn't hidden behind it: a banner at 5 gives a gate at
    // 6.
    if (banner.Canvas) config.SortingOrder = banner.Canvas->sortingOrder + 1;
    // The banner may be destroyed while the gate is open; the Ref is then empty and a success does
    // nothing.
    parentalGateMenu->Show(config, {.Succeed = [self = Ref(this)](auto&) {
                               if (self) self->DoOpenApp();
                           }});
}

void BannerEventHandler::DoOpenApp() {
    const auto app = appsIdentifiers->TryGetAppInfoByTag(bannerInfo.AppTag);
    if (!app) {
        Logger().Error("AppIdentifier for {0} not found", bannerInfo.AppTag);
        // Both flags stay as they were, so an unknown app doesn't count as leaving.
        return appTransfer->TrackAnalytics(RequestFailedEvent(bannerInfo));
    }
    if (const std::string url = UriUtilities::GetAppLocalUri(app->AppId()); SystemUtilitiesProxy::AppIsInstalled(url)) {
        SystemUtilitiesProxy::OpenApp(url, false);
        appTransfer->TrackAnalytics(OpenAppEvent(bannerInfo));
        isAwayInApp = true;
        return;
    }
    UriUtilities::OpenUri(uriUtilities->GetAppStoreUri(app->AppId(), ZomaAppReferalsSource::Cross));
    appTransfer->TrackAnalytics(OpenStoreEvent(bannerInfo));
    isAwayInStore = true;
}

void BannerEventHandler::OnPause(bool paused) {
    Logger().Info("OnApplicationPause: {0}", paused);
    if (paused || !OpenAppClicked()) return;
    // The exchange clears each flag as it is read, so a later resume doesn't report the same
    // return again.
    if (std::exchange(isAwayInApp, false)) appTransfer->TrackAnalytics(ComeBackAppEvent(bannerInfo));
    if (std::exchange(isAwayInStore, false)) appTransfer->TrackAnalytics(ComeBackStoreEvent(bannerInfo));
    // Last, because it destroys the object that this component sits on.
    bannerInfo.Banner->Close();
}

} // namespace Orvel::ToolKit::CrossPromotion::AppTransfer
