#pragma once
#include "cross_promo/service/TimelessButton.h"
#include "foundation/enums/ZomaAppStore.h"
#include "menus/parental_gate/IParentalGateMenu.h"

namespace Orvel::ToolKit::CrossPromotion {

class AppStoreProxy;
class CrossPromoState;

/// Leads to another app of the maker, or to its page in the store. The gate stands before that, unless the source is
/// Cross, the app has been seen installed, or the device is a television.
class OpenAppLinkButton final : public TimelessButton {
    FIELDS(OpenAppLinkButton, appKey, uaEvent, referalsSource, localAppLink, storeAppLink, ignoreLockWidget)
public:
    std::string appKey;  // the app's tag
    std::string uaEvent; // under which its steps are reported
    ZomaAppReferalsSource referalsSource = ZomaAppReferalsSource::Other;
    Corvane::Ref<Corvane::SceneObject> localAppLink, storeAppLink; // shown while it is installed, and while it isn't
    bool ignoreLockWidget = false;

    Corvane::Event<OpenAppLinkButton&> AppLinkOpened;

    void Construct(StandardMenus::IParentalGateMenu& parentalGate, Corvane::Ref<AppStoreProxy> appStoreProxy,
                   CrossPromoState& promoState);

    /// Asks the device, as it does at its start and at each touch.
    void UpdateInstallState();
    /// Without a gate.
    void OpenAppLink();

protected:
    void DoStart() override;
    bool DoBreakTouch() override;
    void DoTouch() override;

private:
    Corvane::Injected<StandardMenus::IParentalGateMenu> parentalGate;
    Corvane::Ref<AppStoreProxy> appStoreProxy;
    Corvane::Injected<CrossPromoState> promoState;
};

} // namespace Orvel::ToolKit::CrossPromotion
