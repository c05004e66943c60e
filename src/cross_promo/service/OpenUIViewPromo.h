#pragma once
#include "cross_promo/loading/PromoItemEventArgs.h"
#include "foundation/enums/ZomaAppUIView.h"
#include "menus/widgets/ButtonWidget.h"

namespace Orvel::ToolKit::CrossPromotion {

class AppStoreProxy;
class CPRemoteSettings;
class ICrossPromoLoader;
class PromoIconCopy;

/// The button inside an icon. It opens the gallery, or else the other game or its page in the store.
class OpenUIViewPromo : public StandardMenus::ButtonWidget {
    FIELDS(OpenUIViewPromo)
public:
    /// While it is true, no icon takes a touch.
    static bool& lockPromoTouches();

    /// A touch was accepted; only this one names the icon's object.
    Corvane::Event<PromoItemEventArgs> Clicked;
    /// The gallery closes, and so does an installed game when the player is back; what couldn't be opened does at once.
    /// A page in the store never does.
    Corvane::Event<PromoItemEventArgs> BannerOpened, BannerClosed;
    /// With the button itself, which is still alive.
    Corvane::Event<OpenUIViewPromo&, PromoItemEventArgs> Destroyed;

    void Construct(ICrossPromoLoader& loader, CPRemoteSettings& remoteSettings,
                   Corvane::Ref<AppStoreProxy> appStoreProxy);

    /// Outside an icon's copy, while a view is open, or while widgets are locked.
    bool IsLocked() const;
    bool IsGalleryEnabled() const;
    /// So many of the first icons open the gallery with all games, from 100 on all; the others open one banner.
    int MaxGalleryPositions() const;
    bool IsSingleBanner() const;

protected:
    void DoAwake() override;
    bool DoBreakTouch() override;
    void DoTouch() override;
    void DoDestroy() override;

private:
    void OpenApp();
    void OnCloseUIView(ZomaAppUIViewMode mode);
    void OnReturnFromStore();

    Corvane::Injected<ICrossPromoLoader> loader;
    Corvane::Injected<CPRemoteSettings> remoteSettings;
    Corvane::Ref<AppStoreProxy> appStoreProxy;
    Corvane::Ref<PromoIconCopy> icon;
    std::string appTag; // outlasts the icon
    bool isGalleryOpen = false;
    int awaitedReturns = 0; // one for each touch that has led out of the app
};

} // namespace Orvel::ToolKit::CrossPromotion
