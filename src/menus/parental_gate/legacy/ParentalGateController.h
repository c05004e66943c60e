#pragma once
#include "corvane/physics/BoxCollider.h"
#include "menus/parental_gate/legacy/BaseParentalGateController.h"

namespace Orvel::ToolKit::StandardMenus {

/// Passed by a swipe downwards with two fingers, failed by a tap with one or by any on its close button. From its
/// second frame to its end, several fingers count and everybody else's gestures are off.
class ParentalGateController final : public BaseParentalGateController {
    FIELDS(ParentalGateController, workCamera, closeBtnBound)
public:
    Corvane::Ref<Corvane::Camera> workCamera;         // else the main one
    Corvane::Ref<Corvane::BoxCollider> closeBtnBound; // else that of its own object

    /// By more than so many pixels a swipe has to go on once it is recognized.
    static int SwipeDistance(int screenHeight);

protected:
    void Wake() override;
    void OnDestroy() override;

private:
    void Listen();
    void OnPanCompleted(Corvane::Vector2 travel);
    void OnTap(Corvane::Vector2 pixel, int fingers);
    bool IsOnCloseButton(Corvane::Vector2 pixel) const;

    int magnitudeMoving = 0;
    bool ownsMultiTouch = false; // it has found that switched off
};

} // namespace Orvel::ToolKit::StandardMenus
