#pragma once
#include "cross_promo/config/AppBundleInfo.h"
#include "cross_promo/views/gallery/BannerGalleryElement.h"
#include "cross_promo/views/gallery/GalleryCopy.h"

namespace Orvel::ToolKit::CrossPromotion {

class GalleryOffer;
class PromoBannerOriginal;
class PromoIconOriginal;

/// One game of the gallery. It waits for the originals of its icon and its banner, and shows copies of them in the
/// children "Icon" and "Banner" of its object. The originals stay as they are.
class BannerGalleryItem final : public Corvane::Component {
    FIELDS(BannerGalleryItem)
public:
    AppBundleInfo BundleInfo;
    bool IconMayAnimate = true, BannerMayAnimate = true; // else it rests in its idle pose

    Corvane::Event<> OnTouchIcon, OnTouchBanner;
    /// It has come into the camera's view, or left it.
    Corvane::Event<bool> OnIconVisibilityChange, OnBannerVisibilityChange;
    /// With the copies of icon and banner.
    Corvane::Event<Corvane::SceneObject&, Corvane::SceneObject&> OnInitialization;

    /// The banner's button reports as `analyticsEvent`. With a backdrop, a copy of that carries the icon and takes its
    /// touches.
    void Init(const AppBundleInfo& bundleInfo, ZomaAppUILang language, std::string analyticsEvent,
              const BannerGalleryElement* backdrop);
    /// Goes out of sight at once, and is destroyed with its copies.
    void Dispose();

    /// Looks for those that it lacks. Each may seem to come up to `randomDelay` seconds later than it did.
    void TakeOriginals(const GalleryOffer& offer, float randomDelay);
    bool IsLoaded() const;
    /// Makes its copies, once both originals are ready. If either has no extent, it gives up for good.
    void Initialize();
    bool IsInitialized() const { return state == State::Initialized; }

    // As GalleryCopy::Display; icons lie before banners.
    void DisplayIcon(Corvane::Rect cameraRect, Corvane::Rect fitRect, Corvane::Vector2 offset = {});
    void DisplayBanner(Corvane::Rect cameraRect, Corvane::Rect fitRect, Corvane::Vector2 offset = {});
    // A whole touch, or only its wobble.
    void TriggerIcon(bool touch) { Trigger(icon.widget, touch); }
    void TriggerBanner(bool touch) { Trigger(banner.widget, touch); }

private:
    enum class State { Waiting, Initialized, Failed };
    struct Picture : GalleryCopy {
        std::string originalName;
        std::optional<double> loadTime;
        Corvane::Ref<StandardMenus::ButtonWidget> widget;
        bool wasVisible = false;

        Corvane::SceneObject* FindOriginal(const GalleryOffer& offer, float randomDelay);
        void Show(Corvane::Rect cameraRect, Corvane::Rect fitRect, Corvane::Vector2 offset, float z,
                  const Corvane::Event<bool>& onVisibilityChange);
    };

    void SetupIcon(Corvane::Bounds box);
    StandardMenus::ButtonWidget& PutIconOnBackdrop();
    StandardMenus::ButtonWidget& ReplaceIconButton();
    void SetupBanner(Corvane::Bounds box);

    State state = State::Waiting;
    std::string analyticsEvent;
    Corvane::Ref<PromoIconOriginal> iconOriginal;
    Corvane::Ref<PromoBannerOriginal> bannerOriginal;
    Picture icon, banner;
    BannerGalleryElement backdrop;
};

using GalleryItems = std::vector<Corvane::Ref<BannerGalleryItem>>;

} // namespace Orvel::ToolKit::CrossPromotion
