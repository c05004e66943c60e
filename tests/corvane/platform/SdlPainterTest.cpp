#include "corvane/platform/SdlPainter.h"

#include <SDL2/SDL.h>
#include <cstdlib>
#include <gtest/gtest.h>
#include <sanitizer/lsan_interface.h>

namespace Corvane {
namespace {

/// A graphics card without a screen, or the driver that imitates one.
class SdlPainterTest : public testing::Test {
protected:
    void SetUp() override {
        setenv("SDL_VIDEODRIVER", "offscreen", true);
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        unsetenv("SDL_VIDEODRIVER");
        window = SDL_CreateWindow("Test", 0, 0, 16, 16, 0);
        renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
        if (!renderer) GTEST_SKIP() << SDL_GetError();
    }
    void TearDown() override {
        SDL_DestroyRenderer(renderer);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }

#if __has_feature(address_sanitizer)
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
        const Vertex corners[] = {{{0, 0}, {}, {}}, {{reach, 0}, {}, {}}, {{0, reach}, {}, {}}};
        const int indices[] = {0, 1, 2};
        painter.Draw(corners, indices, texture.get());
    };
    auto expectOnce = [&](const char* change, Color32 expected) {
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
    painter.ForgetPicture();
    expectOnce("a lost picture", red);

    draw();
    texture->Update(0, 0, Image(1, 1, green));
    EXPECT_EQ(painter.Picture().At(4, 4), red) << "as the texture was when it was drawn";
    expectOnce("the texture afterwards", green);
    clip = PixelRect{0, 0, 2, 2};
    expectOnce("the clip", blue);
}

} // namespace
} // namespace Corvane
