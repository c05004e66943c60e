/*
 * Writes made-up values into the global device and screen and checks the pixel density and
 * resolution that PlatformUtils derives from them. Both globals outlive a test, so the fixture
 * copies them when it is built and writes the copies back in its destructor.
 */
#include "foundation/device/PlatformUtils.h"

#include "corvane/graphics/Screen.h"
#include "corvane/system/Device.h"

#include <gtest/gtest.h>

namespace Orvel::ToolKit {
namespace {

using Corvane::Platform;
using Corvane::Screen;

/// A device and a screen to change; afterwards they are as they were.
class PlatformUtilsTest : public testing::Test {
protected:
    ~PlatformUtilsTest() override {
        device = formerDevice;
        SetScreen(formerWidth, formerHeight);
    }
    static void SetScreen(int width, int height) {
        Screen::width = width;
        Screen::height = height;
    }
    Corvane::Device& device = Corvane::ThisDevice();

private:
    // The copy is taken through the reference above, so device has to stay declared before it:
    // members are initialised in the order of their declaration.
    const Corvane::Device formerDevice = device;
    const int formerWidth = Screen::width, formerHeight = Screen::height;
};

TEST_F(PlatformUtilsTest, EstimatesDotsWhenTheScreenDoesntTellThem) {
    struct {
        Platform platform;
        int width, height;
        // Zero dots stand for a screen that doesn't tell its density. At 1920 by 1080 Android then
        // gets 320, while a told 401 comes back unchanged; per centimetre that is 401 / 2.54,
        // about 157.9.
        float dots, estimate;
    } cases[] = {{Platform::Android, 1920, 1080, 0, 320}, {Platform::Android, 1920, 1080, 401, 401},
                 {Platform::Android, 480, 800, 0, 240},   {Platform::Android, 320, 480, 0, 160},
                 {Platform::Android, 240, 320, 0, 120},   {Platform::IPhone, 640, 960, 0, 326},
                 {Platform::Other, 1920, 1080, 0, 96}};
    for (auto [platform, width, height, dots, estimate] : cases) {
        device.platform = platform;
        SetScreen(width, height);
        device.dotsPerInch = dots;
        EXPECT_FLOAT_EQ(PlatformUtils::PixelsPerCm(), estimate / 2.54f);
    }
}

TEST_F(PlatformUtilsTest, TheResolutionIsTheLargestOfTheScreenOrThePresentOne) {
    SetScreen(640, 480);
    EXPECT_EQ(PlatformUtils::ScreenResolutionX(), 640);
    EXPECT_EQ(PlatformUtils::ScreenResolutionY(), 480);
    // The list isn't sorted, and of the two entries 1920 wide the earlier one wins, so the height
    // is 1080 and not 1200.
    device.resolutions = {{800, 600}, {1920, 1080}, {1280, 1024}, {1920, 1200}}; // the last one is no wider
    EXPECT_EQ(PlatformUtils::ScreenResolutionX(), 1920);
    EXPECT_EQ(PlatformUtils::ScreenResolutionY(), 1080);
}

} // namespace
} // namespace Orvel::ToolKit
