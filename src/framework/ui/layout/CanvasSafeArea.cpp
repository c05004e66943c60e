#include "framework/ui/layout/CanvasSafeArea.h"

#include "corvane/math/Interpolate.h"
#include "corvane/system/Device.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

/// The nearest place in an area, from its lower left (0, 0) to its upper right (1, 1).
static Vector2 AnchorIn(Rect area, Vector2 pixel) {
    return {Clamp01((pixel.x - area.x) / area.width), Clamp01((pixel.y - area.y) / area.height)};
}

void CanvasSafeArea::Wake() {
    if (findCanvasOnParents) canvas = Canvas::Of(*this);
}

void CanvasSafeArea::FixedUpdate() {
    if (canvas && (ThisDevice().safeArea != lastSafeArea || canvas->PixelRect() != lastCanvasArea)) Apply();
}

void CanvasSafeArea::Apply() {
    if (!safeAreaRect || (!safeByHeight && !safeByWidth)) return;
    lastSafeArea = ThisDevice().safeArea;
    lastCanvasArea = canvas->PixelRect();
    if (lastCanvasArea.width <= 0 || lastCanvasArea.height <= 0 || !lastSafeArea.Overlaps(lastCanvasArea)) return;

    auto anchor = [this](Vector2 pixel, Vector2 present) {
        const Vector2 safe = AnchorIn(lastCanvasArea, pixel);
        return Vector2(safeByWidth ? safe.x : present.x, safeByHeight ? safe.y : present.y);
    };
    safeAreaRect->SetAnchors(anchor(lastSafeArea.Min(), safeAreaRect->AnchorMin()),
                             anchor(lastSafeArea.Max(), safeAreaRect->AnchorMax()));
}

} // namespace Orvel::Template::Vizu
