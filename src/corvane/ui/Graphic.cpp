/*
 * Connects an interface element with the canvas, groups and scroll view around it, which are
 * looked up from its own transform whenever they are asked for. Colour and touches combine its own
 * fields with the nearest group's totals. Enabling enters it in the draw order, and disabling
 * takes it out by the same ticket.
 */
#include "corvane/ui/Graphic.h"

#include "corvane/graphics/DrawOrder.h"
#include "corvane/ui/Canvas.h"
#include "corvane/ui/CanvasGroup.h"
#include "corvane/ui/ScrollView.h"

namespace Corvane {

ElementRect& Graphic::GetElement() const {
    if (auto* rect = dynamic_cast<ElementRect*>(&GetTransform())) return *rect;
    throw InvalidOperation(Owner().name + " has no rectangle");
}

Canvas* Graphic::GetCanvas() const { return canvas.Of(GetTransform()); }
CanvasGroup* Graphic::GetGroup() const { return group.Of(GetTransform()); }

std::optional<Rect> Graphic::Clip() const {
    const ScrollView* around = scrollView.Of(GetTransform());
    return around ? std::optional(around->Window()) : std::nullopt;
}

Color Graphic::FinalColor() const {
    const CanvasGroup* above = GetGroup();
    // Only the alpha changes: 0.8 below groups that come to 0.5 gives 0.4.
    return above ? color.WithAlpha(color.a * above->FinalAlpha()) : color;
}

bool Graphic::CatchesTouches() const {
    const CanvasGroup* above = GetGroup();
    return catchesTouches && (!above || above->CatchesTouches());
}

void Graphic::OnEnable() { DrawOrder::Add(*this, drawTicket); }
void Graphic::OnDisable() { DrawOrder::Remove(drawTicket); }

} // namespace Corvane
