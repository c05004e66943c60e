/*
 * Turns the touches of each frame into contacts that remember where they started, and lets the
 * subclasses judge them. Update takes in touches and mouse, hands the contacts to Follow with the
 * number still down, and only then drops the lifted ones. Forget clears a subclass's own state
 * when no contact is left or End cuts the gesture short.
 */
#include "corvane/input/GestureRecognizer.h"

#include "corvane/input/Gestures.h"
#include "corvane/input/Input.h"
#include "corvane/system/Device.h"

namespace Corvane {

static std::optional<Touch> MouseAsTouch() {
    const KeyState button = Input::Mouse(0);
    // Fingers hold the left button too, so the mouse stands in only while there are no touches.
    // The frame of its release still counts, for the last position.
    if (!Input::Touches().empty() || !(button.isHeld || button.wentUp)) return {};
    using enum TouchPhase;
    const TouchPhase phase = button.wentDown ? Began : button.wentUp ? Ended : Moved;
    return Touch{.id = -1, .position = Input::MousePosition(), .delta = {}, .phase = phase};
}

float GestureRecognizer::Centimetres(Vector2 pixels) {
    const float told = ThisDevice().dotsPerInch;
    return Length(pixels) / (told > 0 ? told : 160) * 2.54f;
}

void GestureRecognizer::Update() {
    if (Input::HasLostAll() || !(ignoresSwitch || Gestures::AreOn())) return End();
    for (Contact& contact : contacts) contact.hasLifted = true; // unless it shows up
    for (const Touch& touch : Input::Touches()) Take(touch);
    if (const auto mouse = MouseAsTouch()) Take(*mouse);
    if (contacts.empty()) return;

    Follow(contacts, int(std::ranges::count(contacts, false, &Contact::hasLifted)));
    std::erase_if(contacts, [](const Contact& contact) { return contact.hasLifted; });
    if (contacts.empty()) Forget();
}

void GestureRecognizer::Take(const Touch& touch) {
    const auto known = std::ranges::find(contacts, touch.id, &Contact::id);
    if (known != contacts.end())
        *known = {touch.id, known->start, touch.position, touch.position - known->position, touch.IsOver()};
    else if (touch.phase == TouchPhase::Began)
        contacts.push_back({touch.id, touch.position, touch.position});
}

void GestureRecognizer::End() {
    contacts.clear();
    Forget();
}

void TapRecognizer::Follow(const std::vector<Contact>& fingers, int down) {
    if (mostFingers == 0) began = Time().unscaled;
    mostFingers = std::max(mostFingers, int(fingers.size()));
    for (const Contact& finger : fingers) hasStrayed |= Centimetres(finger.position - finger.start) > maxMovement;
    // Lifted fingers are still in the list here, so front() exists even with none down.
    if (down == 0 && !hasStrayed && Time().unscaled - began <= maxSeconds)
        Recognized(fingers.front().position, mostFingers);
}

void PanRecognizer::Follow(const std::vector<Contact>& fingers, int down) {
    // The mean over all fingers: when one of two moves 10 pixels, travel grows by 5.
    for (const Contact& finger : fingers) travel += finger.delta / float(fingers.size());
    if (down < std::max(minTouches, 1)) {
        // Too few fingers empty travel each time, so only movement with enough of them down adds
        // up.
        const Vector2 whole = std::exchange(travel, {});
        if (std::exchange(isPanning, false)) Completed(whole);
    } else if (!isPanning && Centimetres(travel) >= minDistance) {
        travel = {}, isPanning = true;
        Recognized();
    }
}

} // namespace Corvane
