/*
 * Turns a drag on a canvas into an angle, and the angle into a filled picture, a knob place and a
 * text. OnDrag drops positions of another finger, off the circle or too far ahead, and passes the
 * rest to SetProgress. Start has to run while the knob still stands at the top, because its height
 * there becomes the radius.
 */
#include "menus/parental_gate/swipe/ParentalGateShapeSwipeCanvasUI.h"

#include "corvane/system/Format.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void ParentalGateShapeSwipeCanvasUI::Start() {
    radius = Knob->LocalPosition().y;
    // Half the diagonal: a knob of 30 by 40 gives 25.
    knobRadius = Length(Knob->Size()) / 2;
}

void ParentalGateShapeSwipeCanvasUI::OnDrag(const PointerEvent& event) {
    if (!SwipeEnabled || (finger && finger != event.pointer)) return;
    const Vector3 center = CircleCenter->Position();
    // Without a camera the world place of the centre is taken as its screen place.
    const Vector2 fromCenter =
        event.position - Vector2(event.camera ? event.camera->WorldToScreenPoint(center) : center);
    if (!IsOnCircle(fromCenter)) return;
    const std::optional<float> angle = AngleOf(fromCenter);
    // At a progress of 10 an angle of 350 is a step of 340, so the default MaxStep keeps the knob
    // from going backwards over the top.
    if (!angle || std::abs(*angle - progress) > float(MaxStep)) return;

    finger = event.pointer;
    SetProgress(*angle);
    if (360 - progress < ZeroPrecision) InvokeFinished(progress);
}

void ParentalGateShapeSwipeCanvasUI::OnEndDrag(const PointerEvent& event) {
    if (finger && finger != event.pointer) return;
    finger.reset();
    // Fired before the reset, so a listener still finds the reached value in Progress.
    InvokeFinished(progress);
    SetProgress(0);
}

bool ParentalGateShapeSwipeCanvasUI::IsOnCircle(Vector2 fromCenter) const {
    return !ParentCanvas || std::abs(Length(fromCenter) / ParentCanvas->ScaleFactor() - radius) < knobRadius;
}

/// Clockwise from the top. A quick finger is never seen just before the end, so a step onto the top or over it arrives,
/// too. Else the top itself has none.
std::optional<float> ParentalGateShapeSwipeCanvasUI::AngleOf(Vector2 fromCenter) const {
    const float fromTop = std::atan2(fromCenter.x, fromCenter.y) * RadiansToDegrees;
    // From 330 to 20 degrees past the top this is 50, which arrives. The limit of 180 matters for
    // a large MaxStep: with 360, a touch at the top would finish a drag that has just begun.
    const float stepOverTop = 360 - progress + fromTop;
    if (fromTop > -ZeroPrecision && stepOverTop <= std::min(float(MaxStep), 180.f)) return 360.f;
    if (std::abs(fromTop) < ZeroPrecision) return {};
    const float angle = fromTop < 0 ? fromTop + 360 : fromTop, snap = float(KnobClampPrecision);
    return angle < snap ? 0 : angle > 360 - snap ? 360 : angle;
}

void ParentalGateShapeSwipeCanvasUI::SetProgress(float degrees) {
    progress = degrees;
    RadialFilledImage->fillAmount = progress / 360;
    const float angle = progress * DegreesToRadians;
    Knob->SetLocalPosition({radius * std::sin(angle), radius * std::cos(angle), Knob->LocalPosition().z});
    if (ProgressText) ProgressText->SetText(Format("{0}", progress));
}

} // namespace Orvel::ToolKit::StandardMenus
