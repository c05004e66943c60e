#pragma once
#include <string_view>

namespace Corvane {

/// What the image library must not get: it believes every length and size that a file claims, and reads on for ever
/// beyond the end of a PNG. Throws std::runtime_error unless these are a whole PNG, JPEG or WebP of a bearable size.
/// Gives the number of its pixels.
std::size_t CheckImage(std::string_view bytes);

} // namespace Corvane
