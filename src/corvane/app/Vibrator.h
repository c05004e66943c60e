#pragma once
#include <vector>

namespace Corvane {

/// The device's vibrator. Where there is none, the picture in the window shakes a little instead.
namespace Vibrator {

/// Vibrates for so many milliseconds; with more numbers, pauses and further vibrations follow in turn. It takes the
/// place of the one that still runs.
void Vibrate(std::vector<int> milliseconds, float strength = 1);

/// How many times somebody has called it in this run.
int Count();

// For the application.

/// By how many pixels the picture is out of its place in this frame.
struct Offset {
    int right = 0, down = 0;
};
Offset Shake();
/// Still, and nothing counted.
void Reset();

} // namespace Vibrator

} // namespace Corvane
