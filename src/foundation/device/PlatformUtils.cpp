#include "foundation/device/PlatformUtils.h"

#include "corvane/system/Device.h"

#include <algorithm>

namespace Orvel::ToolKit {

using Corvane::Device;
using Corvane::Platform;
using Corvane::ThisDevice;

DisplayMetricsAndroid DisplayMetricsAndroid::Read() {
    const Device& device = ThisDevice();
    if (device.platform != Platform::Android) return {};
    const float dots = device.dotsPerInch, density = dots / 160;
    return {density, int(dots), device.screenHeight, device.screenWidth, density, dots, dots};
}

static float EstimateDotsPerInch(const Device& device) {
    const int longSide = std::max(device.screenWidth, device.screenHeight);
    const int shortSide = std::min(device.screenWidth, device.screenHeight);
    switch (device.platform) {
    case Platform::Mac: return 72;
    case Platform::IPhone:
        switch (device.screenWidth) {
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

int PlatformUtils::ScreenResolutionX() { return ThisDevice().screenWidth; }
int PlatformUtils::ScreenResolutionY() { return ThisDevice().screenHeight; }
float PlatformUtils::PixelsPerCm() {
    const Device& device = ThisDevice();
    return (device.dotsPerInch > 0 ? device.dotsPerInch : EstimateDotsPerInch(device)) / 2.54f;
}

} // namespace Orvel::ToolKit
