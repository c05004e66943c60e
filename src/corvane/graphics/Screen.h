#pragma once

namespace Corvane {

/// The size of the picture that the program draws, in pixels.
struct Screen {
    static inline int width = 1280, height = 720;
};

} // namespace Corvane
