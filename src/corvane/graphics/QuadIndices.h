#pragma once

namespace Corvane {

/// The two triangles of four corners that go round; the first three alone are a triangle.
inline constexpr int QuadIndices[] = {0, 1, 2, 0, 2, 3};

} // namespace Corvane
