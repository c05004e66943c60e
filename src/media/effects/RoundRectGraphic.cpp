#include "media/effects/RoundRectGraphic.h"

#include "corvane/scene/World.h"
#include "media/effects/Rectangles.h"

namespace Orvel::ToolKit::Effects {

using namespace Corvane;

void RoundRectGraphic::OnEnable() {
    Graphic::OnEnable();
    LateUpdate(); // this frame's may be over
}

void RoundRectGraphic::LateUpdate() {
    if (isShadow) return;
    if (auto fitted = roundRect.Fitted(GetTransform())) GetElement().SetSize(fitted->Size());
    UpdateMaterial();
    if (shadowObject) Lead(*shadowObject);
}

void RoundRectGraphic::OnDestroy() {
    if (shadowObject) world->Destroy(&shadowObject->Owner());
}

void RoundRectGraphic::UpdateMaterial() {
    const Rect rect = GetElement().GetRect();
    Vector2 size = rect.Size();
    roundRect.UpdateMaterial(mat, material.Get(), size);
    if (shadowObject) RoundRect::UpdateShadowMaterial(shadowObject->mat, mat);
    RoundRect::UpdateRect(rect.Center(), size, mat, color, expand_size, total_rect, bool(shadowObject));
}

void RoundRectGraphic::Lead(RoundRectGraphic& shadow) const {
    const ElementRect& own = GetElement();
    ElementRect& other = shadow.GetElement();
    RoundRect::UpdateShadowMatrix(own, other);
    other.SetPivot(own.Pivot());
    other.SetAnchors(own.AnchorMin(), own.AnchorMax());
    other.SetSizeDelta(own.SizeDelta());
    other.SetAnchoredPosition(own.AnchoredPosition());
    shadow.expand_size = expand_size;
    shadow.total_rect = total_rect;
    shadow.isShadow = true;
    shadow.catchesTouches = false;
}

void RoundRectGraphic::Draw(DrawList& list) const {
    using enum RoundRectPicture::Part;
    RoundRectMaterial now = mat;
    Vector2 size = isShadow ? expand_size : GetElement().Size();
    if (!isShadow) roundRect.UpdateMaterial(now, material.Get(), size); // the layout comes after LateUpdate
    picture.Draw(list, GetTransform().ToWorld(), RectOnPivot(GetElement().Pivot(), size).Center(), now, FinalColor(),
                 isShadow       ? Shadow
                 : shadowObject ? Body
                                : Both);
}

} // namespace Orvel::ToolKit::Effects
