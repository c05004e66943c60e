/*
 * Listens for a pan and a tap with recognizers on its own object and turns them into DoAction.
 * Wake finds the camera and the collider, and Listen follows later through a coroutine. Listen
 * changes the shared multi-touch switch, which OnDestroy puts back.
 */
#include "menus/parental_gate/legacy/ParentalGateController.h"

#include "corvane/graphics/Screen.h"
#include "corvane/input/GestureRecognizer.h"
#include "corvane/input/Input.h"
#include "foundation/threading/CoroutineHelper.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

// A thirtieth of the height, held between 16 and 32: 720 gives 24, 300 gives 16 and 1920 gives 32.
int ParentalGateController::SwipeDistance(int screenHeight) { return std::clamp(screenHeight / 30, 16, 32); }

void ParentalGateController::Wake() {
    BaseParentalGateController::Wake();
    magnitudeMoving = SwipeDistance(Screen::height);
    if (!workCamera) workCamera = Camera::Main();
    if (!closeBtnBound) closeBtnBound = Owner().Get<BoxCollider>();
    Run(CoroutineHelper::WaitThenCallback(1, [this] { Listen(); }));
}

void ParentalGateController::Listen() {
    // True only if multi-touch was off before. If it was on, OnDestroy leaves it on for whoever
    // needs it.
    ownsMultiTouch = !std::exchange(Input::multiTouch, true);
    SwitchGesturesOff();

    // The pan comes first: a quick swipe is a tap, too, and may end on the close button.
    auto& pan = Owner().Add<PanRecognizer>();
    pan.minDistance = 0.5f;
    pan.minTouches = 2;
    // Without this, the hold taken above would silence the gate's own recognizer, too.
    pan.ignoresSwitch = true;
    pan.Completed.Add(this, &ParentalGateController::OnPanCompleted);

    auto& tap = Owner().Add<TapRecognizer>();
    tap.maxSeconds = 0.7f;
    tap.maxMovement = 6;
    tap.ignoresSwitch = true;
    tap.Recognized.Add(this, &ParentalGateController::OnTap);
}

void ParentalGateController::OnPanCompleted(Vector2 travel) {
    // Downwards is negative y. At a distance of 24, a travel of -25 passes and -24 doesn't; a
    // swipe that falls short leaves the gate open.
    if (-travel.y > float(magnitudeMoving)) DoAction(true);
}

void ParentalGateController::OnTap(Vector2 pixel, int fingers) {
    // Taps with several fingers beside the close button are ignored.
    if (fingers == 1 || IsOnCloseButton(pixel)) DoAction(false);
}

bool ParentalGateController::IsOnCloseButton(Vector2 pixel) const {
    // A finite distance counts as a hit. Without a camera or a collider, no tap is on the button.
    return workCamera && closeBtnBound &&
           std::isfinite(closeBtnBound->DistanceAlong(workCamera->ScreenPointToRay(pixel)));
}

void ParentalGateController::OnDestroy() {
    BaseParentalGateController::OnDestroy();
    if (ownsMultiTouch) Input::multiTouch = false;
}

} // namespace Orvel::ToolKit::StandardMenus
