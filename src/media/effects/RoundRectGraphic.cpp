/*
 * Keeps a rounded rectangle in step with its canvas element and draws it. LateUpdate fits the
 * element's size first, then derives the shape from the resulting rect, and last hands the
 * placement to the shadow object; Draw reads the element afresh.
 */
#include "media/effects/RoundRectGraphic.h"

#include "corvane/scene/World.h"

namespace Orvel::ToolKit::Effects {

using namespace Corvane;

void RoundRectGraphic::OnEnable() {
    Graphic::OnEnable();
    LateUpdate(); // it may be switched on after this frame's
}

void RoundRectGraphic::LateUpdate() {
    // The owner's LateUpdate writes a shadow object's values and placement, so work of its own
    // here would overwrite them.
    if (isShadow) return;
    if (auto fitted = roundRect.Fitted(GetTransform())) GetElement().SetSize(fitted->Size());
    UpdateShape(GetElement().GetRect(), color, shadowObject.Get());
    if (shadowObject) Lead(*shadowObject);
}

void RoundRectGraphic::OnDestroy() {
    if (shadowObject) world->Destroy(&shadowObject->Owner());
}

void RoundRectGraphic::Lead(RoundRectGraphic& shadow) const {
    const ElementRect& own = GetElement();
    ElementRect& other = shadow.GetElement();
    RoundRect::UpdateShadowMatrix(own, other);
    other.SetPivot(own.Pivot());
    other.SetAnchors(own.AnchorMin(), own.AnchorMax());
    other.SetSizeDelta(own.SizeDelta());
    other.SetAnchoredPosition(own.AnchoredPosition());
    shadow.catchesTouches = false;
}

void RoundRectGraphic::Draw(DrawList& list) const {
    const ElementRect& element = GetElement();
    DrawShape(list, element.ToWorld(), element.Pivot(), element.Size(), FinalColor(), bool(shadowObject));
}

} // namespace Orvel::ToolKit::Effects
