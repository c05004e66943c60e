/*
 * Merges all game pads into one state and reports only what changes in it. Translate lets Take
 * update the pad that an event concerns, has Together combine them all, and compares the result
 * with what was told last. A pad's removal needs no events of its own: its buttons and stick drop
 * out of the sum, and the comparison finds the difference.
 */
#include "corvane/platform/GamePads.h"

#include "corvane/math/Interpolate.h"

#include <SDL.h>
#include <utility>

namespace Corvane {

// A button that isn't listed here is still tracked, but makes no event.
constexpr std::pair<SDL_GameControllerButton, const char*> buttonNames[] = {
    {SDL_CONTROLLER_BUTTON_A, "Pad A"},
    {SDL_CONTROLLER_BUTTON_B, "Pad B"},
    {SDL_CONTROLLER_BUTTON_DPAD_LEFT, "Pad Left"},
    {SDL_CONTROLLER_BUTTON_DPAD_RIGHT, "Pad Right"},
    {SDL_CONTROLLER_BUTTON_DPAD_UP, "Pad Up"},
    {SDL_CONTROLLER_BUTTON_DPAD_DOWN, "Pad Down"}};

/// No stick rests in the very middle or reaches its very end, and no thumb pushes it straight.
static float Deflection(Sint16 value) {
    constexpr float rest = 0.4f, full = 0.9f;
    const float share = float(value) / SDL_JOYSTICK_AXIS_MAX;
    // Stretches what lies between rest and full over 0 to 1 and keeps the sign: a share of -0.65
    // gives -0.5.
    return std::copysign(Clamp01((std::abs(share) - rest) / (full - rest)), share);
}

GamePads::GamePads() : hasStarted(SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) == 0) {}

GamePads::~GamePads() {
    if (hasStarted) SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER); // closes them all
}

void GamePads::Translate(const SDL_Event& event, std::vector<DeviceEvent>& events) {
    using Kind = DeviceEvent::Kind;
    if (!Take(event)) return;
    // If two pads hold A and one lets go, the merged bit stays set and no event follows.
    const State now = Together(), before = std::exchange(told, now);
    for (auto [button, name] : buttonNames)
        if ((now.buttons ^ before.buttons) >> button & 1)
            events.push_back({now.buttons >> button & 1 ? Kind::KeyDown : Kind::KeyUp, 0, {}, name});
    if (now.stick != before.stick) events.push_back({Kind::StickMoved, 0, now.stick, {}});
}

/// Tells whether the event was a pad's.
bool GamePads::Take(const SDL_Event& event) {
    switch (event.type) {
    case SDL_CONTROLLERDEVICEADDED:
        // For an added pad SDL gives a device index, for the other events an instance id, which is
        // the key here. A pad that is already open isn't opened again.
        if (const SDL_JoystickID id = SDL_JoystickGetDeviceInstanceID(event.cdevice.which); !pads.contains(id))
            if (SDL_GameControllerOpen(event.cdevice.which)) pads[id] = {};
        return true;
    case SDL_CONTROLLERDEVICEREMOVED:
        if (pads.erase(event.cdevice.which))
            SDL_GameControllerClose(SDL_GameControllerFromInstanceID(event.cdevice.which));
        return true;
    case SDL_CONTROLLERBUTTONDOWN: pads[event.cbutton.which].buttons |= 1u << event.cbutton.button; return true;
    case SDL_CONTROLLERBUTTONUP: pads[event.cbutton.which].buttons &= ~(1u << event.cbutton.button); return true;
    case SDL_CONTROLLERAXISMOTION: {
        Vector2& stick = pads[event.caxis.which].stick;
        if (event.caxis.axis == SDL_CONTROLLER_AXIS_LEFTX) stick.x = Deflection(event.caxis.value);
        // SDL's y axis grows downwards; the stick's grows upwards. Other axes change nothing, but
        // the event still counts as a pad's.
        if (event.caxis.axis == SDL_CONTROLLER_AXIS_LEFTY) stick.y = -Deflection(event.caxis.value);
        return true;
    }
    default: return false;
    }
}

GamePads::State GamePads::Together() const {
    State all;
    for (const auto& [id, pad] : pads) {
        all.buttons |= pad.buttons;
        // The stick is taken whole from one pad, not mixed: of (0.5, 0) and (0, 0.8) the second
        // wins. Of equals, the lower id stays.
        if (Length(pad.stick) > Length(all.stick)) all.stick = pad.stick;
    }
    return all;
}

} // namespace Corvane
