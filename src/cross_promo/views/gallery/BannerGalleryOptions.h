#pragma once
#include "corvane/animation/AnimationCurve.h"
#include "corvane/assets/Asset.h"
#include "corvane/math/Rect.h"

namespace Orvel::ToolKit::CrossPromotion {

/// How the gallery looks and moves. Times are real seconds; offsets and speeds count in items.
class BannerGalleryOptions final : public Corvane::Asset {
    FIELDS(BannerGalleryOptions, UseIcons, IconBackdropName, UseIconBackLine, UseIconBackGlow, UseScrollArrows,
           UseIconAnimation, UseBannerAnimation, UseInfiniteScroll, SynchronizeBannersToIcons,
           StartLoadedItemsAtFullSize, BackLineMaxGap, BackGlowOpacityPower, MaxBannerHeight, ScrollDragThreshold,
           SwipeSpeedSmoothing, SwipeSpeedLimit, SwipeSpeedThreshold, SwipeDeceleration, SwipeShiftThreshold,
           ArrowsTriggerPeriod, AutoMovePeriod, AutoMoveDirection, ElementAppearanceDuration, ItemAppearanceDuration,
           ScrollDuration, CloseButtonMargins, ArrowMargins, IconMargins, BannerMargins, CloseButtonScaleCurve,
           ArrowsScaleCurve, IconsScaleCurve, PortraitOffsetCurve, IconRelaxationCurve, AppearanceCurve, ScrollCurve,
           AdAlertScaleCurve)
    using Curve = Corvane::AnimationCurve;

public:
    bool UseIcons = true;         // the strip along the lower edge
    std::string IconBackdropName; // which child of the template's "Backdrops" lies behind each icon; empty for none
    bool UseIconBackLine = true, UseIconBackGlow = true, UseScrollArrows = true;
    bool UseIconAnimation = false, UseBannerAnimation = true; // else they rest in their idle pose
    bool UseInfiniteScroll = true;                            // the first item follows the last
    bool SynchronizeBannersToIcons = false;                   // banners slide with the strip, not one at a time
    bool StartLoadedItemsAtFullSize = false;

    float BackLineMaxGap = 0.125f; // of the strip's height: a strip further above the edge has no line
    float BackGlowOpacityPower = 2;
    float MaxBannerHeight = 0.75f; // of the camera's

    float ScrollDragThreshold = 5;     // pixels that make a press a drag
    float SwipeSpeedSmoothing = 0.75f; // how much the speed of the frame before counts
    float SwipeSpeedLimit = 30;
    float SwipeSpeedThreshold = 0.25f; // a flick ends below it; a banner that is let go faster gives way to the next
    float SwipeDeceleration = 30;
    float SwipeShiftThreshold = 0.25f; // a slower one does when it has been moved by half of this

    // While nobody scrolls, the arrows wobble and the gallery moves on by itself; never, if the period is negative.
    float ArrowsTriggerPeriod = 5, AutoMovePeriod = 7;
    int AutoMoveDirection = 1; // negative: left; 0: not at all

    float ElementAppearanceDuration = 0.5f, ItemAppearanceDuration = 0.5f, ScrollDuration = 0.5f;

    // Left, bottom, right and top, as shares of the room that each has.
    Corvane::Rect CloseButtonMargins{0.1f, 0.1f, 0.1f, 0.1f}, ArrowMargins{0.1f, 0.1f, 0.1f, 0.1f};
    Corvane::Rect IconMargins{0.1f, 0.1f, 0.1f, 0.1f}, BannerMargins{0.01f, 0.01f, 0.01f, 0.01f};

    // Over the camera's aspect, as shares of its shorter side.
    Curve CloseButtonScaleCurve = Curve::Linear({{0, 0.12f}, {1, 0.12f}});
    Curve ArrowsScaleCurve = Curve::Linear({{0.5f, 0.1f}, {1, 0.12f}});
    Curve IconsScaleCurve = Curve::Linear({{0.8f, 0.25f}, {1, 0.2f}});
    Curve AdAlertScaleCurve = Curve::Linear({{0.5f, 0.1f}, {1, 0.12f}});
    /// The same as a share of its height: how far strip and close button reach into an upright screen at least.
    Curve PortraitOffsetCurve = Curve::Linear({{0.5f, 0.3f}, {0.9f, 0}});

    /// How fast a strip that nothing moves returns to its item, over the way that is left.
    Curve IconRelaxationCurve = Curve::Linear({{0, 0.75f}, {1, 4}});
    Curve AppearanceCurve{{{0, 0}, {1, 1}}}, ScrollCurve{{{0, 0}, {1, 1}}};
};

} // namespace Orvel::ToolKit::CrossPromotion
