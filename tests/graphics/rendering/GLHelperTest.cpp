/*
 * Draws quads, circles, curves and meshes into small render textures and compares the pixels,
 * often as rows of colour letters with the top row first. Most tests make a target, keep it active
 * through a scope object while they draw, and then read it back; one draws from a camera's
 * callback during a frame instead. Drawing coordinates count up from the bottom, but down inside a
 * viewport.
 */
#include "graphics/rendering/GLHelper.h"

#include "corvane/Shots.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Drawing.h"
#include "corvane/platform/SoftwarePainter.h"
#include "graphics/PictureFixture.h"
#include "graphics/color/ColorHsv.h"
#include "graphics/rendering/MeshSpriteHelper.h"

#include <random>

using namespace Corvane;
using namespace Orvel::ToolKit::Extensions::TextureExtensions;
using namespace Orvel::ToolKit::Utilities;
using namespace GLHelper;
using namespace testing;

namespace {

class GLHelperTest : public PictureTest {
protected:
    ~GLHelperTest() override { std::tie(Screen::width, Screen::height) = screen; }

    // Screen's size is global to the program, so it is stored when the fixture is built and put
    // back in the destructor, even after a failed assertion.
    const std::pair<int, int> screen{Screen::width, Screen::height};
};

TEST_F(GLHelperTest, DrawsThinLinesWithoutGaps) {
    RenderTexture& target = NewTarget(5, 5);
    const auto scope = Activate(target);
    for (int subdivisions : {-1, 0}) DrawCircle({2, 2}, 2, Red, subdivisions);
    DrawCircle({NAN, 2}, 1e30f, Red, 8);
    DrawBezier(Spline::Bezier2D({0, 0.5f}, {5, 0.5f}), Green, 0);
    // Each row gets one pixel, chosen at its middle: at y 4.5, 3.5, 2.5 and 1.5 the line has x
    // 0.75, 1.25, 1.75 and 2.25, hence columns 0, 1, 1 and 2.
    DrawBezier(Spline::Bezier2D({0.5f, 5}, {2.5f, 1}), Blue, 0);
    EXPECT_EQ(Letters(target), "B.... .B... .B... ..B.. GGGGG");
}

/// Whether paint poured in at a pixel reaches the edge of the picture.
bool Leaks(Image& image, int x, int y) {
    if (x < 0 || y < 0 || x == image.width || y == image.height) return true;
    // Marks the pixel as filled while testing it, which ends the recursion. This changes the
    // picture, so callers should pass a copy.
    if (std::exchange(image.At(x, y).a, 255) > 0) return false;
    return Leaks(image, x - 1, y) || Leaks(image, x + 1, y) || Leaks(image, x, y - 1) || Leaks(image, x, y + 1);
}

TEST_F(GLHelperTest, ACircleHasNoHoles) {
    RenderTexture& target = NewTarget(24, 24);
    for (int subdivisions : {3, 4, 7, 8, 32, 200}) {
        int leaking = 0;
        // The circle grows from radius 5 to just under 9 and drifts, yet stays inside the 24
        // pixels; an outline cut by the border would leak.
        for (float more = 0; more < 4; more += 0.07f) {
            const auto scope = Activate(target, Color::Clear);
            DrawCircle({12 + more / 3, 12 - more / 5}, 5 + more, Red, subdivisions);
            Image picture = target.Picture();
            leaking += Leaks(picture, 12, 12);
        }
        EXPECT_EQ(leaking, 0) << subdivisions;
    }
}

TEST_F(GLHelperTest, AViewportCountsFromItsTopAndCutsOff) {
    RenderTexture& target = NewTarget(4, 3);
    const auto scope = Activate(target);
    BeginViewport({1, 0, 2, 2}, Vector2{10, 20});
    // The viewport shows y 20 to 22 downwards over the two bottom rows, so a quad that ends at y
    // 21 fills just the upper one.
    DrawQuad({0, 0, 99, 21}, Red);
    EndViewport(false);
    // After false the viewport still applies, and green lands at its corner in column 1. After
    // true, further down, blue is placed in the whole target again.
    DrawQuad({0, 0, 1, 1}, Green);
    EXPECT_EQ(Letters(target), ".... .RR. .G..");
    BeginViewport({0, 0, NAN, 1e30f}, Rect());
    DrawQuad({0, 0, 9, 9}, Red);
    EndViewport(true);
    DrawQuad({3, 2, 1, 1}, Blue);
    EXPECT_EQ(Letters(target), "...B .RR. .G..");
}

TEST_F(GLHelperTest, DrawsOnceInEachPass) {
    RenderTexture& target = NewTarget(2, 1);
    const auto scope = Activate(target);
    material.passCount = 3;
    DrawQuad({0, 0, 1, 1}, {1, 0, 0, 0.5f}, &material, 2);
    // Pass -1 runs all three passes: half alpha laid over itself gives 128, then 192, then 224.
    DrawQuad({1, 0, 1, 1}, {1, 0, 0, 0.5f}, &material, -1);
    EXPECT_THAT(GetColors32(target), ElementsAre(Color32(255, 0, 0, 128), Color32(255, 0, 0, 224)));
}

TEST_F(GLHelperTest, TheLastMaterialServesAllFurtherSubMeshes) {
    RenderTexture& target = NewTarget(4, 2);
    const auto scope = Activate(target);
    Material& green = Own(*Build<Material>());
    green.values.color = Green;
    const Corvane::Ref<Material> materials[] = {&material, &green};
    Mesh& mesh = Own(MeshSpriteHelper::SpriteMesh(Rect{0, 0, 2, 2}, false));
    material.mainTexture = &FourColors();
    DrawMesh(mesh, {.origin = {2, 0}}, materials);
    EXPECT_EQ(Letters(target), "..BW ..RG");

    Clear(target);
    mesh.vertices.insert(mesh.vertices.end(), {{2, 1.5f}, {4, 1.5f}, {3.5f, 0.5f}});
    // The third sub-mesh has no material of its own and takes green, the last one. Index 6 is the
    // highest that seven vertices allow, so 7 throws further down.
    mesh.subMeshes = {
        {MeshTopology::Quads, {0, 1, 2, 3}}, {MeshTopology::Lines, {4, 5, 6}}, {MeshTopology::Points, {6}}};
    DrawMesh(mesh, {}, materials);
    EXPECT_EQ(Letters(target), "BWGG RG.G");
    EXPECT_THROW(DrawMesh(mesh, {}, {}), OutOfRange);
    mesh.subMeshes[2].indices = {7};
    EXPECT_THROW(DrawMesh(mesh, {}, materials), Error);
}

TEST_F(GLHelperTest, DrawsIntoTheCamerasPictureRightAfterTheCamera) {
    Screen::width = 6;
    Screen::height = 2;
    Camera& camera = Make<Camera>();
    // This is half the visible height, so 2 rows show 20 units and a pixel covers 10. The camera's
    // 4 columns start at x -20, which puts x 10 in column 3.
    camera.orthographicSize = 10;
    camera.rect = {0, 0, 4 / 6.0f, 1};
    OnAfterRender.Add(this, [&](Camera&) {
        DrawQuad({10, 0, 99, 10}, Red); // in the world, and only on the camera's part
        DrawQuad({-20, -10, 20, 20}, FourColors(), &material, 0);
        BeginViewport({5, 0, 1, 1}, Vector2()); // never ended
        DrawQuad({0, 0, 1, 1}, Green);
    });
    SoftwarePainter painter(1);
    for (int frame = 0; frame < 2; ++frame) {
        DrawFrame(painter);
        EXPECT_EQ(Letters(painter.Picture()), "BW.R.. RG...G");
    }
    EXPECT_THROW(DrawQuad({0, 0, 1, 1}, Red), InvalidOperation);
}

TEST_F(GLHelperTest, WobblyStrokesBecomeARainbowOfSmoothCurves) {
    constexpr float pi = std::numbers::pi_v<float>, tolerance = 8;
    auto round = [](float angle) { return Vector2{std::cos(angle), std::sin(angle)}; };
    const std::function<Vector2(float)> shapes[] = {
        [&](float t) { return round(pi * t) * Vector2{100, 160} - Vector2{0, 80}; },              // an arch
        [&](float t) { return Vector2{200 * t - 100, 70 * std::sin(4 * pi * t)}; },               // a wave
        [&](float t) { return round(5 * pi * t) * (15 + 90 * t); },                               // a snail
        [&](float t) { return Vector2{160 * t - 80, 0} + round(6 * pi * t) * Vector2{-35, 70}; }, // loops
        [&](float t) { return Vector2{60 * std::sin(4 * pi * t), 100 * std::cos(2 * pi * t)}; },  // an eight
        [&](float t) { return round(2 * pi * t) * (80 + 22 * std::cos(10 * pi * t)); }};          // a flower
    auto inTheRainbow = [](int i) { return ColorHsv(float(i) / 6, 1, 0.85f, 1); };

    std::mt19937 chance(3);
    // Takes steps of 0.01 from -1 to 1 straight from the generator, whose sequence the C++
    // standard fixes; the standard distributions may give other numbers in another library.
    auto wobble = [&] { return float(chance() % 201) / 100 - 1; };
    std::vector<Vector2> strokes[6];
    auto& target = Own(MakeTextureExtensions::RenderTexture(MakeTexture::Default, {840, 560}, 0, 1));
    const auto scope = Activate(target, Color::White);
    for (int i = 0; i < 6; ++i) {
        const Vector2 middle{140 + 280 * float(i % 3), 420 - 280 * float(i / 3)};
        for (int step = 0; step <= 100; ++step)
            strokes[i].push_back(middle + shapes[i](float(step) / 100) + Vector2{wobble(), wobble()});
        for (Vector2 point : strokes[i]) DrawCircle(point, 1.5f, {0.6f, 0.6f, 0.6f}, 8);
        const auto curves = Spline::Bezier2D::Fit(strokes[i], tolerance);
        EXPECT_LT(curves.size(), 15u);
        for (const auto& curve : curves)
            for (int nib = 0; nib < 9; ++nib)
                DrawBezier(curve + Vector2{float(nib % 3 - 1), float(nib / 3 - 1)}, inTheRainbow(i), 0.1f);
    }
    const Image picture = Own(ToTexture2D(target)).Picture();
    KeepPicture("rainbow_strokes", picture);

    // The same shape: each stroke has its colour near all of its points, and nowhere else.
    auto farthest = [](const std::vector<Vector2>& these, const std::vector<Vector2>& fromThose) {
        float most = 0;
        for (Vector2 one : these) {
            // Starting at infinity makes a colour that is missing from the picture fail the first
            // check below. The second check alone would pass, since an empty first list gives 0.
            float least = INFINITY;
            for (Vector2 other : fromThose) least = std::min(least, Distance(one, other));
            most = std::max(most, least);
        }
        return most;
    };
    for (int i = 0; i < 6; ++i) {
        const Color32 color = inTheRainbow(i);
        std::vector<Vector2> painted;
        // Picture rows count from the top and strokes from the bottom, so y is turned round before
        // the two are compared.
        for (int y = 0; y < picture.height; ++y)
            for (int x = 0; x < picture.width; ++x)
                if (picture.At(x, y) == color) painted.push_back({float(x), float(picture.height - 1 - y)});
        EXPECT_LE(farthest(strokes[i], painted), tolerance) << i;
        // The limit is wider this way round because stroke points can be far apart: the snail's
        // last ones are some 16 pixels from each other, so a pixel right on the path may be 8 from
        // the nearest.
        EXPECT_LE(farthest(painted, strokes[i]), 2 * tolerance) << i;
    }
}

} // namespace
