#pragma once
#include "cross_promo/service/CPIconRemoteSettings.h"
#include "cross_promo/views/PromoBannerOriginal.h"
#include "cross_promo/views/PromoBounds.h"
#include "foundation/enums/ZomaAppUILang.h"

namespace Orvel::ToolKit::CrossPromotion {

class PromoIconCopy;

/// The icon of another game, from which an app gets those that it shows. Once it is ready, the square between its
/// anchors is 800 units wide, lies around its position, and takes touches:
///
///     holder / real root (PromoAnimationBehaviour) / TOUCH_CTRL (OpenUIViewPromo) / CTRL / ICO_CTRL, Bounds
class PromoIconOriginal final : public PromoPrefabOriginal {
    FIELDS(PromoIconOriginal)
public:
    /// Whether each request gets a copy of its own, from all icons.
    static bool& enableMultipleCopies();

    std::string appTag, bundleCode;
    ZomaAppUILang language{};
    /// Those that the settings need; content without usable anchors may have none.
    std::optional<PromoIconBounds> boundsForAnalytics, boundsForAnimation;

    /// Only the first call counts. Its banner is looked for among the children of `itemLoader`.
    void Init(std::string appTagValue, ZomaAppUILang langValue, int bundleRevision, std::string bundleCode,
              float unloadUnusedPromoDelay, CPIconRemoteSettings& cpIconRemoteSettings,
              CPAnimRemoteSettings& cpAnimRemoteSettings, CrossPromoState& promoState,
              Corvane::Ref<AppStoreProxy> appStoreProxy, Corvane::Ref<Corvane::Component> itemLoader,
              Corvane::Ref<CrossPromotion::PromoSettings> promoSettings);

    /// A new copy is active; one that is there already comes as it is. Absent before it is ready, and after Unload.
    Corvane::Ref<PromoIconCopy> RequestCopy();
    void RemoveCopy(Corvane::Ref<PromoIconCopy> copy);
    void RemoveAllCopies() { DestroyAllCopies(); }

    /// Unless it has a copy, it unloads after its delay; a request or UnmarkAsUnused calls that off.
    void MarkAsUnused();
    void UnmarkAsUnused() { unloadWait.Stop(); }
    /// Destroys it with its banner and the copies of both.
    void Unload();

    /// That of the same game and language, once it is ready.
    Corvane::Ref<PromoBannerOriginal> banner();
    void AssignLoadedBanner(Corvane::Ref<PromoBannerOriginal> banner) { knownBanner = banner; }

    bool IsIcon() const override { return true; }
    int BundleRevision() const override { return bundleRevision; }
    const PromoAnimationSettings& AnimationSettings() const override;
    bool EnableMultipleCopies() const override { return enableMultipleCopies(); }

private:
    void ChangeHierarchy() override;
    void ScalePrefabAtStart() override;
    void AddTouchComponents() override;
    void MeasureForVisibility();
    void OfferBoundsForAnalytics(BoundsType type, Corvane::Bounds bounds);
    Corvane::Routine UnloadLater();

    int bundleRevision = 0;
    float unloadUnusedPromoDelay = 0;
    Corvane::Injected<CPIconRemoteSettings> cpIconRemoteSettings;
    Corvane::Ref<Corvane::Component> itemLoader;
    Corvane::Ref<PromoBannerOriginal> knownBanner;
    Corvane::RoutineHandle unloadWait;
    bool destroying = false;
};

} // namespace Orvel::ToolKit::CrossPromotion
