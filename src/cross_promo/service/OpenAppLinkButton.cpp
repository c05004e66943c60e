/*
 * Sends the user to another app, through a parental gate where one is needed. The start and each
 * touch ask the registry whether the app is installed, which picks the visible link object and may
 * drop the gate. A touch is then reported and goes on to AppStoreProxy, so Construct() must have
 * run before.
 */
#include "cross_promo/service/OpenAppLinkButton.h"

#include "cross_promo/config/AppsIdentifiersController.h"
#include "cross_promo/service/AppStoreProxy.h"
#include "cross_promo/service/CrossPromoState.h"
#include "foundation/device/SystemUtilitiesProxy.h"
#include "menus/widgets/PassGate.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;
using namespace StandardMenus;

void OpenAppLinkButton::Construct(IParentalGateMenu& gate, Ref<AppStoreProxy> proxy, CrossPromoState& state) {
    parentalGate = &gate;
    appStoreProxy = proxy;
    promoState = &state;
}

void OpenAppLinkButton::DoStart() {
    if (SystemUtilitiesProxy::IsTV()) widgetSettings.parentalGate = false;
    UpdateInstallState();
}

void OpenAppLinkButton::UpdateInstallState() {
    AppsIdentifiersController* registry = AppsIdentifiersController::instance();
    const bool isInstalled = registry && registry->IsInstalled(appKey);
    // Nothing here sets it back, so the gate stays away even if the app is removed later.
    if (isInstalled) widgetSettings.parentalGate = false;
    if (localAppLink) localAppLink->SetActive(isInstalled);
    if (storeAppLink) storeAppLink->SetActive(!isInstalled);
}

bool OpenAppLinkButton::DoBreakTouch() {
    return (!ignoreLockWidget && App::AppState::instance().lockWidgets) || ButtonWidget::DoBreakTouch();
}

void OpenAppLinkButton::DoTouch() {
    ButtonWidget::DoTouch();
    // Comes before the gate, so that an app installed since the last check opens without one.
    UpdateInstallState();
    appStoreProxy->SendAnalytics(uaEvent, "touch", appKey);
    if (referalsSource == ZomaAppReferalsSource::Cross) return OpenAppLink();
    const ParentalGateConfig config(ParentalGateSource::Site, promoState->ParentalGateCamera);
    PassGate(*this, *parentalGate, config, [this] { OpenAppLink(); });
}

void OpenAppLinkButton::OpenAppLink() {
    appStoreProxy->OpenApp(appKey, uaEvent, referalsSource);
    AppLinkOpened(*this);
}

} // namespace Orvel::ToolKit::CrossPromotion
