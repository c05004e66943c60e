#pragma once

namespace Orvel::Yumbalo {

/// Screens that are nearly as high as wide, such as 4:3, get a smaller layout.
namespace ScreenSizeUtility {

inline constexpr float SlimSizeScaleMultiplier = 0.7f;
/// Found out once, at the first call.
bool IsSlimScreen();
bool CalculateIfSlimScreen();

} // namespace ScreenSizeUtility

} // namespace Orvel::Yumbalo
