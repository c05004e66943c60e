#include "corvane/platform/Window.h"

#include <SDL2/SDL_video.h>
#include <cstdlib>
#include <gtest/gtest.h>

namespace Corvane {
namespace {

TEST(Window, ShowsTheMovedPictureAndTheSplashOverItAlsoWithoutAScreen) {
    Window window({.title = "Test", .width = 40, .height = 20, .headless = true});
    auto drawFrame = [&] {
        window.GetPainter().Begin(window.Width(), window.Height(), {0, 0, 200});
        const Vertex corner[] = {{{0, 0}, {}, {255, 0, 0}}, {{10, 0}, {}, {255, 0, 0}}, {{0, 10}, {}, {255, 0, 0}}};
        const int indices[] = {0, 1, 2};
        window.GetPainter().Draw(corner, indices, nullptr);
        window.Present(5, -2);
    };
    window.ShowSplash(Image(3, 3, {0, 255, 0}));
    EXPECT_EQ(window.Picture(), Image(40, 20, {0, 255, 0}));
    drawFrame();
    EXPECT_EQ(window.Picture(), Image(40, 20, {0, 255, 0}));

    window.HideSplash();
    drawFrame();
    Image picture = window.Picture();
    EXPECT_EQ(picture.At(5, 0), Color32(255, 0, 0));
    EXPECT_EQ(picture.At(13, 0), Color32(0, 0, 200)); // would be red if it had moved only to the right
    EXPECT_EQ(picture.At(12, 0), Color32(0, 0, 200));
    EXPECT_EQ(picture.At(11, 0), Color32(255, 0, 0));
    EXPECT_EQ(picture.At(39, 19), Color32(0, 0, 200));
}

TEST(Window, LetsTheScreenSleepFromTheStartUnlessItIsTold) {
    setenv("SDL_VIDEODRIVER", "dummy", true);
    Window window({.title = "Test", .width = 40, .height = 20});
    unsetenv("SDL_VIDEODRIVER");
    EXPECT_TRUE(SDL_IsScreenSaverEnabled());
    window.KeepScreenAwake(true);
    EXPECT_FALSE(SDL_IsScreenSaverEnabled());
}

} // namespace
} // namespace Corvane
