/*
 * Turns what the device tells about its screen into metrics, resolution and pixels per centimetre,
 * with a substitute where it tells nothing. PixelsPerCm takes the reported dots per inch if they
 * are above 0. Otherwise EstimateDotsPerInch derives them from the platform and from
 * ScreenResolution, which itself falls back on the present screen size. Nothing is kept between
 * calls.
 */
#include "foundation/device/PlatformUtils.h"

#include "corvane/graphics/Screen.h"
#include "corvane/system/Device.h"

#include <algorithm>

namespace Orvel::ToolKit {

using Corvane::Device;
using Corvane::Platform;
using Corvane::Screen;
using Corvane::ThisDevice;

DisplayMetricsAndroid DisplayMetricsAndroid::Read() {
    const Device& device = ThisDevice();
    if (device.platform != Platform::Android) return {};
    // Density is relative to 160 dots per inch, so 320 dots give 2.
    const float dots = device.dotsPerInch, density = dots / 160;
    return {density, int(dots), Screen::height, Screen::width, density, dots, dots};
}

static Corvane::Vector2 ScreenResolution() {
    const Device& device = ThisDevice();
    Corvane::Vector2 largest;
    for (Corvane::Vector2 each : device.resolutions)
        if (each.x > largest.x && each.y > largest.y) largest = each;
    return largest.x > 0 ? largest : Corvane::Screen::Size();
}
int PlatformUtils::ScreenResolutionX() { return int(ScreenResolution().x); }
int PlatformUtils::ScreenResolutionY() { return int(ScreenResolution().y); }

static float EstimateDotsPerInch(Platform platform) {
    const int width = PlatformUtils::ScreenResolutionX(), height = PlatformUtils::ScreenResolutionY();
    // Sorting the sides makes the Android thresholds independent of rotation: 800 by 480 and 480
    // by 800 both give 240.
    const auto [shortSide, longSide] = std::minmax({width, height});
    switch (platform) {
    case Platform::Mac: return 72;
    case Platform::IPhone:
        switch (width) {
        case 640: return 326;
        case 1024: return 132;
        case 2048: return 264;
        default: return 163;
        }
    case Platform::Android:
        if (longSide >= 960 && shortSide >= 720) return 320;
        if (longSide >= 640 && shortSide >= 480) return 240;
        return shortSide < 320 || longSide < 470 ? 120 : 160;
    default: return 96;
    }
}

float PlatformUtils::PixelsPerCm() {
    const Device& device = ThisDevice();
    // An inch has 2.54 cm, so 96 dots per inch give about 37.8 pixels per cm.
    return (device.dotsPerInch > 0 ? device.dotsPerInch : EstimateDotsPerInch(device.platform)) / 2.54f;
}

} // namespace Orvel::ToolKit
