#pragma once

namespace Corvane {

/// How much may still be painted. While `current` is set, whatever a DrawList gets is paid from it: each triangle with
/// its pixels, though never more than `most`. Once nothing is left of either, the rest is left out.
struct PaintAllowance {
    float most = 0, pixels = 0;
    int triangles = 0;
    // What a font may still make: letters that it doesn't have at all, and such that it has in another size. The others
    // have to wait for the next frame.
    int newLetters = 0, newSizes = 0;
    bool hasLeftOut = false;

    /// Asked before each thing that is to be painted: whether that has to be left out.
    bool LeavesOut() { return hasLeftOut = pixels <= 0 || triangles <= 0; }

    static inline PaintAllowance* current = nullptr;
};

} // namespace Corvane
