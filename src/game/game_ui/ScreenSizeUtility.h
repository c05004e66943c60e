#pragma once

namespace Orvel::Yumbalo {

/// Screens that are nearly as high as wide, such as 4:3, get a smaller layout.
struct ScreenSizeUtility {
    static constexpr float SlimSizeScaleMultiplier = 0.7f;
    /// Found out once, at the first call.
    static bool IsSlimScreen();
    static bool CalculateIfSlimScreen();
};

} // namespace Orvel::Yumbalo
