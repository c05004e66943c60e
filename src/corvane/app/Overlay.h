#pragma once
#include "corvane/input/Input.h"
#include "corvane/math/Rect.h"

#include <string>

namespace Corvane {

class DrawList;

/// What lies over the program's picture and is no part of its world, like a piece of another program: a Strip or a
/// Cover. Overlays.h puts it there. It counts in pixels from the lower left of the screen, whose size may change at any
/// time. What it throws is logged.
class Overlay {
public:
    virtual ~Overlay() = default;

    virtual void Draw(DrawList& list) const = 0;
    /// Each change of a touch that began on it, wherever the finger goes; a new cover or the loss of the focus cancels
    /// it. The mouse's left button is a finger, too.
    virtual void OnTouch(const Touch&) {}

    static constexpr int MouseId = -1;
};

/// Lies over a part of the picture, while the program runs on.
class Strip : public Overlay {
public:
    /// Where it is now; it can't draw outside. While this is empty, it isn't there.
    virtual Rect Area() const = 0;
};

/// Lies over the whole picture, which stands still: the program is in the background and hears of no touch or key. One
/// that fails is closed, so that nobody is stuck behind it.
class Cover : public Overlay {
public:
    /// It has come to lie there, and the program has been told.
    virtual void OnOpened() {}
    /// Once in each frame in which it is the topmost. While the window is minimized there are no frames.
    virtual void Step(float /*seconds*/) {}
    /// It has gone. Not called when the program ends under it.
    virtual void OnClosed() {}
    /// A key that was pressed on it has been let go.
    virtual void OnKey(const std::string& /*name*/) {}
    /// Whether it leaves nothing to see of what is under it, which then isn't drawn.
    virtual bool IsOpaque() const { return false; }

    /// It goes before the next frame. Fingers and keys that are still down never reach the program, and hold nothing
    /// up.
    void Close() { isClosing = true; }
    bool IsClosing() const { return isClosing; }

private:
    bool isClosing = false;
};

} // namespace Corvane
