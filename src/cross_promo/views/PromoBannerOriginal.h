#pragma once
#include "cross_promo/service/OpenAppLinkButton.h"
#include "cross_promo/views/PromoPrefabOriginal.h"

namespace Orvel::ToolKit::CrossPromotion {

/// The banner of another game, with its button that leads there. The gallery copies the whole holder.
class PromoBannerOriginal final : public PromoPrefabOriginal {
    FIELDS(PromoBannerOriginal, appTag, bundleRevision)
public:
    std::string appTag;
    int bundleRevision = 0;

    // Of a ready original; zero in a copy, and for a banner without the button or without any picture.
    Corvane::Vector3 Size;        // in the idle pose, down to the button's lower edge
    Corvane::Vector3 CenterShift; // from its position to the middle of that box
    Corvane::Vector3 ExtraShift;  // from there sideways to the middle of the button

    void Init(std::string appTag, int bundleRevision, CPAnimRemoteSettings& cpAnimRemoteSettings,
              CrossPromoState& promoState, StandardMenus::IParentalGateMenu& parentalGate,
              Corvane::Ref<AppStoreProxy> appStoreProxy, Corvane::Ref<CrossPromotion::PromoSettings> promoSettings);
    /// For a copy of the holder: takes the original's services, and gives the button its own.
    void CopyFrom(const PromoBannerOriginal& original);
    /// That of "button_open_app_link", added if need be; null without such an object.
    OpenAppLinkButton* GetLinkButton();

    bool IsIcon() const override { return false; }
    int BundleRevision() const override { return bundleRevision; }
    const PromoAnimationSettings& AnimationSettings() const override;
    bool EnableMultipleCopies() const override { return false; }

private:
    void Start() override;
    void ScalePrefabAtStart() override;
    void AddTouchComponents() override;

    Corvane::Injected<StandardMenus::IParentalGateMenu> parentalGate;
    bool isCopy = false;
};

} // namespace Orvel::ToolKit::CrossPromotion
