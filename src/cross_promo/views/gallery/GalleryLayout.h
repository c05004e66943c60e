#pragma once
#include "corvane/graphics/Camera.h"
#include "cross_promo/views/gallery/BannerGalleryOptions.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Where the parts of the gallery have their room, in pixels from the camera's lower left corner.
struct GalleryLayout {
    Corvane::Rect camera;
    Corvane::Rect closeButton, adAlert;           // in the camera's corners
    Corvane::Rect leftArrow, rightArrow, banners; // inside the safe area
    Corvane::Rect icons;
};

/// For a camera and a safe area in pixels of the screen. A single banner leaves no room to strip and arrows.
/// `adAlertSize` gives the badge its proportions.
GalleryLayout CalculateElementRects(const BannerGalleryOptions& options, Corvane::Rect camera, Corvane::Rect safeArea,
                                    bool isSingleBanner, Corvane::Vector2 adAlertSize);

/// Puts `root` on the camera's lower left corner, so far behind its near plane, and makes each of its units a pixel.
void AlignToCamera(Corvane::Transform& root, const Corvane::Camera& camera, float depthOffset, float depthScale);

/// The nearest height of which the camera's width holds an even number.
float SnapIconsHeight(float iconsHeight, Corvane::Rect cameraRect);

// Margins are the left, bottom, right and top one, as shares of the rectangle.
Corvane::Rect ApplyMargins(Corvane::Rect rect, Corvane::Rect margins);
/// Those that make `target` of `rect`.
Corvane::Rect GetMargins(Corvane::Rect rect, Corvane::Rect target);

/// About its middle.
Corvane::Rect ScaleRect(Corvane::Rect rect, float scale);

enum class ScaleMode { StretchToFill, ScaleAndCrop, ScaleToFit };
/// Where something of this size lies when it is shown in `rect`.
Corvane::Rect ApplyScaleMode(Corvane::Rect rect, Corvane::Vector2 size, ScaleMode scaleMode);

/// Of the places that an item has in a row which repeats after `itemsSize`, the one nearest to `center`.
Corvane::Rect PlaceClosestForInfiniteScroll(Corvane::Rect itemRect, float itemsSize, float center);

} // namespace Orvel::ToolKit::CrossPromotion
