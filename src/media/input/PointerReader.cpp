/*
 * Merges mouse and fingers into one position and three buttons. Read picks the source for the
 * frame; fingers only ever work button 0, through the one finger whose id is tracked. The
 * questions about first press and last release combine the buttons with what the previous frame
 * held, so they are meant to be asked after Read.
 */
#include "media/input/PointerReader.h"

#include "media/input/RaycastUtility.h"

#include <algorithm>

namespace Orvel::ToolKit::LegacyInput::Internal {

using namespace Corvane;
using enum InputMT::SwitchingCondition;
using Mode = InputMT::TrackingMode;

void MouseButtonState::Read(int button) {
    const KeyState state = Input::Mouse(button);
    *this = {.IsHeld = state.isHeld, .IsDown = state.wentDown, .IsUp = state.wentUp};
}

bool PointerReader::IsAnyHeld() const { return std::ranges::any_of(buttons, &MouseButtonState::IsHeld); }
// A second button that goes down while another was held in the last frame is no first press.
bool PointerReader::IsFirstDown() const { return !wasHeld && std::ranges::any_of(buttons, &MouseButtonState::IsDown); }
bool PointerReader::IsLastUp() const { return !IsAnyHeld() && std::ranges::any_of(buttons, &MouseButtonState::IsUp); }

void PointerReader::Read(const InputMT::Settings& settings, bool isDragging) {
    resetTracking = mouseActivityDetected = false;
    // When the mouse lets go, the frame goes to ReadTouches instead. With no finger there it
    // unpresses the buttons, and that reports the release at the last position.
    const bool isMouseHeld = Input::Mouse(0).isHeld || Input::Mouse(1).isHeld || Input::Mouse(2).isHeld;
    if ((isMouseHeld && Input::Touches().empty()) || settings.trackingMode == Mode::Corvane)
        ReadMouse();
    else
        ReadTouches(settings, isDragging);
    // After this, `wasHeld` tells of the previous frame and `isHeld` of this one.
    wasHeld = std::exchange(isHeld, IsAnyHeld());
}

void PointerReader::ReadMouse() {
    position = Input::MousePosition();
    mouseActivityDetected = true;
    for (int index = 0; MouseButtonState & button : buttons) button.Read(index++);
    trackingID.reset();
}

void PointerReader::ReadTouches(const InputMT::Settings& settings, bool isDragging) {
    if (!trackingID)
        StartTracking(settings.trackingMode);
    else if (settings.trackingMode == Mode::Last)
        LookForTakeOver(settings, isDragging);

    if (trackingID && !resetTracking) Follow();
    // In the frame of a takeover the button is let go at the old finger's place. The next frame
    // follows the new finger and presses there, so listeners see two separate presses.
    trackingID && !resetTracking ? buttons[0].Press() : buttons[0].Unpress();
    buttons[1].Unpress();
    buttons[2].Unpress();
}

void PointerReader::StartTracking(Mode mode) {
    for (const Touch& touch : Input::Touches()) {
        if (touch.phase == TouchPhase::Began) {
            // The search goes on after a new finger, so the last one that began wins. In mode Any,
            // a finger already lying there ends the search at once.
            trackingID = touch.id;
        } else if (mode == Mode::Any && !touch.IsOver()) {
            trackingID = touch.id;
            return;
        }
    }
}

void PointerReader::LookForTakeOver(const InputMT::Settings& settings, bool isDragging) {
    if (settings.switchingCondition == NotWhileDrag && isDragging) return;
    for (const Touch& touch : Input::Touches()) {
        if (touch.phase != TouchPhase::Began) continue;
        if (settings.switchingCondition == OnCollider && !RaycastUtility::Raycast(touch.position, settings)) continue;
        trackingID = touch.id;
        resetTracking = true;
    }
}

void PointerReader::Follow() {
    const std::vector<Touch>& touches = Input::Touches();
    auto touch = std::ranges::find(touches, *trackingID, &Touch::id);
    // A finger that vanished from the list without an end phase is let go like one that ended.
    if (touch == touches.end()) return trackingID.reset();
    mouseActivityDetected = true;
    // The position is taken before the id is dropped, so a release happens where the finger left.
    position = touch->position;
    if (touch->IsOver()) trackingID.reset();
}

} // namespace Orvel::ToolKit::LegacyInput::Internal
