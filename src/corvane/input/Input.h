#pragma once
#include "corvane/math/Vector.h"
#include "corvane/platform/Window.h"

#include <string_view>
#include <vector>

namespace Corvane {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

/// One finger on the screen. It is in the list from the frame in which it began to the one in which it ended.
struct Touch {
    int id = 0;
    Vector2 position, delta; // in pixels from the lower left, and what this frame has added
    TouchPhase phase = TouchPhase::Began;

    bool IsOver() const { return phase == TouchPhase::Ended || phase == TouchPhase::Cancelled; }
};

/// A key or a mouse button. In the frame of its press it went down and is held; in that of its release it went up.
struct KeyState {
    bool isHeld = false, wentDown = false, wentUp = false;
};

/// What the player does. It stands still while a frame runs. Whoever is quicker than the frames is still seen: of each
/// finger, button and key a frame shows one change, and the next frame shows what came after it.
namespace Input {

/// All fingers, the one that has been there longest first. The mouse is none of them.
const std::vector<Touch>& Touches();

/// Where the mouse is, in pixels from the lower left. Fingers move it: it is at the first of them, its left button is
/// held while any touches the screen, and it stays where the last one was lifted.
Vector2 MousePosition();
/// 0 left, 1 right, 2 middle; any other is never held.
KeyState Mouse(int button);

/// By its name: "Escape", "Return", "A", ...
KeyState Key(std::string_view name);
/// All keys and the buttons of game pads: held while any is; it went down or up when any did.
KeyState AnyKey();

/// "Horizontal" or "Vertical", from -1 to 1 to the right and up: the arrow keys, a pad's cross and its left stick.
/// Throws for another name.
float Axis(std::string_view name);
/// "Submit" is Return, Enter and a pad's A, "Cancel" Escape and a pad's B. It goes down with the first of its keys and
/// up with the last. Throws for another name.
KeyState NamedButton(std::string_view name);

/// For who has used up a key: for the rest of this frame, no key has gone down or up.
void ResetAxes();

/// What this frame has brought for a text, in UTF-8 and in its order; each Backspace is a '\b' in it.
const std::string& Typed();

/// Whether a second finger counts while one is on the screen.
inline bool multiTouch = true;
/// Who has a use for game pads says so here. Until then nobody looks for them, which can take a machine long.
inline bool gamePads = false;

// For the application and the world.

/// Takes what happened on the window, for the next frame. Losing the focus lets go of everything.
void Feed(const DeviceEvent& event);
/// Goes on to the next frame.
void Step();
/// Whether this frame has let go of everything, so that no release in it is the player's.
bool HasLostAll();
/// Forgets everything.
void Reset();

} // namespace Input

} // namespace Corvane
