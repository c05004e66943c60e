#include "foundation/device/PlatformUtils.h"

#include "corvane/system/Device.h"

#include <gtest/gtest.h>

namespace Orvel::ToolKit {
namespace {

using Corvane::Platform;

TEST(PlatformUtils, EstimatesDotsWhenTheScreenDoesntTellThem) {
    Corvane::Device& device = Corvane::ThisDevice();
    const Corvane::Device former = device;
    struct {
        Platform platform;
        int width, height;
        float dots, estimate;
    } cases[] = {{Platform::Android, 1920, 1080, 0, 320}, {Platform::Android, 1920, 1080, 401, 401},
                 {Platform::Android, 480, 800, 0, 240},   {Platform::Android, 320, 480, 0, 160},
                 {Platform::Android, 240, 320, 0, 120},   {Platform::IPhone, 640, 960, 0, 326},
                 {Platform::Other, 1920, 1080, 0, 96}};
    for (auto [platform, width, height, dots, estimate] : cases) {
        device.platform = platform;
        device.screenWidth = width;
        device.screenHeight = height;
        device.dotsPerInch = dots;
        EXPECT_FLOAT_EQ(PlatformUtils::PixelsPerCm(), estimate / 2.54f);
    }
    device = former;
}

TEST(PlatformUtils, TheResolutionIsTheLargestOfTheScreenOrThePresentOne) {
    Corvane::Device& device = Corvane::ThisDevice();
    const Corvane::Device former = device;
    device.screenWidth = 640;
    device.screenHeight = 480;
    EXPECT_EQ(PlatformUtils::ScreenResolutionX(), 640);
    EXPECT_EQ(PlatformUtils::ScreenResolutionY(), 480);
    device.resolutions = {{800, 600}, {1920, 1080}, {1280, 1024}, {1920, 1200}}; // the last one is no wider
    EXPECT_EQ(PlatformUtils::ScreenResolutionX(), 1920);
    EXPECT_EQ(PlatformUtils::ScreenResolutionY(), 1080);
    device = former;
}

} // namespace
} // namespace Orvel::ToolKit
