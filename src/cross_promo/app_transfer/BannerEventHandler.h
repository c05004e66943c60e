#pragma once
#include "cross_promo/app_transfer/IAppTransfer.h"

namespace Orvel::ToolKit::CrossPromotion::AppTransfer {

/// Brings a loaded banner to life: plays its animation, follows its two buttons and reports each step. It closes the
/// banner when the player comes back from the other app or from the store.
class BannerEventHandler final : public Corvane::Component {
    FIELDS(BannerEventHandler)
public:
    void Construct(IAppTransfer& transfer, AppsIdentifiersController& registry, StandardMenus::IParentalGateMenu& gate,
                   App::UriUtilities& uris);
    /// Once, with the banner on whose object it sits.
    void Subscribe(const BannerInfo& to);

    /// Whether the player has left through the banner and isn't back yet.
    bool OpenAppClicked() const { return isAwayInApp || isAwayInStore; }

protected:
    void OnPause(bool paused) override;

private:
    void OnBannerShown();
    void OnOpenAppClick();
    void AskParents();
    void DoOpenApp();

    Corvane::Injected<IAppTransfer> appTransfer;
    Corvane::Injected<AppsIdentifiersController> appsIdentifiers;
    Corvane::Injected<StandardMenus::IParentalGateMenu> parentalGateMenu;
    Corvane::Injected<App::UriUtilities> uriUtilities;
    BannerInfo bannerInfo;
    bool isAwayInApp = false, isAwayInStore = false;
};

} // namespace Orvel::ToolKit::CrossPromotion::AppTransfer
