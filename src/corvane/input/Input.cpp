/*
 * Holds the one static state of touches, buttons, keys, stick and typed text that the queries
 * read, and fills it from a queue. Feed only appends events. Step first ages the state of the last
 * frame, then applies waiting events in order until one refuses; that one and all behind it wait
 * for the next Step. So a quick press and release show up in two frames instead of cancelling each
 * other out. Touches also drive the mouse position and the left button.
 */
#include "corvane/input/Input.h"

#include "corvane/core/Error.h"
#include "corvane/graphics/Screen.h"

#include <algorithm>
#include <array>
#include <map>

namespace Corvane::Input {

using Kind = DeviceEvent::Kind;

static struct {
    std::vector<DeviceEvent> waiting;
    std::vector<Touch> touches;
    std::array<KeyState, 3> buttons;
    std::map<std::string, KeyState, std::less<>> keys;
    Vector2 mouse, stick;
    std::string typed;
    bool hasLostAll = false;
} state;

const std::vector<Touch>& Touches() { return state.touches; }
Vector2 MousePosition() { return state.mouse; }
KeyState Mouse(int button) { return button >= 0 && button < 3 ? state.buttons[std::size_t(button)] : KeyState(); }
KeyState Key(std::string_view name) {
    auto found = state.keys.find(name);
    return found == state.keys.end() ? KeyState() : found->second;
}

KeyState AnyKey() {
    KeyState any;
    for (const auto& [name, key] : state.keys)
        any = {any.isHeld || key.isHeld, any.wentDown || key.wentDown, any.wentUp || key.wentUp};
    return any;
}

/// Several keys as one.
static KeyState Either(std::initializer_list<std::string_view> names) {
    bool isHeld = false, wasHeld = false;
    for (std::string_view name : names) {
        KeyState key = Key(name);
        isHeld |= key.isHeld;
        // Held before this frame means that it went up just now, or is held without having just
        // gone down. With Return held and Pad A pressed now, wasHeld is true, so the group doesn't
        // go down a second time.
        wasHeld |= key.wentUp || (key.isHeld && !key.wentDown);
    }
    return {.isHeld = isHeld, .wentDown = isHeld && !wasHeld, .wentUp = wasHeld && !isHeld};
}

/// Keys go before the stick.
static float Deflection(KeyState less, KeyState more, float stick) {
    return less.isHeld || more.isHeld ? float(more.isHeld - less.isHeld) : stick;
}

float Axis(std::string_view name) {
    if (name == "Horizontal")
        return Deflection(Either({"Left", "Pad Left"}), Either({"Right", "Pad Right"}), state.stick.x);
    if (name == "Vertical") return Deflection(Either({"Down", "Pad Down"}), Either({"Up", "Pad Up"}), state.stick.y);
    throw Error("there is no axis \"" + std::string(name) + "\"");
}

KeyState NamedButton(std::string_view name) {
    if (name == "Submit") return Either({"Return", "Keypad Enter", "Pad A"});
    if (name == "Cancel") return Either({"Escape", "Pad B"});
    throw Error("there is no input button \"" + std::string(name) + "\"");
}

void ResetAxes() {
    for (auto& [name, key] : state.keys) key = {.isHeld = key.isHeld};
}

bool HasLostAll() { return state.hasLostAll; }

const std::string& Typed() { return state.typed; }

void Feed(const DeviceEvent& event) {
    state.waiting.push_back(event);
    // Queued right behind its key, so that the '\b' keeps its place between the texts typed before
    // and after it.
    if (event.kind == Kind::KeyDown && event.key == "Backspace") state.waiting.push_back({Kind::Typed, 0, {}, "\b"});
}
void Reset() {
    state = {};
    multiTouch = true;
    gamePads = false;
}

static Vector2 ToPixels(Vector2 place) {
    // Places are fractions counted from the top, pixels count from the bottom: on a height of
    // 1080, a y of 0.25 becomes 810.
    return {place.x * float(Screen::width), (1 - place.y) * float(Screen::height)};
}

// Those below take over one event. They refuse, and change nothing, when this frame has already shown a change that
// the event would hide.

static bool HasChanged(const KeyState& button) { return button.wentDown || button.wentUp; }

static bool Set(KeyState& button, bool isHeld) {
    // A repeated press of a held key is taken without effect, so it doesn't go down again.
    if (button.isHeld == isHeld) return true;
    if (HasChanged(button)) return false;
    button = {.isHeld = isHeld, .wentDown = isHeld, .wentUp = !isHeld};
    return true;
}

static bool IsAnyTouching() { return !std::ranges::all_of(state.touches, &Touch::IsOver); }

static bool BeginTouch(int id, Vector2 position) {
    auto same = std::ranges::find(state.touches, id, &Touch::id);
    // The same id may come back while its ended touch is still listed. It then waits until Step
    // has erased the old one; a repeat for a finger that is still down is dropped.
    if (same != state.touches.end()) return !same->IsOver();
    if (!multiTouch && IsAnyTouching()) return true;
    // The button is already held when another finger is down. If it went up in this frame, the new
    // touch has to wait, and nothing has been added yet.
    if (!Set(state.buttons[0], true)) return false;
    state.touches.push_back({id, position, {}, TouchPhase::Began});
    return true;
}

static bool GoOn(int id, Vector2 position, TouchPhase phase) {
    auto touch = std::ranges::find(state.touches, id, &Touch::id);
    if (touch == state.touches.end() || touch->IsOver()) return true; // one that doesn't count
    // Even a move waits a frame here, since it would overwrite Began before anyone saw it.
    if (touch->phase == TouchPhase::Began) return false;
    // Several moves in one frame add up: from x 10 to 14 and on to 20 gives a delta of 10.
    touch->delta += position - touch->position;
    touch->position = position;
    touch->phase = phase;
    return IsAnyTouching() || Set(state.buttons[0], false);
}

static bool MoveMouse(Vector2 position) {
    // Keeps the position at which a button changed for the whole frame, so that a click isn't seen
    // where the mouse went afterwards.
    if (std::ranges::any_of(state.buttons, HasChanged)) return false;
    state.mouse = position;
    return true;
}

static bool SetMouse(int button, bool isHeld, Vector2 position) {
    if (!Set(state.buttons.at(std::size_t(button)), isHeld)) return false;
    state.mouse = position;
    return true;
}

static bool LetGoOfAll() {
    auto hasBegun = [](const Touch& touch) { return touch.phase == TouchPhase::Began; };
    auto wentDown = [](const auto& key) { return key.second.wentDown; };
    // Whatever went down in this frame must be seen first. Releases don't stand in the way: what
    // went up is no longer held, and Set leaves it as it is.
    if (std::ranges::any_of(state.touches, hasBegun) || std::ranges::any_of(state.buttons, &KeyState::wentDown) ||
        std::ranges::any_of(state.keys, wentDown))
        return false;
    for (Touch& touch : state.touches)
        if (!touch.IsOver()) touch.phase = TouchPhase::Cancelled;
    for (KeyState& button : state.buttons) Set(button, false);
    for (auto& [name, key] : state.keys) Set(key, false);
    state.stick = {};
    return state.hasLostAll = true;
}

static bool Take(const DeviceEvent& event) {
    Vector2 position = ToPixels(event.position);
    switch (event.kind) {
    case Kind::TouchBegan: return BeginTouch(event.id, position);
    case Kind::TouchMoved: return GoOn(event.id, position, TouchPhase::Moved);
    case Kind::TouchEnded: return GoOn(event.id, position, TouchPhase::Ended);
    case Kind::Typed: state.typed += event.key; return true;
    case Kind::MouseMoved: return MoveMouse(position);
    case Kind::MouseDown: return SetMouse(event.id, true, position);
    case Kind::MouseUp: return SetMouse(event.id, false, position);
    case Kind::KeyDown: return Set(state.keys[event.key], true);
    case Kind::KeyUp: return Set(state.keys[event.key], false);
    case Kind::StickMoved: state.stick = event.position; return true;
    case Kind::FocusLost:
    case Kind::Paused: return LetGoOfAll();
    default: return true;
    }
}

void Step() {
    state.typed.clear();
    // Comes before the loop, which would otherwise turn lifted fingers into stationary ones.
    std::erase_if(state.touches, &Touch::IsOver);
    for (Touch& touch : state.touches) {
        touch.phase = TouchPhase::Stationary;
        touch.delta = {};
    }
    for (KeyState& button : state.buttons) button = {.isHeld = button.isHeld};
    // Keys that aren't held read the same when they are absent, so only held ones stay, and the
    // next line can set them all to held.
    std::erase_if(state.keys, [](const auto& key) { return !key.second.isHeld; });
    for (auto& [name, key] : state.keys) key = {.isHeld = true};
    state.hasLostAll = false;

    // Take does its work as the predicate: the search applies each event and stops at the first
    // that refuses, which stays at the front of the queue.
    auto next = std::ranges::find_if_not(state.waiting, Take);
    state.waiting.erase(state.waiting.begin(), next);
    // Also in the frame in which the finger lifts, as it is still listed; after that the mouse
    // stays there.
    if (!state.touches.empty()) state.mouse = state.touches.front().position;
}

} // namespace Corvane::Input
