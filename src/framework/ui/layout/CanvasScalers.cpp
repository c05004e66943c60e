#include "framework/ui/layout/CanvasScalers.h"

#include "services/logging/LogFactory.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

static Canvas* ScalerAbove(const Component& component) {
    Canvas* nearest = Canvas::Of(component);
    return nearest ? &nearest->Root() : nullptr;
}

static auto ScalingOf(Canvas& canvas) {
    return std::tie(canvas.scaleMode, canvas.referenceSize, canvas.screenMatch, canvas.referencePixelsPerUnit);
}

void CanvasScalerModeUpdater::Wake() {
    if (findCanvasScalerOnParents) canvasScaler = ScalerAbove(*this);
    if (!canvasScaler)
        return ToolKit::LogFactory::CreateFor<CanvasScalerModeUpdater>().Error("Miss {0}", NameOf<Canvas>());
    const bool isWider = Camera::RequireMain().Aspect() > canvasScaler->referenceSize.x / canvasScaler->referenceSize.y;
    canvasScaler->screenMatch = isWider ? ScreenMatch::Expand : ScreenMatch::Shrink;
}

void CanvasScalerSetter::OnEnable() {
    if (findCanvasScalerOnParents) canvasScaler = ScalerAbove(*this);
    saved = ScalingOf(*canvasScaler);
    ScalingOf(*canvasScaler) = std::tie(scaleMode, referenceResolution, screenMatchMode, referencePixelsPerUnit);
}

void CanvasScalerSetter::OnDisable() {
    if (canvasScaler) ScalingOf(*canvasScaler) = saved;
}

} // namespace Orvel::Template::Vizu
