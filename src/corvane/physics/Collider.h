#pragma once
#include "corvane/scene/NearestAbove.h"

namespace Corvane {

class Canvas;

/// What an object can be touched by, flat or in space: for code that finds or switches one, whatever its kind.
class Collider : public Component {
    FIELDS(Collider)
public:
    ~Collider() override = 0; // there is no collider without a shape

    /// The canvas that it is on; null for most.
    Canvas* GetCanvas() const;
    /// Whether that is an overlay, so that it measures in pixels of the screen.
    bool IsOnScreen() const;
    /// Whether it isn't, and is on one of these layers.
    bool IsInWorld(std::uint32_t layers) const { return layers >> Owner().layer & 1 && !IsOnScreen(); }

private:
    NearestAbove<Canvas> canvas;
};

} // namespace Corvane
