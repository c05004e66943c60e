#pragma once
#include "corvane/core/Routine.h"
#include "cross_promo/views/gallery/GalleryLayout.h"
#include "cross_promo/views/gallery/GalleryStrip.h"

namespace Orvel::ToolKit::CrossPromotion {

/// What moves the gallery along its strip: a finger, a flick that runs out, the way to an item. One movement runs at a
/// time, in real time. The banners follow one change after another, or slide along while a finger swipes them.
class GalleryScroll {
public:
    /// The banner that goes and the one that comes; at rest they are the same.
    struct BannerChange {
        int sourceIndex = -1, targetIndex = -1;
        float time = 0; // from 0 to 1
    };

    GalleryScroll(const Corvane::Ref<BannerGalleryOptions>& options, const GalleryStrip& strip)
        : options(options),
          strip(strip) {}
    GalleryScroll(const GalleryScroll&) = delete;

    /// It is at no item, and nothing moves it until SetStartingItem has found one.
    void ResetScroll();
    /// Rests at this item, or at another if that isn't ready. Once it is at one, this does nothing.
    void SetStartingItem(int index);
    /// Once a frame.
    void Advance();

    // Both are ignored while it moves.
    void ScrollBy(int shift);
    void ScrollTo(int index);
    /// The pointer has gone down on the strip or above it, in pixels of the layout. That holds a running scroll, which
    /// goes on if the press stays a tap. It takes two grown items.
    void OnTouchScreen(Corvane::Vector2 point, const GalleryLayout& layout);

    bool IsMoving() const { return routine.has_value(); }
    /// What lies in the middle of the screen.
    GalleryStrip::Place Middle() const { return middle; }
    const BannerChange& Banners() const { return banners; }
    /// Whether the banners lie in a row like the icons now; Banners doesn't count then.
    bool AreBannersSynchronized() const { return options->SynchronizeBannersToIcons || forceBannerSynchronization; }
    /// Of the light behind the middle icon: full on an item, out half way to the next.
    float GlowOpacity() const { return glowOpacity; }

private:
    struct Press {
        Corvane::Vector2 origin;
        float itemsPerPixel;
        bool isOnBanners, isIgnored;
        std::optional<Corvane::Routine> interrupted;
    };

    void StartScrolling(int index, int direction);
    Corvane::Routine Scroll(int index, int direction);
    Corvane::Routine ScrollDrag(Press press);
    void SwipeToNeighbor(float speed);
    Corvane::Routine SwipeDecelerate(float speed);
    Corvane::Routine SwipeFinish(float speed);

    void UpdateNonDrivenIcons();
    void UpdateIndependentBanners();
    bool AreBannersAtRest() const;
    void TakeBannersAlong();
    void MoveTo(float offset);
    float EvaluateOpacityCurve(float shareOfItem) const;

    const Corvane::Ref<BannerGalleryOptions>& options;
    const GalleryStrip& strip;

    GalleryStrip::Place middle;
    BannerChange banners;
    float glowOpacity = 0;
    std::optional<Corvane::Routine> routine; // as it ends, it may put its successor here
    bool isSwipeScrolling = false;           // a press has begun it
    bool forceBannerSynchronization = false;
};

} // namespace Orvel::ToolKit::CrossPromotion
