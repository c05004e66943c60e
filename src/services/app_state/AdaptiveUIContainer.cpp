/*
 * Fits an object's scale and height to the size of an orthographic camera. Start records the
 * object's own transform and puts the first adaptation off to the end of the frame. A full
 * adaptation works out the base size and the shift before it scales; LateUpdate repeats only the
 * scaling after a zoom, while the message repeats both.
 */
#include "services/app_state/AdaptiveUIContainer.h"

#include "corvane/scene/Transform.h"
#include "corvane/system/Messenger.h"
#include "foundation/device/ScreenUtilities.h"
#include "services/app_config/AMEvents.h"

#include <cmath>

namespace Orvel::ToolKit::App {

using namespace Corvane;

constexpr float widestAspect = 1.79f; // on wider screens it grows with their width

void AdaptiveUIContainer::Wake() { Messenger::Add(AMEvents::uiCameraSizeToUIView, this, &AdaptiveUIContainer::Adapt); }

void AdaptiveUIContainer::OnEnable() {
    if (hasStarted && !hasAdapted) Run(AdaptAtEndOfFrame()); // it was switched off in its first frame
}

void AdaptiveUIContainer::Start() {
    // Later scaling starts from these two recorded values and not from the current transform, so
    // repeated adaptations don't pile up.
    ownScale = GetTransform().LocalScale();
    ownPosition = GetTransform().LocalPosition();
    if (!WorkCamera) WorkCamera = &Camera::RequireMain();
    hasStarted = true;
    Run(AdaptAtEndOfFrame());
}

void AdaptiveUIContainer::LateUpdate() {
    if (hasAdapted && WorkCamera && std::abs(WorkCamera->orthographicSize - adaptedCameraSize) > SensitivityCamSize)
        AdaptScale();
}

Routine AdaptiveUIContainer::AdaptAtEndOfFrame() {
    co_yield EndOfFrame();
    Adapt();
}

void AdaptiveUIContainer::Adapt() {
    // The message is subscribed to in Wake and may arrive before Start has recorded the object's
    // own scale.
    if (!hasStarted || !WorkCamera) return;
    AdaptCamera();
    AdaptScale();
    hasAdapted = true;
}

void AdaptiveUIContainer::AdaptCamera() {
    // This must come before the shift, which may use the new base size.
    BaseUICamSize = ScreenUtilities::CalculateCameraSizeToUIView(WorkCamera.Get());
    if (!ShiftAtDeltaCamSize) return;
    shift =
        (AdaptiveCamSize ? BaseUICamSize : WorkCamera->orthographicSize) - ScreenUtilities::BaseOrthographicSizeToUI();
    const Transform& camera = WorkCamera->GetTransform();
    if (AdaptiveShiftCamSize) shift += camera.Position().y - camera.LocalPosition().y;
}

void AdaptiveUIContainer::AdaptScale() {
    adaptedCameraSize = WorkCamera->orthographicSize;
    // With a camera size of 384 and a base of 768 the factor is 0.5, which halves both the scale
    // and the shift.
    const float factor = adaptedCameraSize / BaseUICamSize;
    if (ShiftAtDeltaCamSize) GetTransform().SetLocalPosition(ownPosition + Vector3(0, factor * shift, 0));

    const Vector3 scale = ownScale * factor;
    // At an aspect of 2.148 this is 1.2, so x and y grow by a further fifth and z is set to 1.
    const float wider = WorkCamera->Aspect() / widestAspect;
    GetTransform().SetLocalScale(wider > 1 ? Vector3(scale.x * wider, scale.y * wider, 1) : scale);
}

} // namespace Orvel::ToolKit::App
