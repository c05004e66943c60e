/*
 * Mirrors the pointer's three buttons into fields of a scene object and moves that object to where
 * the pointer presses. The getters call Update themselves, so they are current even when asked
 * before the object's own turn in the frame.
 */
#include "media/input/MouseEmulator.h"

#include "media/input/InputMT.h"

#include <algorithm>

namespace Orvel::ToolKit::LegacyInput {

using namespace Corvane;

// Both tables are indexed by button number, and IsButton takes its limit from this one, so they
// must keep the same length and order.
constexpr bool MouseEmulator::* held[] = {&MouseEmulator::Button0, &MouseEmulator::Button1, &MouseEmulator::Button2};
constexpr int MouseEmulator::* deltas[] = {&MouseEmulator::Button0_Delta, &MouseEmulator::Button1_Delta,
                                           &MouseEmulator::Button2_Delta};

static bool IsButton(int index) { return index >= 0 && index < std::ssize(held); }

bool MouseEmulator::GetButton(int index) {
    Update();
    return IsButton(index) && this->*held[index];
}

int MouseEmulator::GetButtonDelta(int index) {
    Update();
    return IsButton(index) ? this->*deltas[index] : 0;
}

void MouseEmulator::SetButton(int index, bool value) {
    if (IsButton(index)) this->*held[index] = value;
}

void MouseEmulator::SetButtonDelta(int index, int value) {
    if (IsButton(index)) this->*deltas[index] = std::clamp(value, -1, 1);
}

Vector3 MouseEmulator::GetPos() {
    Update();
    return GetTransform().Position();
}

Camera* MouseEmulator::CameraForTouch() {
    if (!cameraForTouch) cameraForTouch = Camera::Main();
    return cameraForTouch.Get();
}

Vector3 MouseEmulator::ActualMousePos3D() {
    const Camera* camera = CameraForTouch();
    return camera ? camera->ScreenToWorldPoint(InputMT::mousePosition()) : GetTransform().Position();
}

void MouseEmulator::Update() {
    // The work is done once a frame, however many getters ask. Without UserInput the function
    // leaves before touching anything, so values set by code stay.
    if (!UserInput || std::exchange(frameCount, Time().frame) == Time().frame) return;
    for (int index = 0; IsButton(index); ++index) {
        const bool isHeld = InputMT::GetMouseButton(index);
        // Held now minus held before: 1 - 0 is a press, 0 - 1 a release, and no change gives 0.
        this->*deltas[index] = isHeld - std::exchange(this->*held[index], isHeld);
    }
    // Button 2 doesn't move the object, and after a release it stays at the last pressed place.
    if (Button0 || Button1) SetPos(ActualMousePos3D());
}

} // namespace Orvel::ToolKit::LegacyInput
