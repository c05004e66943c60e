#pragma once

namespace Orvel::Yumbalo {

/// Tells the screens of most phones, which are wide, from those of tablets. These are called slim here, though they are
/// nearly as high as wide, such as 4:3: what lies side by side has less room on them. So belts, customers and the
/// chef's table are smaller there, and lie lower.
namespace ScreenSizeUtility {

inline constexpr float SlimSizeScaleMultiplier = 0.7f;
/// The first answer holds for the whole program: what has been laid out by it doesn't change with the window.
bool IsSlimScreen();
/// The same for the screen as it is now.
bool CalculateIfSlimScreen();

} // namespace ScreenSizeUtility

} // namespace Orvel::Yumbalo
