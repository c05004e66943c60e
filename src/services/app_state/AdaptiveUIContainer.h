#pragma once
#include "corvane/graphics/Camera.h"

namespace Orvel::ToolKit::App {

/// Scales and shifts its object so that the interface on it keeps its place in a camera's picture: at the end of its
/// first frame, whenever the camera zooms, and, for a new shape of the screen, on AMEvents::uiCameraSizeToUIView.
class AdaptiveUIContainer final : public Corvane::Component {
    FIELDS(AdaptiveUIContainer, WorkCamera, BaseUICamSize, SensitivityCamSize, ShiftAtDeltaCamSize, AdaptiveCamSize,
           AdaptiveShiftCamSize)
public:
    Corvane::Ref<Corvane::Camera> WorkCamera; // the main one when there is none
    float BaseUICamSize = 768;                // the camera's size at which it keeps its own scale
    float SensitivityCamSize = 0.1f;          // a smaller zoom changes nothing
    bool ShiftAtDeltaCamSize = true;          // whether it moves at all
    bool AdaptiveCamSize = true;              // the shift goes by the size that fits the screen, not by the camera's
    bool AdaptiveShiftCamSize = true;         // and by how far the camera's parents have lifted it

protected:
    void Wake() override;
    void OnEnable() override;
    void Start() override;
    void LateUpdate() override;

private:
    Corvane::Routine AdaptAtEndOfFrame();
    void Adapt();
    void AdaptCamera();
    void AdaptScale();

    Corvane::Vector3 ownScale, ownPosition;
    float adaptedCameraSize = 0, shift = 0;
    bool hasStarted = false, hasAdapted = false;
};

} // namespace Orvel::ToolKit::App
