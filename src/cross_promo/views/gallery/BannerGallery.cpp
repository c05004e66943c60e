/*
 * Runs the gallery from opening to closing. Open creates the elements from the template when they
 * are first needed, builds items for the wanted games and, if enough came of it, swaps them in for
 * those shown before. From then on LateUpdate drives it: items take what has been fetched, strip
 * and scroll advance, and the layout places everything before the camera. Items and strip cells
 * share their index, and Replace is the one place that changes the list, so an index stays valid
 * until the next replacement. Touches come back through the listeners set in Initialize and
 * ListenTo.
 */
#include "cross_promo/views/gallery/BannerGallery.h"

#include "corvane/assets/Assets.h"
#include "corvane/scene/World.h"
#include "corvane/system/Device.h"
#include "corvane/system/Messenger.h"
#include "cross_promo/service/AppStoreProxy.h"
#include "cross_promo/views/gallery/PlaceItems.h"
#include "foundation/scene/TransformExtensions.h"
#include "media/input/InputMT.h"
#include "services/app_config/AMEvents.h"
#include "services/app_state/AppState.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;
using namespace App;
using LegacyInput::InputMT;

constexpr auto UIViewMode = ZomaAppUIViewMode::CrossPromotionView;

static ILog& Logger() { return LogFactory::CreateFor<BannerGallery>(); }

static bool IsLoaded(const Ref<BannerGalleryItem>& item) { return item && item->IsLoaded(); }

static void Dispose(const GalleryItems& items) {
    for (const auto& item : items)
        if (item) item->Dispose();
}

void BannerGallery::Construct(AppState& state, Owned<AppAvailabilityService> appAvailabilityService,
                              Ref<AppStoreProxy> proxy, Ref<CrossItemLoader> itemLoader) {
    appState = &state;
    storeProxy = proxy;
    offer.Construct(std::move(appAvailabilityService), itemLoader);
}

// ---- Opening and closing ----

bool BannerGallery::Open(GalleryOpening wanted, std::vector<AppBundleInfo> bundleInfos) {
    Messenger::Send(AMEvents::beforeCreateUIView, UIViewMode);
    EnsureOptions();
    // Initialize returns nothing; whether it filled elements tells the result. After a failure
    // they stay empty, so the next opening tries again.
    if (!IsInitialized()) Initialize();
    if (!IsInitialized()) {
        Messenger::Send(AMEvents::showUIView, UIViewMode, false);
        OnFailedToInitialize();
        OnFailedToOpen();
        return false;
    }
    if (!TryOpen(std::move(wanted), std::move(bundleInfos))) {
        OnZeroItems();
        OnFailedToOpen();
        items.empty() ? Hide() : Close(); // a game that it has held waits for the messages
        return false;
    }
    appState->AddViewFlags(UIViewMode);
    Messenger::Send(AMEvents::showUIView, UIViewMode, true);
    OnOpened({FirstLoadedTag()});
    return true;
}

void BannerGallery::Close() {
    if (!IsInitialized()) return;
    // The analytics here and the tag for OnClosed below come before Hide, because that clears the
    // event name and drops the items from which the tag is read.
    if (opening.sendCloseAnalytics && storeProxy) storeProxy->SendAnalytics(opening.analyticsEvent, "close", {});
    Messenger::Send(AMEvents::closeUIView, UIViewMode);
    appState->RemoveViewFlags(UIViewMode);
    const std::string tag = FirstLoadedTag();
    Hide();
    Messenger::Send(AMEvents::afterCloseUIView, UIViewMode);
    OnClosed({tag});
}

// Also called from LateUpdate, since Options is a reference that may be emptied or die while the
// gallery is open.
void BannerGallery::EnsureOptions() {
    if (!Options && Assets::Has(GalleryOptionsPath))
        Guarded(*this, "options", [this] { Options = &Assets::Get<BannerGalleryOptions>(GalleryOptionsPath); });
    if (!Options) Options = &defaultOptions.Get();
}

void BannerGallery::Initialize() {
    constexpr auto& path = GalleryElementsPrefabPath;
    Ref<SceneObject> prefab, instance;
    if (Assets::Has(path)) Guarded(*this, "template", [&] { prefab = &Assets::Get<SceneObject>(path); });
    if (!prefab) return Logger().Error("BannerGallery: Cannot load '{0}' prefab. Won't open the gallery.", path);
    Guarded(*this, "template", [&] { instance = &world->container->Copy(*prefab); });
    if (!instance)
        return Logger().Error("BannerGallery: Cannot instantiate '{0}' prefab. Won't open the gallery.", path);

    // Filling elements is what makes IsInitialized true, so both failures above return before it.
    elements.emplace(instance->GetTransform(), world->Create("Elements", &GetTransform()).GetTransform());
    itemsParent = &world->Create("Items", &GetTransform()).GetTransform();
    // Has its place between two steps: the children created above must exist to get the layer, and
    // the instance it is read from is destroyed next.
    RecursiveSetLayer(GetTransform(), instance->layer);
    world->Destroy(instance.Get());

    elements->closeButton.OnTouch(*this, [this] { Close(); });
    // The listeners are added once and serve all later openings, so the kind of opening is looked
    // up at the touch.
    elements->background.OnTouch(*this, [this] {
        if (opening.isSingleBanner) Close();
    });
    elements->leftArrow.OnTouch(*this, [this] { OnTouchArrow(-1); });
    elements->rightArrow.OnTouch(*this, [this] { OnTouchArrow(1); });
}

// Works on local values until success is certain. The members opening and items change only after
// the check, so a refused request leaves the former games in place, and Open can still close them
// with their own event and tag.
bool BannerGallery::TryOpen(GalleryOpening wanted, std::vector<AppBundleInfo> bundleInfos) {
    wanted.isSingleBanner |= ForceSingleBanner;
    wanted.showAdAlert |= ForceShowAdMode;
    wanted.sendCloseAnalytics |= ForceSendCloseAnalytics;
    if (wanted.isSingleBanner) {
        bundleInfos = FilterOneItem(bundleInfos, wanted.startingTag, wanted.language);
        // A single banner has to be loaded already, for without canAdd the check below asks for a
        // loaded item.
        wanted.canAdd = false;
    }
    GalleryItems made = MakeItems(wanted, bundleInfos);
    // Given three games of which none is loaded, canAdd lets the gallery open and wait for them;
    // without it the three items are disposed of and the answer is false.
    if (wanted.canAdd ? made.empty() : std::ranges::none_of(made, IsLoaded)) {
        Dispose(made);
        return false;
    }
    opening = std::move(wanted);
    Replace(std::move(made));
    Owner().SetActive(true);
    elements->SetupElements(*Options, opening.isSingleBanner, opening.showAdAlert);
    RefreshLayout();
    return true;
}

GalleryItems BannerGallery::MakeItems(const GalleryOpening& wanted, const std::vector<AppBundleInfo>& bundleInfos) {
    const std::string& backdropName = Options->IconBackdropName;
    const BannerGalleryElement* backdrop = backdropName.empty() ? nullptr : elements->FindBackdrop(backdropName);
    // An unknown backdrop doesn't stop the opening: it is logged, and the items are made with a
    // null one.
    if (!backdrop && !backdropName.empty())
        Logger().Error("BannerGallery: Backdrop '{0}' was not found!", backdropName);

    GalleryItems made;
    for (const AppBundleInfo& info : offer.Select(bundleInfos, ItemsLimit)) {
        auto& item = world->Create(info.AppTag(), itemsParent.Get()).Add<BannerGalleryItem>();
        item.Init(info, wanted.language, wanted.analyticsEvent, backdrop);
        item.IconMayAnimate = Options->UseIconAnimation;
        item.BannerMayAnimate = Options->UseBannerAnimation;
        item.TakeOriginals(offer, RandomLoadingDuration);
        // The size before push_back is the index that the item is about to get: 0 for the first, 1
        // for the second.
        ListenTo(item, int(made.size()));
        made.push_back(&item);
    }
    return made;
}

// Runs before TryOpen has decided, so the listeners capture just the tag and the index, and read
// opening and the number of loaded games when they are called.
void BannerGallery::ListenTo(BannerGalleryItem& item, int index) {
    const std::string tag = item.BundleInfo.AppTag();
    item.OnTouchIcon.Add(this, [this, index] {
        if (LoadedItemsCount() >= 2) scroll.ScrollTo(index);
    });
    item.OnTouchBanner.Add(this, [this, tag] { OnItemActivated({tag}); });
    item.OnInitialization.Add(
        this, [this, tag](SceneObject& icon, SceneObject& banner) { OnItemInitialization(tag, icon, banner); });
    item.OnBannerVisibilityChange.Add(this, [this, tag](bool isVisible) {
        if (!isVisible) return;
        storeProxy->SendAnalytics(opening.analyticsEvent, "show", tag, {},
                                  opening.isSingleBanner ? "" : opening.startingTag);
    });
}

void BannerGallery::Replace(GalleryItems newItems) {
    // The new list is in place before the old items are disposed of, so whatever reacts to that
    // already finds the new one.
    Dispose(std::exchange(items, std::move(newItems)));
    strip.Reset(ItemsCount());
    for (int i = 0; i < ItemsCount(); ++i)
        if (Options->StartLoadedItemsAtFullSize && IsLoaded(items[std::size_t(i)])) strip[i].Progress = 1;
    scroll.ResetScroll();
    // Both periods start anew, or the time that passed before the opening would count towards the
    // first trigger.
    arrowsIdleSince = idleSince = Time().unscaled;
}

void BannerGallery::Hide() {
    opening.analyticsEvent.clear();
    opening.startingTag.clear();
    Replace({});
    Owner().SetActive(false);
}

// ---- A frame ----

void BannerGallery::LateUpdate() {
    if (!IsInitialized()) return;
    EnsureOptions();
    // The order matters: readiness goes into the strip before it distributes its cells, and the
    // layout comes last, so that it shows the state of this frame and not of the one before.
    RefreshItems();
    strip.RefreshItemDistribution();
    scroll.SetStartingItem(IndexOf(opening.startingTag));
    scroll.Advance();
    UpdateAutoTriggers();
    RefreshLayout();
}

void BannerGallery::RefreshItems() {
    for (std::size_t i = 0; i < items.size(); ++i) { // who hears of an item may close the gallery
        if (opening.canAdd) items[i]->TakeOriginals(offer, RandomLoadingDuration);
        items[i]->Initialize();
    }
    // A second loop, since a listener may have replaced the items during the first. Replace resets
    // the strip along with them, so the indices agree again here.
    for (int i = 0; i < ItemsCount(); ++i) strip[i].isReady = items[std::size_t(i)]->IsInitialized();
}

/// Whether a period has passed `since`, from where the next one then counts. A negative one never does.
static bool HasPassed(float period, double& since) {
    // With a period of 5 and `since` at 10 the answer is false up to and including 15. At 15.2 it
    // is true and `since` becomes 15.2, not 15, so a late frame isn't made up for.
    if (period < 0 || Time().unscaled <= since + period) return false;
    since = Time().unscaled;
    return true;
}

void BannerGallery::UpdateAutoTriggers() {
    if (scroll.IsMoving()) arrowsIdleSince = idleSince = Time().unscaled;
    // HasPassed is asked first, so the period starts over even with fewer than two loaded games,
    // and a second one that arrives late doesn't set off an overdue trigger at once.
    if (HasPassed(Options->ArrowsTriggerPeriod, arrowsIdleSince) && LoadedItemsCount() >= 2) {
        elements->leftArrow.Trigger(false);
        elements->rightArrow.Trigger(false);
    }
    // The sign picks the arrow, -1 the left and 1 the right one; 0 keeps the strip still even if a
    // period is set.
    if (HasPassed(Options->AutoMovePeriod, idleSince) && LoadedItemsCount() >= 2 && Options->AutoMoveDirection != 0)
        (Options->AutoMoveDirection < 0 ? elements->leftArrow : elements->rightArrow).Trigger(true);
}

void BannerGallery::RefreshLayout() {
    const Camera* camera = MainCamera();
    const Rect pixels = camera ? camera->PixelRect() : Rect();
    // Without a camera the rectangle is empty, so this one check also guards the dereference of
    // camera below.
    if (pixels.width <= 0 || pixels.height <= 0) return;
    AlignToCamera(GetTransform(), *camera, DepthOffset, DepthScale);
    const GalleryLayout layout =
        CalculateElementRects(*Options, pixels, ApplyMargins(ThisDevice().safeArea, SafeAreaMargins),
                              opening.isSingleBanner, elements->adAlert.Bounds().Size());
    elements->Display(layout, *Options, strip, scroll.GlowOpacity());
    PlaceItems(items, strip, scroll, layout, *Options);
    // Presses are counted from the corner of the camera's picture: if that begins at x = 100, one
    // at 340 is passed on as 240. They are judged by the layout that has just been displayed.
    if (InputMT::GetMouseButtonDown(0)) scroll.OnTouchScreen(Vector2(InputMT::mousePosition()) - pixels.Min(), layout);
}

void BannerGallery::OnTouchArrow(int shift) {
    if (LoadedItemsCount() >= 2) scroll.ScrollBy(shift);
}

// ---- Its games ----

int BannerGallery::LoadedItemsCount() const { return int(std::ranges::count_if(items, IsLoaded)); }

Sequence<AppBundleInfo> BannerGallery::Enumerate(bool loadedOnly) const {
    // The reference and the size are tested anew at each step, so a walk ends early if the gallery
    // is closed or destroyed meanwhile. If other games have been swapped in, it goes on among
    // those at the next index.
    return Sequence<AppBundleInfo>([self = Ref(this), loadedOnly]() -> Walk<AppBundleInfo> {
        for (std::size_t i = 0; self && i < self->items.size(); ++i)
            if (!loadedOnly || IsLoaded(self->items[i])) co_yield self->items[i]->BundleInfo;
    });
}

std::string BannerGallery::FirstLoadedTag() const {
    const auto first = std::ranges::find_if(items, IsLoaded);
    return first == items.end() ? "" : (*first)->BundleInfo.AppTag();
}

int BannerGallery::IndexOf(const std::string& appTag) const {
    // An unknown tag gives -1. So does any tag after Hide, as there are no items then.
    const auto found =
        std::ranges::find_if(items, [&](const auto& item) { return item->BundleInfo.AppTag() == appTag; });
    return found == items.end() ? -1 : int(found - items.begin());
}

} // namespace Orvel::ToolKit::CrossPromotion
