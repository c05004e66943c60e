#pragma once
#include "corvane/core/Error.h"

/// Bundles come from a server, so none may hang the game or fill its memory. How much time and paint one may take while
/// it is shown is the business of scene/TimeAllowance.h and graphics/Enclosure.h.
namespace Corvane::BundleLimits {

// What goes beyond one of these is no bundle.
inline constexpr std::size_t FileBytes = 16 << 20;
inline constexpr std::size_t UnpackedBytes = 64 << 20; // pictures count by their pixels, sounds by their samples
inline constexpr std::size_t Parts = 256;
// In all of its JSON files together, where a "template" counts as all that it copies:
inline constexpr std::size_t Objects = 2'000;
inline constexpr std::size_t Values = 200'000; // 16 bytes count as one more, and a reference as the file that it names
inline constexpr std::size_t Entries = 10'000; // of one list, map or text

// A template that goes beyond one of these is refused.
inline constexpr std::size_t Components = 5'000, ComponentsOfAnObject = 32;
inline constexpr std::size_t CostlyComponents = 16; // BundleTypes.h
inline constexpr int CanvasOrder = 9;               // what the program asks of adults lies above that

/// Throws an Error such as "it has more than 2000 objects".
inline void Check(std::size_t count, std::size_t limit, const char* of) {
    if (count > limit) throw Error("it has more than " + std::to_string(limit) + ' ' + of);
}

} // namespace Corvane::BundleLimits
