/*
 * Checks what a Window really shows, by reading back its picture, SDL's window surface or the
 * renderer's output. It is run headless and with SDL's dummy and offscreen drivers, which the
 * tests choose through environment variables around the constructor. A frame goes from Begin and
 * Draw on the window's painter to Present, which can also shift the picture. Several tests spoil
 * the shown pixels on purpose: what stays spoilt after the next frame was not drawn again.
 */
#include "corvane/platform/Window.h"

#include <SDL2/SDL_events.h>
#include <SDL2/SDL_render.h>
#include <cstdlib>
#include <gtest/gtest.h>
#include <sanitizer/lsan_interface.h>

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
    // The frame is drawn and presented, yet the splash must go on covering it until HideSplash.
    drawFrame();
    EXPECT_EQ(window.Picture(), Image(40, 20, {0, 255, 0}));

    window.HideSplash();
    drawFrame();
    Image picture = window.Picture();
    // Shifted by 5 and -2, the screen's top row shows the triangle's row 2. That row is red from x
    // = 0 to 6, so red reaches from 5 to 11 here; without the shift upwards it would reach 13.
    EXPECT_EQ(picture.At(5, 0), Color32(255, 0, 0));
    EXPECT_EQ(picture.At(13, 0), Color32(0, 0, 200)); // would be red if it had moved only to the right
    EXPECT_EQ(picture.At(12, 0), Color32(0, 0, 200));
    EXPECT_EQ(picture.At(11, 0), Color32(255, 0, 0));
    EXPECT_EQ(picture.At(39, 19), Color32(0, 0, 200));
}

/// A blue picture with a square at its top left, in the colour of the texture.
void ShowSquare(Window& window, const Texture& texture, int moveRight = 0) {
    // Lets the window take in waiting events first, such as being uncovered or resized, so that
    // this very frame answers to them.
    window.TakeEvents();
    window.GetPainter().Begin(window.Width(), window.Height(), {0, 0, 255});
    // The corners share one texture coordinate, which is enough for the textures of a single pixel
    // used here.
    const Vertex corners[] = {{{0, 0}, {}, {}}, {{8, 0}, {}, {}}, {{8, 8}, {}, {}}, {{0, 8}, {}, {}}};
    const int indices[] = {0, 1, 2, 0, 2, 3};
    window.GetPainter().Draw(corners, indices, &texture);
    window.Present(moveRight, 0);
}

// SDL's ids go on counting from window to window, so the one from an earlier test may have used up
// id 1. A window must be open, or there is nothing to find.
SDL_Window* OnlyWindow() {
    Uint32 id = 1;
    while (!SDL_GetWindowFromID(id)) ++id;
    return SDL_GetWindowFromID(id);
}

TEST(Window, RenewsOnlyTheRowsThatHaveChangedUnlessItWasUncoveredMovedOrResized) {
    setenv("SDL_VIDEODRIVER", "dummy", true);
    Window window({.title = "Test", .width = 80, .height = 60});
    unsetenv("SDL_VIDEODRIVER");
    // Gives a pixel of the surface to read or to overwrite. The pitch is in bytes and a pixel has
    // four of them.
    auto onScreen = [](int x, int y) -> Uint32& {
        SDL_Surface* surface = SDL_GetWindowSurface(OnlyWindow());
        return static_cast<Uint32*>(surface->pixels)[y * surface->pitch / 4 + x];
    };
    constexpr Uint32 red = 0xFFFF0000, green = 0xFF00FF00, blue = 0xFF0000FF, smudge = 1, bar = 0;
    auto texture = window.GetPainter().CreateTexture(Image(1, 1, {255, 0, 0}));
    ShowSquare(window, *texture);
    EXPECT_EQ(onScreen(0, 0), red);

    // A colour that no frame draws, put in a row of the square and in a row below it. The same
    // picture again must leave it where it is.
    onScreen(0, 0) = onScreen(0, 50) = smudge;
    ShowSquare(window, *texture);
    EXPECT_EQ(onScreen(0, 0), smudge);

    // Changes the square's rows 0 to 7 but not row 50, so the smudge goes from the first place and
    // stays in the second.
    texture->Update(0, 0, Image(1, 1, {0, 255, 0}));
    ShowSquare(window, *texture);
    EXPECT_EQ(onScreen(0, 0), green);
    EXPECT_EQ(onScreen(0, 50), smudge);

    // An uncovered window may have lost any part of what it showed, so even rows that are the same
    // must be copied again.
    SDL_Event uncovered{};
    uncovered.window.type = SDL_WINDOWEVENT;
    uncovered.window.event = SDL_WINDOWEVENT_EXPOSED;
    SDL_PushEvent(&uncovered);
    ShowSquare(window, *texture);
    EXPECT_EQ(onScreen(0, 50), blue);

    // The square now covers x = 4 to 11, so 10 lies in it; without the shift it ends at 7 and the
    // place must turn blue again.
    ShowSquare(window, *texture, 4);
    EXPECT_EQ(onScreen(10, 0), green);
    ShowSquare(window, *texture);
    EXPECT_EQ(onScreen(10, 0), blue);

    // At 50 wide the picture is 38 high, as 50 * 3/4 = 37.5 is rounded up. That leaves 70 - 38 =
    // 32 rows, 16 above and 16 below, so the picture fills rows 16 to 53.
    SDL_SetWindowSize(OnlyWindow(), 50, 70);
    ShowSquare(window, *texture);
    EXPECT_EQ(onScreen(0, 15), bar);
    EXPECT_EQ(onScreen(0, 16), green);
    EXPECT_EQ(onScreen(49, 53), blue);
    EXPECT_EQ(onScreen(49, 54), bar);
}

TEST(Window, DrawsAnewWhatACardMayHaveLostWhenSomethingHappensToIt) {
#if __has_feature(address_sanitizer)
    __lsan::ScopedDisabler notOurs; // as the driver leaves it
#endif
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    setenv("SDL_RENDER_DRIVER", "opengl", true);
    Window window({.title = "Test", .width = 80, .height = 60});
    unsetenv("SDL_VIDEODRIVER");
    unsetenv("SDL_RENDER_DRIVER");
    SDL_Renderer* card = SDL_GetRenderer(OnlyWindow());
    // Without a renderer, as on a machine that has no OpenGL, there is nothing to test.
    if (!card) GTEST_SKIP() << SDL_GetError();
    auto texture = window.GetPainter().CreateTexture(Image(1, 1, {255, 0, 0}));
    auto shown = [&] {
        ShowSquare(window, *texture);
        return window.Picture().At(0, 0);
    };
    EXPECT_EQ(shown(), Color32(255, 0, 0));
    // Blackens the output behind the window's back. As the picture stays the same, the next frame
    // isn't drawn and the black remains.
    SDL_SetRenderDrawColor(card, 0, 0, 0, 255);
    SDL_RenderClear(card);
    EXPECT_EQ(shown(), Color32(0, 0, 0)) << "what is at rest costs nothing";
    // Gaining the focus stands for the moments after which the old output can't be relied on, so
    // the same picture is drawn again.
    SDL_Event woken{SDL_WINDOWEVENT};
    woken.window.event = SDL_WINDOWEVENT_FOCUS_GAINED;
    SDL_PushEvent(&woken);
    EXPECT_EQ(shown(), Color32(255, 0, 0));
}

TEST(Window, KeepsThePictureInShape) {
    // The width stays between 4/3 and 7/3 of the height: 1080 * 7/3 = 2520 and 300 * 3/4 = 225.
    // Sizes exactly on a limit, such as 1024 by 768, aren't cut, and a side doesn't shrink to
    // zero.
    const int cases[][4] = {{1280, 720, 1280, 720},   {1024, 768, 1024, 768}, {1680, 720, 1680, 720},
                            {3840, 1080, 2520, 1080}, {300, 900, 300, 225},   {1, 1, 1, 1}};
    for (const auto& [width, height, pictureWidth, pictureHeight] : cases) {
        Window window({.title = "Test", .width = width, .height = height, .headless = true});
        EXPECT_EQ(std::pair(window.Width(), window.Height()), std::pair(pictureWidth, pictureHeight)) << width;
    }
}

TEST(Window, LeavesASmallScreenRoomForItsTitleAndBars) {
    // With 30 pixels kept free on each side, 964 by 708 remain. So 1280 by 720 shrinks both ways,
    // 300 by 900 only in height and 1024 by 300 only in width.
    constexpr int title = 30, right = 1024 - title, bottom = 768 - title; // of the dummy's screen
    for (const auto& [width, height] : {std::pair(1280, 720), std::pair(300, 900), std::pair(1024, 300)}) {
        setenv("SDL_VIDEODRIVER", "dummy", true);
        Window window({.title = "Test", .width = width, .height = height, .fitsScreen = true});
        unsetenv("SDL_VIDEODRIVER");
        SDL_Rect place;
        SDL_GetWindowPosition(OnlyWindow(), &place.x, &place.y);
        SDL_GetWindowSize(OnlyWindow(), &place.w, &place.h);
        EXPECT_GE(std::min(place.x, place.y), title) << width;
        EXPECT_LE(place.x + place.w, right) << width;
        EXPECT_LE(place.y + place.h, bottom) << width;
        EXPECT_EQ(place.w == width, width < right - title) << "a side that fits stays as it is";
        EXPECT_EQ(place.h == height, height < bottom - title) << width;
    }
}

// SDL 2 by itself keeps the screen saver off while it runs, so the window has to allow it
// explicitly.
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
