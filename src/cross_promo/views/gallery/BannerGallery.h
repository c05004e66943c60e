#pragma once
#include "corvane/assets/OwnAsset.h"
#include "corvane/core/Sequence.h"
#include "cross_promo/service/CrossAdEventArgs.h"
#include "cross_promo/views/gallery/BannerGalleryItem.h"
#include "cross_promo/views/gallery/GalleryElements.h"
#include "cross_promo/views/gallery/GalleryOffer.h"
#include "cross_promo/views/gallery/GalleryScroll.h"

namespace Orvel::ToolKit::App {
class AppState;
}

namespace Orvel::ToolKit::CrossPromotion {

class AppStoreProxy;

/// How the gallery is opened.
struct GalleryOpening {
    std::string analyticsEvent{};
    ZomaAppUILang language{};
    std::string startingTag{};   // the game that is in the middle at first
    bool canAdd = false;         // it takes games that are still being fetched, and opens also if that is all of them
    bool isSingleBanner = false; // that game alone, without strip and arrows; a touch beside its button closes it
    bool showAdAlert = false;    // it is marked as an advertisement
    bool sendCloseAnalytics = false;
};

/// The view that shows the maker's other games over this one: a large banner, and a strip of icons to swipe through.
/// It lies before the main camera, on the layer of its template, and moves in real time. The program has one.
///
///     gallery.Open({.analyticsEvent = event, .language = language, .canAdd = true}, games);
class BannerGallery final : public Corvane::Component {
    FIELDS(BannerGallery, Options, ItemsLimit, SafeAreaMargins, RandomLoadingDuration, ForceSingleBanner,
           ForceShowAdMode, ForceSendCloseAnalytics, DepthOffset, DepthScale)
public:
    static constexpr char GalleryOptionsPath[] = "UI/CrossPromotion_Gallery_Options";
    static constexpr char GalleryElementsPrefabPath[] = "UI/CrossPromotion_Gallery_Elements";

    Corvane::Ref<BannerGalleryOptions> Options; // without any it takes those of the path, or else the defaults
    Corvane::Rect SafeAreaMargins;              // as those of the options
    float DepthOffset = 15, DepthScale = 1;     // from the camera's near plane

    // To try it out.
    int ItemsLimit = -1;             // how much of a list it reads; negative: all
    float RandomLoadingDuration = 0; // each original seems to come up to so many seconds later
    bool ForceSingleBanner = false, ForceShowAdMode = false, ForceSendCloseAnalytics = false;

    /// OnFailedToOpen follows either of the others.
    Corvane::Event<> OnFailedToInitialize, OnZeroItems, OnFailedToOpen;
    /// With the first game that is loaded, if any.
    Corvane::Event<CrossAdEventArgs> OnOpened, OnClosed;
    /// The button of a banner has been touched.
    Corvane::Event<CrossAdEventArgs> OnItemActivated;
    /// A game's tag, and the copies of its icon and its banner that have just been made.
    Corvane::Event<const std::string&, Corvane::SceneObject&, Corvane::SceneObject&> OnItemInitialization;

    void Construct(App::AppState& appState, Corvane::Owned<AppAvailabilityService> appAvailabilityService,
                   Corvane::Ref<AppStoreProxy> storeProxy, Corvane::Ref<CrossItemLoader> itemLoader);

    /// Shows those of these games that may be offered, in place of what it shows. False when there is none, or no
    /// template; then it is closed.
    bool Open(GalleryOpening opening, std::vector<AppBundleInfo> bundleInfos);
    /// Sends AMEvents::closeUIView and afterCloseUIView, also if it is closed already; only before it is initialized it
    /// does nothing.
    void Close();

    /// As in GalleryOffer.
    std::vector<AppBundleInfo> FilterOneItem(const std::vector<AppBundleInfo>& bundleInfos, const std::string& tag,
                                             ZomaAppUILang language, std::set<std::string>* shownApps = nullptr) const {
        return offer.FilterOneItem(bundleInfos, tag, language, shownApps);
    }

    /// Whether an opening has found its template.
    bool IsInitialized() const { return elements.has_value(); }
    /// The last one that succeeded; closing takes its event and its tag away.
    const GalleryOpening& Opening() const { return opening; }

    // Its games in their order, as they are when somebody walks over them. Loaded are those whose originals are there.
    Corvane::Sequence<AppBundleInfo> BundleInfos() const { return Enumerate(false); }
    Corvane::Sequence<AppBundleInfo> LoadedBundleInfos() const { return Enumerate(true); }
    int ItemsCount() const { return int(items.size()); }
    int LoadedItemsCount() const;

    /// The one that was set, while it lives; else the scene's. Without any the gallery stays where it is.
    Corvane::Camera* MainCamera() const { return mainCamera ? mainCamera.Get() : Corvane::Camera::Main(); }
    void SetMainCamera(Corvane::Ref<Corvane::Camera> camera) { mainCamera = camera; }

protected:
    void LateUpdate() override;
    void OnDestroy() override { Close(); }

private:
    void EnsureOptions();
    void Initialize();
    bool TryOpen(GalleryOpening wanted, std::vector<AppBundleInfo> bundleInfos);
    GalleryItems MakeItems(const GalleryOpening& wanted, const std::vector<AppBundleInfo>& bundleInfos);
    void ListenTo(BannerGalleryItem& item, int index);
    void Replace(GalleryItems newItems);
    void Hide();

    void RefreshItems();
    void UpdateAutoTriggers();
    void RefreshLayout();
    void OnTouchArrow(int shift);

    Corvane::Sequence<AppBundleInfo> Enumerate(bool loadedOnly) const;
    std::string FirstLoadedTag() const;
    int IndexOf(const std::string& appTag) const;

    Corvane::Injected<App::AppState> appState;
    Corvane::Ref<AppStoreProxy> storeProxy;
    Corvane::Ref<Corvane::Camera> mainCamera;
    Corvane::OwnAsset<BannerGalleryOptions> defaultOptions;

    GalleryOffer offer;
    std::optional<GalleryElements> elements;
    Corvane::Ref<Corvane::Transform> itemsParent;

    GalleryOpening opening;
    GalleryItems items; // none while it is closed; each has the cell of its index in the strip
    GalleryStrip strip{Options};
    GalleryScroll scroll{Options, strip};
    double arrowsIdleSince = 0, idleSince = 0;
};

} // namespace Orvel::ToolKit::CrossPromotion
