/*
 * Adjusts how a canvas scales. One component picks the match mode once, when it wakes; the other
 * puts its own four settings on the canvas while it is enabled and restores the saved ones
 * afterwards. A canvas looked up on the parents is the root of the nearest one.
 */
#include "framework/ui/layout/CanvasScalers.h"

#include "services/logging/LogFactory.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

static Canvas* ScalerAbove(const Component& component) {
    Canvas* nearest = Canvas::Of(component);
    return nearest ? &nearest->Root() : nullptr;
}

static auto ScalingOf(Canvas& canvas) {
    // A tuple of references: assigning to it writes into the canvas, so the order has to match the
    // tuple in OnEnable.
    return std::tie(canvas.scaleMode, canvas.referenceSize, canvas.screenMatch, canvas.referencePixelsPerUnit);
}

void CanvasScalerModeUpdater::Wake() {
    if (FindCanvasScalerOnParents) CanvasScaler = ScalerAbove(*this);
    if (!CanvasScaler)
        return ToolKit::LogFactory::CreateFor<CanvasScalerModeUpdater>().Error("Miss {0}", NameOf<Canvas>());
    // A reference of 1080 by 1920 has the ratio 0.5625, so a camera aspect of 0.75 is wider and
    // gives Expand.
    const bool isWider = Camera::RequireMain().Aspect() > CanvasScaler->referenceSize.x / CanvasScaler->referenceSize.y;
    CanvasScaler->screenMatch = isWider ? ScreenMatch::Expand : ScreenMatch::Shrink;
}

void CanvasScalerSetter::OnEnable() {
    if (FindCanvasScalerOnParents) CanvasScaler = ScalerAbove(*this);
    saved = ScalingOf(*CanvasScaler);
    ScalingOf(*CanvasScaler) = std::tie(ScaleMode, ReferenceResolution, ScreenMatchMode, ReferencePixelsPerUnit);
}

void CanvasScalerSetter::OnDisable() {
    if (CanvasScaler) ScalingOf(*CanvasScaler) = saved;
}

} // namespace Orvel::Template::Vizu
