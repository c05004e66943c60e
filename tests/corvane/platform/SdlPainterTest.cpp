/*
 * An SdlPainter draws here into an offscreen SDL window, and the tests read back single pixels or
 * whole pictures. The fixture makes the window and its renderer before each test and skips the
 * test where there is no accelerated renderer. A frame goes from Begin through SetClip and Draw to
 * TakeChange, which tells whether it differs from the one before, and on to Present or Picture.
 * Much of the checking is about drawings that still wait when a texture, the size or the frame
 * changes.
 */
#include "corvane/platform/SdlPainter.h"

#include "corvane/Resident.h"
#include <SDL2/SDL.h>
#include <cstdlib>
#include <gmock/gmock.h>
#include <sanitizer/lsan_interface.h>

namespace Corvane {
namespace {

/// A graphics card without a screen, or the driver that imitates one.
class SdlPainterTest : public testing::Test {
protected:
    void SetUp() override {
        // The variable is needed just while SDL picks its video driver, and is removed right after
        // so that it doesn't reach later code in this process.
        setenv("SDL_VIDEODRIVER", "offscreen", true);
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        unsetenv("SDL_VIDEODRIVER");
        window = SDL_CreateWindow("Test", 0, 0, 16, 16, 0);
        renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
        // GoogleTest then leaves out the test body but still calls TearDown.
        if (!renderer) GTEST_SKIP() << SDL_GetError();
    }
    void TearDown() override {
        // The renderer belongs to the window and so goes first. The painters are local to the test
        // bodies and are gone by then.
        SDL_DestroyRenderer(renderer);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }

#if __has_feature(address_sanitizer)
    // As a member it lives from before SetUp until after TearDown, so it covers what the driver
    // allocates on this thread in between.
    __lsan::ScopedDisabler notOurs; // the driver is unloaded without giving back all that it has taken
#endif
    SDL_Window* window = nullptr;
    SDL_Renderer* renderer = nullptr;
};

TEST_F(SdlPainterTest, DrawsAnewOnlyWhenSomethingHasChanged) {
    const Color32 red{255, 0, 0}, green{0, 255, 0}, blue{0, 0, 255}, black{0, 0, 0};
    SdlPainter painter(renderer);
    auto texture = painter.CreateTexture(Image(1, 1, red));
    Color32 clear = black;
    std::optional<PixelRect> clip;
    float reach = 16;
    int size = 8;
    auto draw = [&] {
        painter.Begin(size, size, clear);
        painter.SetClip(clip);
        // The slanted side runs where x + y = reach. The centre of pixel (4, 4) has the sum 9, so
        // it is covered with a reach of 16 and shows the background with a reach of 4.
        const Vertex corners[] = {{{0, 0}, {}, {}}, {{reach, 0}, {}, {}}, {{0, reach}, {}, {}}};
        const int indices[] = {0, 1, 2};
        painter.Draw(corners, indices, texture.get());
    };
    auto expectOnce = [&](const char* change, Color32 expected) {
        // The same frame is drawn twice: the first time it must count as a change, the second time
        // not, and the picture must be right both times.
        for (bool isFirst : {true, false}) {
            draw();
            EXPECT_EQ(painter.TakeChange(), isFirst) << change;
            painter.Present(0, 0, 0, 0);
            EXPECT_EQ(painter.Picture().At(4, 4), expected) << change;
        }
    };
    expectOnce("the first", red);
    texture->Update(0, 0, Image(1, 1, green));
    expectOnce("a changed texture", green);
    // The old texture goes before the new one is made, so both may have the same address; telling
    // textures apart by address alone would miss this change.
    texture.reset();
    texture = painter.CreateTexture(Image(1, 1, red));
    expectOnce("another texture", red);
    reach = 4;
    expectOnce("a corner", black);
    clear = blue;
    expectOnce("the background", blue);
    reach = 16;
    expectOnce("the corner again", red);
    size = 12;
    expectOnce("the size", red);
    // Nothing in the frame differs now, yet it must count as changed once, since the picture has
    // to be made again.
    painter.ForgetPicture();
    expectOnce("a lost picture", red);

    draw();
    // The triangle may still be waiting at this point, and must come out in the colour from before
    // the update.
    texture->Update(0, 0, Image(1, 1, green));
    EXPECT_EQ(painter.Picture().At(4, 4), red) << "as the texture was when it was drawn";
    expectOnce("the texture afterwards", green);
    clip = PixelRect{0, 0, 2, 2};
    expectOnce("the clip", blue);
}

TEST_F(SdlPainterTest, FillingAPartThatNothingShowsDrawsNothing) {
    const Color32 red{255, 0, 0}, green{0, 255, 0};
    SdlPainter painter(renderer);
    const auto texture = painter.CreateTexture(Image(2, 1, red));
    const auto begin = [&] { painter.Begin(8, 8, {0, 0, 0}); };
    // With the same u at the three corners the triangle shows one pixel of the texture: the left
    // one for 0, the right one for 1.
    const auto draw = [&](float u) {
        const Vertex corners[] = {{{0, 0}, {u, 0}, {}}, {{16, 0}, {u, 0}, {}}, {{0, 16}, {u, 0}, {}}};
        const int indices[] = {0, 1, 2};
        painter.Draw(corners, indices, texture.get());
    };
    begin();
    // This makes the empty black picture the one that the next TakeChange compares with.
    painter.TakeChange();
    begin();
    draw(0);
    // The waiting triangle shows the left pixel and the fill touches the right one, so there is no
    // need to draw the triangle first.
    texture->Fill(1, 0, Image(1, 1, green));
    begin(); // so that nobody will see what still waits
    EXPECT_FALSE(painter.TakeChange());
    draw(1);
    EXPECT_EQ(painter.Picture().At(4, 4), green);
}

TEST_F(SdlPainterTest, AfterOtherSizesThePictureIsThatOfANewPainter) {
    auto draw = [&](SdlPainter& painter, int width, int height) {
        painter.Begin(width, height, {0, 0, 255});
        const Vertex corners[] = {{{0, 0}, {}, {}}, {{float(width), 0}, {}, {}}, {{0, float(height)}, {}, {}}};
        const int indices[] = {0, 1, 2};
        painter.Draw(corners, indices, nullptr);
        return painter.Picture();
    };
    auto onScreen = [&](int x, int y) {
        Color32 color;
        const SDL_Rect pixel{x, y, 1, 1};
        // A null target means the window itself, so this reads what Present has put there and not
        // the painter's own picture.
        SDL_SetRenderTarget(renderer, nullptr);
        SDL_RenderReadPixels(renderer, &pixel, SDL_PIXELFORMAT_RGBA32, &color, sizeof color);
        return color;
    };
    const Color32 white{}, blue{0, 0, 255}, bar{0, 0, 0};
    SdlPainter painter(renderer);
    // The sizes grow and shrink in turn, and 12 by 10 comes again at the end, which leaves that
    // picture for Present below.
    for (auto [width, height] : {std::pair(900, 700), {12, 10}, {333, 777}, {1025, 5}, {12, 10}}) {
        SdlPainter fresh(renderer);
        EXPECT_EQ(draw(painter, width, height), draw(fresh, width, height)) << width;
    }
    painter.Present(2, 3, 0, 0);
    // At (2, 3) the 12 by 10 picture covers columns 2 to 13 and rows 3 to 12. The points are its
    // upper left part, its last corner, and the pixels just left, right and below.
    EXPECT_THAT((std::array{onScreen(1, 4), onScreen(2, 4), onScreen(13, 12), onScreen(14, 12), onScreen(13, 13)}),
                testing::ElementsAre(bar, white, blue, bar, bar));
}

TEST_F(SdlPainterTest, ManySizesTakeNoMoreMemoryThanTheLargest) {
    SdlPainter painter(renderer);
    auto show = [&](int size) {
        painter.Begin(size, size, {});
        painter.Present(0, 0, 0, 0);
    };
    // The largest size comes first, so its memory is already part of the number to compare with.
    // Keeping a hundred more would add about 350 MB.
    show(1000);
    const double before = ResidentMegabytes();
    for (int size = 900; size < 1000; ++size) show(size); // 3.5 MB each
    EXPECT_LT(ResidentMegabytes() - before, 100);
}

} // namespace
} // namespace Corvane
