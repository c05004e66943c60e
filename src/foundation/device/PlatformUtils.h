#pragma once

namespace Orvel::ToolKit {

/// What Android tells about its screen; all 0 on other platforms.
struct DisplayMetricsAndroid {
    float Density = 0; // 1 at 160 dots per inch
    int DensityDPI = 0;
    int HeightPixels = 0, WidthPixels = 0;
    float ScaledDensity = 0, XDPI = 0, YDPI = 0;

    static DisplayMetricsAndroid Read();
};

namespace PlatformUtils {

// The largest resolution that the screen can show, or the present one when it doesn't tell.
int ScreenResolutionX();
int ScreenResolutionY();
/// Estimated by platform and resolution when the screen doesn't tell.
float PixelsPerCm();

} // namespace PlatformUtils

} // namespace Orvel::ToolKit
