/*
 * Does the arithmetic of the gallery's layout in pixels, apart from AlignToCamera, which makes
 * those pixels the units of a transform. CalculateElementRects works in a fixed order, because
 * each part limits the next: close button and strip bound the arrows, and arrows and strip bound
 * the banners. The remaining functions are small rectangle helpers that keep no state.
 */
#include "cross_promo/views/gallery/GalleryLayout.h"

#include "corvane/math/Intersection.h"
#include "corvane/scene/Transform.h"

#include <cmath>

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

/// What the safe area leaves of a camera, from the camera's corner.
static Rect SafePartOf(Rect camera, Rect safe) {
    // A safe area that misses the camera altogether is ignored, and the whole camera used.
    const Rect part = safe.Overlaps(camera) ? Intersection(camera, safe) : camera;
    return {part.x - camera.x, part.y - camera.y, part.width, part.height};
}

GalleryLayout CalculateElementRects(const BannerGalleryOptions& options, Rect camera, Rect safeArea,
                                    bool isSingleBanner, Vector2 adAlertSize) {
    const Rect safe = SafePartOf(camera, safeArea);
    const float width = camera.width, height = camera.height, aspect = width / height;
    auto sizeBy = [&](const AnimationCurve& curve) { return std::min(width, height) * curve.Evaluate(aspect); };
    const float leastReach = height * options.PortraitOffsetCurve.Evaluate(aspect);

    GalleryLayout layout;
    layout.camera = {0, 0, width, height};

    const float closeSize = sizeBy(options.CloseButtonScaleCurve);
    // On a camera of 1000 by 2000 the default curves give a size of 120 and a least reach of 600,
    // so the button's lower edge lies at 1400 instead of 1880.
    layout.closeButton = {0, height - std::max(closeSize, leastReach), closeSize, closeSize};

    const bool hasIcons = options.UseIcons && !isSingleBanner;
    const float iconsHeight = hasIcons ? SnapIconsHeight(sizeBy(options.IconsScaleCurve), camera) : 0;
    // The strip's upper edge comes to at least leastReach, and its lower edge never below the safe
    // area. Without icons the height is 0, but the banners still begin at this line.
    layout.icons = {0, std::max(safe.y, leastReach - iconsHeight), width, iconsHeight};

    const float arrowWidth = options.UseScrollArrows && !isSingleBanner ? sizeBy(options.ArrowsScaleCurve) : 0;
    // The larger of what the close button takes from above and the strip from below. Leaving it
    // free at both ends keeps the arrows clear of both and centred on the screen: 600 of 2000
    // leaves them 800.
    const float arrowBottom = std::max(height - layout.closeButton.y, layout.icons.YMax());
    layout.leftArrow = layout.rightArrow = {safe.x, arrowBottom, arrowWidth, height - 2 * arrowBottom};
    layout.rightArrow.x = safe.XMax() - arrowWidth;

    Rect& banners = layout.banners;
    banners = Rect::Between({layout.leftArrow.XMax(), layout.icons.YMax()}, {layout.rightArrow.x, safe.YMax()});
    banners.height = std::min(banners.height, options.MaxBannerHeight * height);
    // Only ever moves up, as the strip lies below. In a height of 1000 with the strip ending at
    // 100, 900 is cut to 750 with its middle at 475, and moves up by 25.
    banners.y += std::max(height / 2 - banners.Center().y, 0.f);

    const float adWidth = sizeBy(options.AdAlertScaleCurve);
    layout.adAlert = {0, 0, adWidth, adAlertSize.x > 0 ? adWidth * adAlertSize.y / adAlertSize.x : 0};
    return layout;
}

void AlignToCamera(Transform& root, const Camera& camera, float depthOffset, float depthScale) {
    const Transform& eye = camera.GetTransform();
    const Vector2 half{camera.orthographicSize * camera.Aspect(), camera.orthographicSize};
    const Rect pixels = camera.PixelRect();
    root.SetRotation(eye.Rotation());
    root.SetPosition(eye.Position() + eye.Rotation() * Vector3(-half.x, -half.y, camera.nearClip + depthOffset));
    // An orthographic size of 5 is half the view's height, so at 1000 pixels one unit of the root
    // is 0.01 of the world's. Depth has its own scale.
    root.SetLocalScale({2 * half.x / pixels.width, 2 * half.y / pixels.height, depthScale});
}

float SnapIconsHeight(float iconsHeight, Rect cameraRect) {
    if (iconsHeight <= 0) return iconsHeight;
    // For a width of 1000 and a height of 180, 2.78 pairs become 3, so six squares of about 167
    // fill the width. At least one pair remains, however high the strip; a height of 0 has
    // returned before the division.
    const float pairs = std::max(std::nearbyint(cameraRect.width / (2 * iconsHeight)), 1.f);
    return cameraRect.width / (2 * pairs);
}

Rect ApplyMargins(Rect rect, Rect margins) {
    // The margins' width and height hold the right and top share. With 0.1 on all sides, a width
    // of 200 begins 20 further in and keeps 160.
    return {rect.x + margins.x * rect.width, rect.y + margins.y * rect.height,
            rect.width * (1 - margins.x - margins.width), rect.height * (1 - margins.y - margins.height)};
}

Rect GetMargins(Rect rect, Rect target) {
    // Undoes ApplyMargins; `rect` needs a width and height other than 0.
    return {(target.x - rect.x) / rect.width, (target.y - rect.y) / rect.height,
            (rect.XMax() - target.XMax()) / rect.width, (rect.YMax() - target.YMax()) / rect.height};
}

static Rect Around(Vector2 center, Vector2 size) {
    return {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y};
}

Rect ScaleRect(Rect rect, float scale) { return Around(rect.Center(), rect.Size() * scale); }

Rect ApplyScaleMode(Rect rect, Vector2 size, ScaleMode scaleMode) {
    if (scaleMode == ScaleMode::StretchToFill) return rect;
    const float x = rect.width / size.x, y = rect.height / size.y;
    // A size of 50 by 50 in 200 by 100 becomes 100 by 100 when fitted, and 200 by 200 when
    // cropped, which overhangs above and below.
    return Around(rect.Center(), size * (scaleMode == ScaleMode::ScaleToFit ? std::min(x, y) : std::max(x, y)));
}

Rect PlaceClosestForInfiniteScroll(Rect itemRect, float itemsSize, float center) {
    const float away = itemRect.Center().x - center;
    // The extra half pixel keeps an item that is half a round away from jumping between both ends
    // through rounding. In a row of 1000, one that is 500.3 away stays, while one at 700 moves to
    // -300.
    if (std::abs(away) >= itemsSize / 2 + 0.5f) itemRect.x -= std::nearbyint(away / itemsSize) * itemsSize;
    return itemRect;
}

} // namespace Orvel::ToolKit::CrossPromotion
