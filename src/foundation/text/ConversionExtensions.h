#pragma once

namespace Orvel::ToolKit {

// Flags as they are kept where only whole numbers can be.
constexpr bool ToBool(int value) { return value != 0; }
constexpr int ToInt(bool value) { return value ? 1 : 0; }

/// The value, or the limit that it lies beyond. Unlike std::clamp it allows any limits; `min` goes first.
template<class T> constexpr T Clamp(T value, T min, T max) { return value < min ? min : value > max ? max : value; }

} // namespace Orvel::ToolKit
