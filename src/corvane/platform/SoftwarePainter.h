#pragma once
#include "corvane/platform/Painter.h"

namespace Corvane {

/// Draws without a graphics card, on up to `threads` processor cores (0: as many as pay). The picture is the same to
/// the last bit whatever their number.
std::unique_ptr<Painter> CreateSoftwarePainter(int threads = 0);

} // namespace Corvane
