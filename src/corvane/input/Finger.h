#pragma once
#include "corvane/math/Vector.h"

#include <optional>

namespace Corvane {

/// One finger from where it touches to where it lifts, whatever others do meanwhile. Where nothing touches the screen,
/// the mouse with its left button held is one.
class Finger {
public:
    /// Of those that are down now, the one that has been there longest.
    static std::optional<Finger> First();

    /// Looks where it is in this frame; call it in every frame. Once lifted it stays so, and where it was.
    void Follow();
    bool IsDown() const { return isDown; }
    /// In pixels from the lower left.
    Vector2 Position() const { return position; }

private:
    Finger(std::optional<int> touchId, Vector2 position) : touchId(touchId), position(position) {}

    std::optional<int> touchId; // the mouse has none
    Vector2 position;
    bool isDown = true;
};

} // namespace Corvane
