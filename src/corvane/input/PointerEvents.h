#pragma once
#include "corvane/core/Object.h"
#include "corvane/math/Vector.h"

namespace Corvane {

class Camera;

/// What a finger or the mouse does to an object. Positions are in pixels from the lower left of the screen.
struct PointerEvent {
    static constexpr int Mouse = -1;

    int pointer = Mouse;     // which finger
    Vector2 position, delta; // now, and what this frame has added
    Vector2 pressPosition;   // where the press began
    Ref<Camera> camera;      // that shows what was pressed; none for an overlay canvas

    /// The position in the world of what was pressed.
    Vector3 WorldPosition() const;
};

// A component hears of a press by implementing some of these. What lies on top at the press gets it: an interface
// element that catches touches, or an object with a 2D collider. For each event, the nearest object from there upwards
// with a component for it is told, and it stays the same one for the whole press.

class IPointerDown {
public:
    virtual ~IPointerDown() = default;
    virtual void OnPointerDown(const PointerEvent& event) = 0;
};

/// The end of a press, wherever it is.
class IPointerUp {
public:
    virtual ~IPointerUp() = default;
    virtual void OnPointerUp(const PointerEvent& event) = 0;
};

/// Pressed and let go on the same object, without dragging something meanwhile. It comes after OnPointerUp.
class IPointerClick {
public:
    virtual ~IPointerClick() = default;
    virtual void OnPointerClick(const PointerEvent& event) = 0;
};

/// A drag begins when the pointer has moved farther than a finger trembles, if there is an object with an IDrag. That
/// object alone hears of the drag, its beginning and its end.
class IBeginDrag {
public:
    virtual ~IBeginDrag() = default;
    virtual void OnBeginDrag(const PointerEvent& event) = 0;
};

/// Each frame in which the pointer has moved.
class IDrag {
public:
    virtual ~IDrag() = default;
    virtual void OnDrag(const PointerEvent& event) = 0;
};

/// The last event of a press that became a drag.
class IEndDrag {
public:
    virtual ~IEndDrag() = default;
    virtual void OnEndDrag(const PointerEvent& event) = 0;
};

namespace PointerEvents {

/// Whether an interface element that catches touches is what lies on top there.
bool IsOverInterface(Vector2 screen);

/// Tells the objects what the input of this frame means for them. The world does it.
void Step();
/// Forgets all presses.
void Reset();

} // namespace PointerEvents

} // namespace Corvane
