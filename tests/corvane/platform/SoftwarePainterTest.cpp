/*
 * Boxes and triangles are drawn in memory by a SoftwarePainter, and the resulting pixels are
 * compared with values worked out by hand, with a formula, or with the picture of a fresh painter.
 * A drawing takes its corners, its indices and perhaps a texture; Picture gives the pixels, and
 * TakeChanges the rows that differ since it was last asked. Several tests change or drop a texture
 * between drawing and looking, because a drawing must show the texture as it was at the time of
 * the call. The painters here are made with the number 1; other numbers have a test of their own.
 */
#include "corvane/platform/SoftwarePainter.h"

#include <gmock/gmock.h>
#include <limits>
#include <random>

namespace Corvane {

// GoogleTest finds this through the namespace of Color32, so it has to stay outside the unnamed
// namespace. The casts make the components print as numbers and not as characters.
void PrintTo(Color32 c, std::ostream* out) {
    *out << int(c.r) << " " << int(c.g) << " " << int(c.b) << " " << int(c.a);
}

namespace {

// Two triangles that share the diagonal from corner 0 to corner 2, for corners listed in order
// round the shape.
constexpr int Quad[] = {0, 1, 2, 0, 2, 3};

// The corners go clockwise on the screen from the upper left, as Quad needs them, and the texture
// is spread once over the whole box.
std::array<Vertex, 4> Box(float left, float top, float right, float bottom, Color32 color = {}) {
    return {Vertex{{left, top}, {0, 0}, color}, Vertex{{right, top}, {1, 0}, color},
            Vertex{{right, bottom}, {1, 1}, color}, Vertex{{left, bottom}, {0, 1}, color}};
}

TEST(SoftwarePainter, BlendsTintedColoursOverThePicture) {
    struct Case {
        Color32 below, texture, tint, expected;
    };
    // The colour drawn is texture times tint, and its weight is the product of both alphas. In the
    // fourth case yellow times magenta leaves red. In the last, 128/255 squared is about 0.25, so
    // red becomes 200 * 0.25 = 50 and blue 100 * 0.75 = 75.
    const Case cases[] = {
        {{0, 0, 0}, {255, 255, 255}, {255, 255, 255, 128}, {128, 128, 128}},
        {{200, 100, 0}, {10, 20, 30}, {255, 255, 255}, {10, 20, 30}},
        {{200, 100, 0}, {10, 20, 30, 0}, {255, 255, 255}, {200, 100, 0}},
        {{0, 0, 255}, {255, 255, 0}, {255, 0, 255, 255}, {255, 0, 0}},
        {{0, 0, 100}, {200, 0, 0, 128}, {255, 255, 255, 128}, {50, 0, 75}}, // a quarter of it
    };
    SoftwarePainter painter(1);
    for (const Case& c : cases) {
        auto texture = painter.CreateTexture(Image(4, 4, c.texture));
        // Upright in its own size, and turned: two ways of drawing with one result.
        for (auto corners :
             {Box(2, 2, 6, 6, c.tint), std::array{Vertex{{4, -4}, {0, 0}, c.tint}, Vertex{{12, 4}, {1, 0}, c.tint},
                                                  Vertex{{4, 12}, {1, 1}, c.tint}, Vertex{{-4, 4}, {0, 1}, c.tint}}}) {
            painter.Begin(8, 8, c.below);
            painter.Draw(corners, Quad, texture.get());
            Color32 got = painter.Picture().At(4, 4);
            // Rounding may differ by one between the two ways of drawing, but the alpha must be
            // exactly 255: the picture stays opaque.
            EXPECT_THAT((std::array{int(got.r), int(got.g), int(got.b), int(got.a)}),
                        testing::ElementsAre(
                            testing::AllOf(testing::Ge(c.expected.r - 1), testing::Le(c.expected.r + 1)),
                            testing::AllOf(testing::Ge(c.expected.g - 1), testing::Le(c.expected.g + 1)),
                            testing::AllOf(testing::Ge(c.expected.b - 1), testing::Le(c.expected.b + 1)), 255));
        }
    }
}

TEST(SoftwarePainter, CoversEveryPixelOnceWhereTrianglesMeet) {
    // A crumpled net of translucent triangles: a gap would stay black, an overlap would come out lighter.
    constexpr int cells = 12, size = 120;
    // The fixed seed gives the same net on each run, so a failure can be repeated.
    std::minstd_rand random(7);
    std::uniform_real_distribution<float> shift(-3, 3);
    std::vector<Vertex> vertices;
    std::vector<int> indices;
    for (int y = 0; y <= cells; ++y)
        for (int x = 0; x <= cells; ++x) {
            // Vertices on the border stay in place, so the net fills the square exactly; moved
            // inwards, they would leave black pixels that are no fault of the painter.
            bool isInside = x % cells && y % cells;
            Vector2 crumple = isInside ? Vector2{shift(random), shift(random)} : Vector2{};
            vertices.push_back(
                {Vector2{float(x), float(y)} * (float(size) / cells) + crumple, {}, {255, 255, 255, 128}});
            int i = int(vertices.size()) - 1;
            // A row has cells + 1 = 13 vertices, so i + 13 lies right below i. The first cell
            // gives the triangles 0, 1, 13 and 14, 13, 1, which share the side from 1 to 13.
            if (x < cells && y < cells)
                indices.insert(indices.end(), {i, i + 1, i + cells + 1, i + cells + 2, i + cells + 1, i + 1});
        }
    SoftwarePainter painter(1);
    painter.Begin(size, size, {0, 0, 0});
    painter.Draw(vertices, indices, nullptr);
    // White at alpha 128 over black gives 128. A pixel covered twice would have about 192, one
    // left out 0.
    EXPECT_THAT(painter.Picture().pixels, testing::Each(Color32(128, 128, 128)));
}

TEST(SoftwarePainter, DrawsOnlyInsideTheClip) {
    SoftwarePainter painter(1);
    painter.Begin(6, 4, {0, 0, 0});
    // The clip starts at column -3 and is 5 wide, so columns 0 and 1 remain of it, in rows 1 and
    // 2.
    painter.SetClip(PixelRect{-3, 1, 5, 2});
    painter.Draw(Box(-10, -10, 10, 10), Quad, nullptr);
    // An empty clip lifts the limit again; the next box then reaches the last pixel, which lies
    // outside the old clip.
    painter.SetClip({});
    painter.Draw(Box(5, 3, 99, 99), Quad, nullptr);
    std::string picture;
    for (Color32 pixel : painter.Picture().pixels) picture += pixel.r ? '#' : '.';
    EXPECT_EQ(picture, "......"
                       "##...."
                       "##...."
                       ".....#");
}

TEST(SoftwarePainter, KeepsTexturesSharpInTheirOwnSizeAndSmoothInOthers) {
    Image checkered(64, 64);
    for (int y = 0; y < 64; ++y)
        for (int x = 0; x < 64; ++x) checkered.At(x, y) = (x + y) % 2 ? Color32(255, 255, 255) : Color32(0, 0, 0);
    SoftwarePainter painter(1);
    auto texture = painter.CreateTexture(checkered);
    painter.Begin(64, 64, {255, 0, 0});
    painter.Draw(Box(0, 0, 64, 64), Quad, texture.get());
    EXPECT_EQ(painter.Picture(), checkered);

    // Each pixel now stands for 4 by 4 of the texture, 8 black and 8 white, which average to
    // 127.5. Picking single texture pixels would give black or white instead.
    painter.Begin(16, 16, {255, 0, 0});
    painter.Draw(Box(0, 0, 16, 16), Quad, texture.get());
    EXPECT_THAT(painter.Picture().pixels, testing::Each(Color32(128, 128, 128)));

    Image two(2, 1, {0, 0, 0});
    two.At(1, 0) = {200, 200, 200};
    auto step = painter.CreateTexture(two);
    // Each texture pixel is 4 wide here, with centres at 2 and 6. Pixel 2 has its centre at 2.5,
    // an eighth of the way, which gives 200 / 8 = 25; before 2 and after 6 the colour stays the
    // same.
    painter.Begin(8, 1, {255, 0, 0});
    painter.Draw(Box(0, 0, 8, 1), Quad, step.get());
    std::vector<int> reds;
    for (Color32 pixel : painter.Picture().pixels) reds.push_back(pixel.r);
    EXPECT_THAT(reds, testing::ElementsAre(0, 0, 25, 75, 125, 175, 200, 200));
}

/// On a ramp, the colour of a pixel tells which place of the texture it shows.
TEST(SoftwarePainter, FindsEachPixelsPlaceInTheTextureHoweverItLies) {
    // Red grows by 16 for each column and green by 16 for each row. Blue stays 0, which tells
    // drawn pixels from the blue background.
    Image ramp(16, 16);
    for (int y = 0; y < 16; ++y)
        for (int x = 0; x < 16; ++x) ramp.At(x, y) = {16 * x, 16 * y, 0};
    struct Case {
        const char* name;
        Vector2 corner, across, down;
    };
    // The two sides of each shape are at right angles, even when turned, which lets the check
    // below treat them one at a time. Negative sides mirror the texture.
    const Case cases[] = {{"enlarged", {1.3f, 2.6f}, {37, 0}, {0, 29}},
                          {"shrunk", {3.4f, 1.2f}, {13, 0}, {0, 12}},
                          {"mirrored", {38.2f, 30}, {-35, 0}, {0, -21}},
                          {"narrow", {2.2f, 0}, {5, 0}, {0, 40}},
                          {"turned", {15, 1}, {23, 11}, {-11, 23}}};
    SoftwarePainter painter(1);
    auto texture = painter.CreateTexture(ramp);
    for (const auto& [name, corner, across, down] : cases) {
        const Vertex corners[] = {{corner, {0, 0}, {}},
                                  {corner + across, {1, 0}, {}},
                                  {corner + across + down, {1, 1}, {}},
                                  {corner + down, {0, 1}, {}}};
        painter.Begin(40, 40, {0, 0, 255});
        painter.Draw(corners, Quad, texture.get());
        const Image picture = painter.Picture();
        int drawn = 0;
        for (int y = 0; y < 40; ++y)
            for (int x = 0; x < 40; ++x) {
                if (picture.At(x, y).b != 0) continue;
                const Vector2 place = Vector2(float(x) + 0.5f, float(y) + 0.5f) - corner;
                // The quotient is the share of the side that lies before the pixel. Times 16
                // texture pixels and 16 steps of colour this makes 256, and the 8 taken off is
                // half a texture pixel, as colours are exact at centres. Halfway along, it gives
                // 128 - 8 = 120, between columns 7 (112) and 8 (128). Beyond the outer centres the
                // colour stays at 0 or 240.
                auto along = [&](Vector2 side) {
                    return std::clamp(256 * Dot(place, side) / Dot(side, side) - 8, 0.0f, 240.0f);
                };
                ASSERT_NEAR(picture.At(x, y).r, along(across), 1) << name << " " << x << " " << y;
                ASSERT_NEAR(picture.At(x, y).g, along(down), 1) << name << " " << x << " " << y;
                ++drawn;
            }
        // Without this, a painter that draws nothing would pass, since undrawn pixels are skipped.
        // The smallest shape, 13 by 12, covers about 156.
        EXPECT_GT(drawn, 150) << name;
    }
}

TEST(SoftwarePainter, ShowsEachDrawingAsTheTextureWasThen) {
    SoftwarePainter painter(1);
    auto texture = painter.CreateTexture(Image(2, 2, {255, 0, 0}));
    painter.Begin(6, 2, {0, 0, 0});
    painter.Draw(Box(0, 0, 2, 2), Quad, texture.get());
    // Only the right column turns green, so the first box must stay red throughout while the
    // second shows both colours.
    texture->Update(1, 0, Image(1, 2, {0, 255, 0}));
    painter.Draw(Box(2, 0, 4, 2), Quad, texture.get());
    // The drawings must come out right even though the texture is gone before anyone asks for the
    // picture.
    texture.reset();
    Image picture = painter.Picture();
    EXPECT_THAT(std::vector(picture.pixels.begin(), picture.pixels.begin() + 6),
                testing::ElementsAre(Color32(255, 0, 0), Color32(255, 0, 0), Color32(255, 0, 0), Color32(0, 255, 0),
                                     Color32(0, 0, 0), Color32(0, 0, 0)));
}

TEST(SoftwarePainter, FillsAPartThatNobodyHasSeenWithoutDrawingTheRestAnew) {
    SoftwarePainter painter(1);
    auto texture = painter.CreateTexture(Image(16, 16, {255, 0, 0}));
    const auto drawPart = [&](float left, float u) { // so small that it shows a smaller copy
        auto corners = Box(left, 40, left + 2, 44);
        // Halving u makes a part show 8 of the 16 columns: the left ones from u = 0, the right
        // ones from u = 0.5.
        for (Vertex& corner : corners) corner.uv.x = u + corner.uv.x / 2;
        painter.Draw(corners, Quad, texture.get());
    };
    for (const bool fills : {false, true}) {
        painter.Begin(4, 48, {0, 0, 0});
        painter.Draw(Box(0, 0, 4, 16, {0, 0, 255}), Quad, nullptr);
        drawPart(0, 0);
        // The part already drawn shows the left half, so filling the right half needn't finish the
        // waiting drawings.
        if (fills) texture->Fill(8, 0, Image(8, 16, {0, 255, 0}));
        drawPart(2, 0.5f);
        // This covers some of the blue at the top. Had the fill drawn the picture too early, the
        // top would for a while have lacked this box and so differed from the round before.
        painter.Draw(Box(0, 0, 2, 16, {0, 255, 255}), Quad, nullptr);
        const auto changes = painter.TakeChanges();
        ASSERT_EQ(changes.size(), 1);
        // The first round is new from row 0 on. In the second just the right part at rows 40 to 43
        // differs, and the reported stretch begins a little above it, at 32.
        EXPECT_EQ(changes.front().y, fills ? 32 : 0);
    }
    const Image picture = painter.Picture();
    EXPECT_EQ(picture.At(0, 42), Color32(255, 0, 0));
    EXPECT_EQ(picture.At(3, 42), Color32(0, 255, 0));
}

TEST(SoftwarePainter, ShowsWhatANewPainterWouldWhateverItHasDrawnBefore) {
    struct Layer {
        std::array<Vertex, 4> corners;
        bool isTextured;
        std::optional<PixelRect> clip;
    };
    std::minstd_rand random(5);
    auto below = [&](int end) { return int(random() % unsigned(end)); };
    // Two colours in three are opaque and hide what lies below; the others let it through.
    auto anyColor = [&] { return Color32(below(256), below(256), below(256), below(3) ? 255 : 120); };
    auto anyLayer = [&] {
        // A third of the boxes start at -1 and, being 42 wide, span the whole picture of 40. Half
        // steps in height put edges in the middle of pixels too.
        const auto left = float(below(3) ? below(30) : -1), top = float(below(140)) / 2 - 20;
        return Layer{Box(left, top, left + 42, top + float(below(50)), anyColor()), below(2) == 0, {}};
    };

    std::vector<Layer> layers(8);
    std::ranges::generate(layers, anyLayer);
    Image art(2, 2, anyColor());
    Color32 clear;
    int height = 50;
    auto draw = [&](Painter& painter, const Texture& texture, int looksBefore) {
        painter.Begin(40, height, clear);
        for (const Layer& layer : layers) {
            // Asks for the picture in the middle of a frame, before the layer with this number.
            // With 8 or more it never happens.
            if (looksBefore-- == 0) painter.Picture();
            painter.SetClip(layer.clip);
            painter.Draw(layer.corners, Quad, layer.isTextured ? &texture : nullptr);
        }
        return painter.Picture();
    };

    SoftwarePainter used(1);
    auto texture = used.CreateTexture(art);
    Image screen(40, 60); // gets only the rows that are said to have changed
    for (int frame = 0; frame < 1500; ++frame) {
        // The largest of three numbers favours the upper layers: the last is picked in about a
        // third of the frames, the first in one of 512. So the lower layers often stay the same
        // from frame to frame.
        Layer& layer = layers[std::size_t(std::max({below(8), below(8), below(8)}))];
        switch (below(40)) {
        case 0: clear = anyColor(); break;
        case 1: height = 40 + below(20); break;
        // The same image is kept in art, from which the fresh painter makes its own texture.
        case 2: texture->Update(0, 0, art = Image(2, 2, anyColor())); break;
        case 3:
            texture.reset(); // the next may get its address
            texture = used.CreateTexture(art = Image(2, 2, anyColor()));
            break;
        case 4: layer.clip = PixelRect{below(10), below(30), 40, 30}; break;
        case 5: std::swap(layer, layers[2]); break;
        // Nothing changes here, so the same frame is drawn again.
        case 6: break;
        default: layer = anyLayer();
        }
        SoftwarePainter fresh(1);
        const Image expected = draw(fresh, *fresh.CreateTexture(art), 0); // all goes on top, and nothing is left out
        // The look falls inside the 8 layers in about one frame of 25.
        ASSERT_EQ(draw(used, *texture, below(200)), expected) << "frame " << frame;

        for (PixelRect rows : used.TakeChanges())
            std::copy_n(expected.pixels.begin() + 40 * rows.y, 40 * rows.height, &screen.At(0, rows.y));
        // A row that changed without being reported would still show its old pixels here. Rows
        // below the current height aren't compared.
        ASSERT_TRUE(std::equal(expected.pixels.begin(), expected.pixels.end(), screen.pixels.begin())) << frame;
    }
}

TEST(SoftwarePainter, SurvivesCoordinatesThatMakeNoSense) {
    constexpr float infinite = std::numeric_limits<float>::infinity(), none = std::numeric_limits<float>::quiet_NaN();
    SoftwarePainter painter(1);
    auto texture = painter.CreateTexture(Image(3, 3, {255, 255, 255}));
    painter.Begin(8, 8, {0, 0, 0});
    // Five wrong values in either axis of the position and of the texture place, at each of four
    // corners, make 80 boxes. -3e9 is finite but doesn't fit into a 32-bit int.
    for (float wrong : {infinite, -infinite, none, 1e30f, -3e9f})
        for (float Vector2::* axis : {&Vector2::x, &Vector2::y})
            for (Vector2 Vertex::* value : {&Vertex::position, &Vertex::uv})
                for (std::size_t corner = 0; corner < 4; ++corner) {
                    auto corners = Box(0, 0, 8, 8);
                    corners[corner].*value.*axis = wrong;
                    painter.Draw(corners, Quad, texture.get());
                }
    // What such boxes look like is left open; the painter has to get through them and keep its 8
    // by 8 picture.
    EXPECT_EQ(painter.Picture().pixels.size(), 64u);
}

} // namespace
} // namespace Corvane
