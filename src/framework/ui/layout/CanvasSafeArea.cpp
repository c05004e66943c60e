/*
 * Turns the device's safe area into anchors of an element, as fractions of the canvas's pixel
 * area. LateUpdate compares both areas with the last ones used and applies them again only after a
 * change.
 */
#include "framework/ui/layout/CanvasSafeArea.h"

#include "corvane/math/Interpolate.h"
#include "corvane/system/Device.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

/// The nearest place in an area, from its lower left (0, 0) to its upper right (1, 1).
static Vector2 AnchorIn(Rect area, Vector2 pixel) {
    // On a canvas 2000 pixels high that starts at 0, a safe area from 100 to 1900 gives 0.05 and
    // 0.95.
    return {Clamp01((pixel.x - area.x) / area.width), Clamp01((pixel.y - area.y) / area.height)};
}

void CanvasSafeArea::Wake() {
    if (FindCanvasOnParents) Canvas = Corvane::Canvas::Of(*this);
}

void CanvasSafeArea::LateUpdate() {
    if (Canvas && (ThisDevice().safeArea != lastSafeArea || Canvas->PixelRect() != lastCanvasArea)) Apply();
}

void CanvasSafeArea::Apply() {
    if (!SafeAreaRect || (!SafeByHeight && !SafeByWidth)) return;
    // Stored before the check below, so that areas which can't be used aren't tried again until
    // one changes.
    lastSafeArea = ThisDevice().safeArea;
    lastCanvasArea = Canvas->PixelRect();
    // An empty canvas would make AnchorIn divide by zero.
    if (lastCanvasArea.width <= 0 || lastCanvasArea.height <= 0 || !lastSafeArea.Overlaps(lastCanvasArea)) return;

    auto anchor = [this](Vector2 pixel, Vector2 present) {
        const Vector2 safe = AnchorIn(lastCanvasArea, pixel);
        return Vector2(SafeByWidth ? safe.x : present.x, SafeByHeight ? safe.y : present.y);
    };
    SafeAreaRect->SetAnchors(anchor(lastSafeArea.Min(), SafeAreaRect->AnchorMin()),
                             anchor(lastSafeArea.Max(), SafeAreaRect->AnchorMax()));
}

} // namespace Orvel::Template::Vizu
