#pragma once

namespace Corvane {

/// How much may still be painted. While `current` is set, whatever a DrawList gets is paid from it: for each triangle
/// its pixels, though never more than `most`, and some for itself. Once nothing is left, the rest is left out.
struct PaintAllowance {
    float most = 0, left = 0;

    static inline PaintAllowance* current = nullptr;
};

} // namespace Corvane
