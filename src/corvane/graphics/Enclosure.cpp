/*
 * Turns the optional area into an upright box in the world, and logs at most one warning for each
 * component.
 */
#include "corvane/graphics/Enclosure.h"

#include "corvane/core/Log.h"
#include "corvane/graphics/Renderer.h"

namespace Corvane {

std::optional<Rect> Enclosure::AreaInWorld() const {
    if (!area) return {};
    const Bounds box = BoundsOf(*area, GetTransform().ToWorld());
    return Rect::Between(box.Min(), box.Max());
}

void Enclosure::ReportLeftOut() const {
    // The flag is set before the text is built, so later calls end here at little cost.
    if (std::exchange(isReported, true)) return;
    Log(LogLevel::Warning, Owner().Title() + " has more to draw than its place has room for");
}

} // namespace Corvane
