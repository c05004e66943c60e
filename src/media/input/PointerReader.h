#pragma once
#include "corvane/graphics/Screen.h"
#include "corvane/input/Input.h"
#include "media/input/InputMT.h"

namespace Orvel::ToolKit::LegacyInput::Internal {

struct MouseButtonState {
    bool IsHeld = false, IsDown = false, IsUp = false;

    /// Takes over the state of one of the engine's mouse buttons.
    void Read(int button);
    void Press() { *this = {.IsHeld = true, .IsDown = !IsHeld}; }
    void Unpress() { *this = {.IsUp = IsHeld}; }
};

/// Makes one place and three buttons of the mouse and the fingers.
class PointerReader {
public:
    /// Once a frame. A mouse counts only while one of its buttons is held, unless the mode is Corvane.
    void Read(const InputMT::Settings& settings, bool isDragging);

    bool IsAnyHeld() const;
    bool IsFirstDown() const;
    bool IsLastUp() const;

    Corvane::Vector2 position{float(Corvane::Screen::width) / 2, float(Corvane::Screen::height) / 2};
    std::array<MouseButtonState, 3> buttons;
    bool mouseActivityDetected = false; // the position is of this frame
    bool resetTracking = false;         // another finger has just taken over; it presses in the next frame

private:
    void ReadMouse();
    void ReadTouches(const InputMT::Settings& settings, bool isDragging);
    void StartTracking(InputMT::TrackingMode mode);
    void LookForTakeOver(const InputMT::Settings& settings, bool isDragging);
    void Follow();

    std::optional<int> trackingID;
    bool isHeld = false, wasHeld = false; // any button, as this frame and the one before have read them
};

} // namespace Orvel::ToolKit::LegacyInput::Internal
