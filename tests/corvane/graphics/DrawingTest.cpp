/*
 * Draws small scenes with a painter in software and checks the drawing order, conversions of
 * positions, the fitting of canvases and single pixels. A test writes its scene as JSON through
 * Load(), which also runs the world until the objects are there, reaches them by path with Find(),
 * and calls Draw() for a picture or Order() for names from top to bottom. The screen size is
 * shared state that the fixture sets to 1280 by 720, and many of the numbers rest on it. Rows of a
 * picture count from the top.
 */
#include "corvane/graphics/Drawing.h"

#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/DrawOrder.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/platform/SoftwarePainter.h"
#include "corvane/scene/SceneLoader.h"
#include "corvane/ui/Canvas.h"
#include "corvane/ui/Picture.h"

#include <ranges>

using namespace Corvane;

namespace {

/// Everything that can be drawn, once.
constexpr const char* Show = R"([
{"name": "Camera", "tag": "MainCamera", "position": [0, 0, -10],
 "components": [{"type": "Camera", "orthographicSize": 6.8, "backgroundColor": [0.98, 0.85, 0.6]}]},
{"name": "Wall", "position": [0, 2.5], "components": [{"type": "SpriteRenderer", "sprite": "wall", "drawMode": "Tiled", "size": [30.8, 13], "sortingOrder": -10}]},
{"name": "Window", "position": [0, 3.4], "components": [{"type": "SpriteRenderer", "sprite": "window", "sortingOrder": -9}]},
{"name": "Counter", "position": [0, 0.2], "components": [{"type": "SpriteRenderer", "sprite": "counter", "sortingOrder": 5}]},
{"name": "Panda", "position": [-6.7, 0.15], "components": [{"type": "SpriteRenderer", "sprite": "body_skin1"}], "children": [
    {"name": "Head", "position": [0, 3.25], "components": [{"type": "SpriteRenderer", "sprite": "head_panda", "sortingOrder": 1}]},
    {"name": "Bubble", "position": [1.35, 3.4], "components": [{"type": "SpriteRenderer", "sprite": "bubble", "sortingOrder": 6}]},
    {"name": "Dish", "position": [2.41, 5.48], "scale": [0.76, 0.76, 1],
     "components": [{"type": "SpriteRenderer", "sprite": "burger", "sortingOrder": 7}]},
    {"name": "Patience", "scale": [0.018867, 0.018867, 1],
     "rect": {"anchoredPosition": [2.41, 4.4], "sizeDelta": [93, 15]}, "components": [{"type": "Canvas", "space": "World", "sortingOrder": 7}], "children": [
        {"name": "Back", "rect": {"anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [0, 0]},
         "components": [{"type": "Picture", "sprite": "bar", "drawMode": "Sliced", "color": [0.9, 0.88, 0.94]}]},
        {"name": "Fill", "rect": {"anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [0, 0]},
         "components": [{"type": "Picture", "sprite": "bar", "drawMode": "Sliced", "color": [0.35, 0.79, 0.42], "fillAmount": 0.7}]}]}]},
{"name": "Fox", "position": [0, 0.15], "components": [{"type": "SpriteRenderer", "sprite": "body_skin2"}], "children": [
    {"name": "Head", "position": [0, 3.25], "components": [{"type": "SpriteRenderer", "sprite": "head_fox", "sortingOrder": 1}]},
    {"name": "Crown", "position": [0, 5], "rotation": 15, "components": [{"type": "SpriteRenderer", "sprite": "crown", "sortingOrder": 2}]}]},
{"name": "Belt", "position": [0, -2.1], "components": [{"type": "SpriteRenderer", "sprite": "belt", "sortingOrder": 6,
    "drawMode": "Tiled", "size": [34, 2], "material": {"textureOffset": [0.3, 0]}}]},
{"name": "Belt 2", "position": [0, -4.55], "components": [{"type": "SpriteRenderer", "sprite": "belt_teal", "sortingOrder": 6,
    "drawMode": "Tiled", "size": [34, 2]}]},
{"name": "Plate", "position": [-3, -1.72], "components": [{"type": "SpriteRenderer", "sprite": "plate", "sortingOrder": 8}], "children": [
    {"name": "Dish", "position": [0, 0.8], "components": [{"type": "SpriteRenderer", "sprite": "pizza", "sortingOrder": 8, "flipX": true}]}]},
{"name": "Screen", "rect": {}, "components": [{"type": "Canvas"}], "children": [
    {"name": "Coins", "rect": {"anchorMin": [0, 1], "anchorMax": [0, 1], "pivot": [0, 1], "anchoredPosition": [24, -20], "sizeDelta": [176, 82]},
     "components": [{"type": "Picture", "sprite": "pill", "drawMode": "Sliced"}], "children": [
        {"name": "Coin", "rect": {"anchorMin": [0, 0.5], "anchorMax": [0, 0.5], "anchoredPosition": [40, 4], "sizeDelta": [80, 80]},
         "components": [{"type": "Picture", "sprite": "coin"}]}]},
    {"name": "Panel", "rect": {"anchorMin": [1, 0], "anchorMax": [1, 0], "pivot": [1, 0], "anchoredPosition": [-20, 20], "sizeDelta": [460, 380]},
     "components": [{"type": "Picture", "sprite": "panel", "drawMode": "Sliced"}], "children": [
        {"name": "Radial", "rect": {"anchoredPosition": [-120, 40], "sizeDelta": [120, 120]},
         "components": [{"type": "Picture", "sprite": "donut", "color": [1, 1, 1, 0.3]}], "children": [
            {"name": "Fill", "rect": {"sizeDelta": [120, 120]},
             "components": [{"type": "Picture", "sprite": "donut", "fillMethod": "Radial", "fillAmount": 0.65}]}]},
        {"name": "Nested", "rect": {"anchoredPosition": [20, 40], "sizeDelta": [100, 100]},
         "components": [{"type": "Canvas", "overrideSorting": true, "sortingOrder": 3}, {"type": "Picture", "color": [0.3, 0.7, 0.9]}]},
        {"name": "Covered", "rect": {"anchoredPosition": [60, 10], "sizeDelta": [100, 100]},
         "components": [{"type": "Picture", "color": [0.9, 0.4, 0.4]}]},
        {"name": "Pale", "rect": {"anchoredPosition": [0, -110], "sizeDelta": [300, 90]}, "components": [{"type": "CanvasGroup", "alpha": 0.4}], "children": [
            {"name": "Button", "rect": {"sizeDelta": [220, 76]},
             "components": [{"type": "Picture", "sprite": "text_button", "drawMode": "Sliced"}]}]},
        {"name": "Aspect", "rect": {"anchoredPosition": [150, 90], "sizeDelta": [60, 160]},
         "components": [{"type": "Picture", "sprite": "star", "preserveAspect": true}]}]}]}
])";

// Takes part in ordering and culling like a sprite but paints nothing; it counts the calls of
// Draw() instead.
struct Probe : Renderer {
    FIELDS(Probe, radius)
    float radius = 1;
    mutable int drawn = 0;
    // The box reaches radius to each side of the position, so the default of 1 makes it 2 units
    // wide.
    Bounds WorldBounds() const override { return {GetTransform().Position(), Vector3::One * radius}; }
    void Draw(DrawList&) const override { ++drawn; }
};

class DrawingTest : public ContentTest {
protected:
    DrawingTest() {
        Register<Probe>();
        Content::AddFolder(ORVEL_CONTENT);
        atlas.emplace();
        SetScreen(1280, 720);
    }
    void SetScreen(int width, int height) {
        Screen::width = width;
        Screen::height = height;
    }
    void Load(const std::string& objects) {
        WriteContent("scenes/Test.json", objects);
        // Loading runs as a task, so frames must pass before Find() can reach an object.
        SceneLoader::Load("Test").Forget();
        Run(0.05f);
    }
    Image Draw() {
        DrawFrame(painter);
        return painter.Picture();
    }
    // The path must lead to an object that has a T, as both pointers are dereferenced unchecked.
    template<class T> T& Find(const char* path) { return *world.FindByPath(path)->Get<T>(); }

    /// The names of what is drawn, the topmost first; with "!" for what lies on the screen itself.
    static std::string Order() {
        std::vector<Camera*> drawing = Camera::All();
        // The null camera stands for the screen itself. It is added last and the list is walked
        // backwards, so what lies on the screen comes first in the names.
        drawing.push_back(nullptr);
        std::string names;
        for (const Camera* camera : drawing | std::views::reverse)
            for (const DrawOrder::Entry& entry : DrawOrder::LowestFirst() | std::views::reverse)
                if (entry.IsShownBy(camera)) names += entry.component->Owner().name + (camera ? " " : "! ");
        return names;
    }

    SoftwarePainter painter;
    // Optional so that it can be made in the constructor's body, after the content folder has been
    // added.
    std::optional<Atlas> atlas;
};

TEST_F(DrawingTest, ARenderersOwnOpacityReplacesThatOfItsMaterial) {
    WriteContent("Glass.json", R"({"values": {"alpha": 0.5}})");
    Load(
        R"([{"name": "pane", "components": [{"type": "Probe", "color": [1, 1, 1, 0.5], "sharedMaterial": "Glass"}]}])");
    auto& pane = Find<Probe>("pane");
    EXPECT_EQ(pane.FinalColor().a, 0.25f);
    // Set on the renderer, the value takes the place of the shared 0.5: 0.5 * 0.25 = 0.125, where
    // multiplying all three would give 0.0625.
    pane.material.alpha = 0.25f;
    EXPECT_EQ(pane.FinalColor().a, 0.125f);
}

TEST_F(DrawingTest, OneOrderForAll) {
    // The masks are bits: 2 lets the late camera see layer 1 alone, and 1 gives the main camera
    // layer 0.
    Load(R"([
        {"name": "late", "components": [{"type": "Camera", "depth": 1, "cullingMask": 2}]},
        {"name": "main", "tag": "MainCamera", "components": [{"type": "Camera", "cullingMask": 1}]},
        {"name": "far", "position": [0, 0, 5], "components": [{"type": "Probe"}]},
        {"name": "a", "components": [{"type": "Probe"}], "children": [{"name": "b", "components": [{"type": "Probe"}]}]},
        {"name": "c", "components": [{"type": "Probe"}]},
        {"name": "low", "components": [{"type": "Probe", "sortingOrder": -1}]},
        {"name": "other", "layer": 1, "components": [{"type": "Probe", "sortingOrder": -9}]},
        {"name": "sign", "rect": {}, "components": [{"type": "Canvas", "space": "World", "sortingOrder": 1}], "children": [
            {"name": "d", "rect": {}, "components": [{"type": "Picture"}]}]},
        {"name": "view", "rect": {}, "components": [{"type": "Canvas", "space": "Camera", "sortingOrder": 2}, {"type": "Picture"}]},
        {"name": "screen", "rect": {}, "components": [{"type": "Canvas"}], "children": [
            {"name": "e", "rect": {}, "components": [{"type": "Canvas", "overrideSorting": true, "sortingOrder": 1}, {"type": "Picture"}]},
            {"name": "f", "rect": {}, "components": [{"type": "Canvas", "sortingOrder": 5}, {"type": "Picture"}]},
            {"name": "g", "components": [{"type": "Probe", "sortingOrder": -5}]}]},
        {"name": "lost", "rect": {}, "components": [{"type": "Picture"}]}])");
    // On the screen, e is on top through its overriding order. The 5 of f, which doesn't override,
    // and the -5 of g don't count there, so g lies above f as the later one in the tree. "other"
    // follows because its camera has the greater depth. For the main camera the orders 2, 1, 0 and
    // -1 decide first, then the distance, which puts far below the others of order 0, then the
    // tree. "lost" has no canvas and is missing.
    EXPECT_EQ(Order(), "e! g! f! other view d c b a far low ");

    Find<Probe>("low").sortingOrder = 0;
    // An index past the end makes it the last root, so a and its child b now come after c and low.
    Find<Transform>("a").SetSiblingIndex(99);
    // Nearer to the camera than the others of order 0, and so above them.
    Find<Transform>("far").SetPosition({0, 0, -1});
    Find<Canvas>("e").enabled = false;
    EXPECT_EQ(Order(), "g! f! other view d far b a low c ");

    Find<Transform>("c").SetParent(&Find<Transform>("e")); // below a canvas that isn't shown
    Find<Canvas>("sign").enabled = false;
    // A renderer vanishes with the canvas it was moved under, as c shows; d has gone with its
    // sign.
    EXPECT_EQ(Order(), "g! f! other view far b a low ");
}

TEST_F(DrawingTest, PositionsOfAShrunkTurnedCamera) {
    Load(R"([{"name": "main", "tag": "MainCamera", "position": [10, 5, -10], "rotation": 90,
              "components": [{"type": "Camera", "orthographicSize": 3.24, "rect": [0, 0.1, 1, 0.9]}]}])");
    Camera& camera = *Camera::Main();
    // 0.1 * 720 = 72 and 0.9 * 720 = 648. Half that height, 324 pixels, shows 3.24 units, so a
    // unit is 100 pixels.
    EXPECT_EQ(camera.PixelRect(), Rect(0, 72, 1280, 648));
    // The middle of the camera's part lies at 640 and 72 + 324 = 396. The quarter turn makes world
    // up the right of the picture and world right its bottom: 6.4 units up are 640 pixels to the
    // right, and 3.24 units to the right lead down to 396 - 324 = 72. The third number is the
    // distance in front of the camera at z -10, so z 2 gives 12.
    struct {
        Vector3 world, screen, viewport;
    } cases[] = {
        {{10, 5, 0}, {640, 396, 10}, {0.5f, 0.5f, 10}},
        {{10, 11.4f, -10}, {1280, 396, 0}, {1, 0.5f, 0}}, // what is up in the world is on its right
        {{13.24f, 5, 2}, {640, 72, 12}, {0.5f, 0, 12}},
    };
    auto near = [](Vector3 a, Vector3 b) { return Distance(a, b) < 1e-3f; };
    for (const auto& [place, screen, viewport] : cases) {
        EXPECT_TRUE(near(camera.WorldToScreenPoint(place), screen));
        EXPECT_TRUE(near(camera.ScreenToWorldPoint(screen), place));
        EXPECT_TRUE(near(camera.WorldToViewportPoint(place), viewport));
        EXPECT_TRUE(near(camera.ViewportToWorldPoint(viewport), place));
    }
    // The ray starts 0.3 in front of the camera, not at its own z of -10.
    EXPECT_TRUE(near(camera.ScreenPointToRay({640, 396}).origin, {10, 5, -9.7f}));
    // The turn swaps the sides: the half-height 3.24 lies along x, the half-width 6.4 along y.
    EXPECT_NEAR(camera.View().extents.x, 3.24f, 1e-4f);
    EXPECT_NEAR(camera.View().extents.y, 6.4f, 1e-4f);
}

TEST_F(DrawingTest, CanvasesFitTheScreen) {
    Load(R"([{"name": "main", "tag": "MainCamera", "position": [3, 0, -10],
              "components": [{"type": "Camera", "orthographicSize": 4, "rect": [0, 0, 1, 0.5]}]},
             {"name": "screen", "rect": {}, "components": [{"type": "Canvas"}], "children": [
                {"name": "corner", "rect": {"anchorMin": [1, 1], "anchorMax": [1, 1]}}]},
             {"name": "view", "rect": {}, "components": [{"type": "Canvas", "space": "Camera"}]}])");
    auto& canvas = Find<Canvas>("screen");
    auto& size = Find<ElementRect>("screen");
    // The canvas is laid out for 1280 by 720. Expand takes the smaller ratio, so that the whole
    // area stays visible: 1024 / 1280 = 0.8, and 768 / 0.8 = 960. Shrink takes the larger: 1600 /
    // 1280 = 1.25, and 720 / 1.25 = 576. A screen of 0 by 0 keeps the scale and size of the case
    // before it, so the order of the last two matters.
    struct {
        int width, height;
        ScreenMatch match;
        float scale;
        Vector2 size;
    } cases[] = {
        {1280, 720, ScreenMatch::Expand, 1, {1280, 720}},     {2560, 1440, ScreenMatch::Expand, 2, {1280, 720}},
        {1024, 768, ScreenMatch::Expand, 0.8f, {1280, 960}},  {1600, 720, ScreenMatch::Expand, 1, {1600, 720}},
        {1600, 720, ScreenMatch::Shrink, 1.25f, {1280, 576}}, {0, 0, ScreenMatch::Shrink, 1.25f, {1280, 576}},
    };
    for (const auto& each : cases) {
        SetScreen(each.width, each.height);
        canvas.screenMatch = each.match;
        Run(0.01f);
        EXPECT_NEAR(Distance(size.Size(), each.size), 0, 1e-3f) << each.width;
        EXPECT_FLOAT_EQ(size.LocalScale().x, each.scale) << each.width;
        // World positions on a screen canvas are pixels, so the upper right corner equals the
        // screen's size.
        if (each.width) EXPECT_EQ(Find<Transform>("corner").Position(), Vector3(float(each.width), float(each.height)));
    }

    SetScreen(1280, 720); // half of it for the camera: 32 by 8 units of the world
    Run(0.01f);
    auto corners = Find<ElementRect>("view").WorldCorners();
    // The camera's part measures 1280 by 360 pixels. Its half-height 4 times 1280 / 360 = 32 / 9
    // gives a half-width of about 14.22, so around the camera's x of 3 the canvas runs from about
    // -11.22 to 17.22.
    EXPECT_NEAR(Distance(corners[0], Vector3(3 - 4 * 32 / 9.0f, -4)), 0, 1e-4f);
    EXPECT_NEAR(Distance(corners[2], Vector3(3 + 4 * 32 / 9.0f, 4)), 0, 1e-4f);
}

TEST_F(DrawingTest, WhatNobodySeesIsNotDrawn) {
    // Mask 5 has bits 0 and 2, so layer 1 is hidden. The right half of the screen is 640 by 720
    // pixels, which makes the half-width 5 * 640 / 720, about 4.44 units.
    Load(R"([{"name": "main", "tag": "MainCamera", "components": [
                {"type": "Camera", "orthographicSize": 5, "cullingMask": 5, "rect": [0.5, 0, 0.5, 1], "backgroundColor": [1, 0, 0]}]},
             {"name": "seen", "position": [4, 0], "components": [{"type": "Probe"}]},
             {"name": "touching", "position": [5.2, 5.5], "layer": 2, "components": [{"type": "Probe"}]},
             {"name": "beside", "position": [5.5, 0], "components": [{"type": "Probe"}]},
             {"name": "otherLayer", "layer": 1, "components": [{"type": "Probe"}]},
             {"name": "wide", "scale": [100, 1, 1], "components": [{"type": "SpriteRenderer", "sprite": "white", "sortingOrder": 1}]}])");
    Image picture = Draw();
    EXPECT_EQ(Find<Probe>("seen").drawn, 1);
    // Its centre lies outside, but the box begins at 5.2 - 1 = 4.2 and 5.5 - 1 = 4.5, within 4.44
    // and 5.
    EXPECT_EQ(Find<Probe>("touching").drawn, 1);
    // This box begins at 5.5 - 1 = 4.5, just beyond 4.44.
    EXPECT_EQ(Find<Probe>("beside").drawn, 0);
    EXPECT_EQ(Find<Probe>("otherLayer").drawn, 0);
    EXPECT_EQ(picture.At(639, 360), Color32(0, 0, 0)) << "outside the camera's part";
    // The wide sprite reaches past the camera's part and is cut off exactly at its first column,
    // 640.
    EXPECT_EQ(picture.At(640, 360), Color32(255, 255, 255));
    EXPECT_EQ(picture.At(640, 10), Color32(255, 0, 0));
}

TEST_F(DrawingTest, EndlessTilesAreAnErrorNotAHang) {
    Load(R"([{"name": "main", "tag": "MainCamera", "components": [{"type": "Camera"}]},
             {"name": "belt", "components": [{"type": "SpriteRenderer", "sprite": "belt", "drawMode": "Tiled", "size": [1e12, 2]}]}])");
    Draw();
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("more than 10000 tiles")));
}

TEST_F(DrawingTest, ARepeatedPictureHasNoSeams) {
    // Half-height 6 makes 720 / 12 = 60 pixels to a unit; the belt, 40 units or 2400 pixels long,
    // reaches beyond both edges of the screen.
    Load(R"([{"name": "main", "tag": "MainCamera", "components": [{"type": "Camera", "orthographicSize": 6}]},
             {"name": "belt", "components": [{"type": "SpriteRenderer", "sprite": "belt", "drawMode": "Tiled", "size": [40, 2]}]}])");
    Image still = Draw();
    const int width = int(Assets::Get<Sprite>("belt").pixels.width); // a pixel of it is one of the screen
    for (int moved : {1, 500, 1100, -300}) {
        // The offset counts in whole tiles, so a shift in pixels is divided by the width of the
        // picture.
        Find<SpriteRenderer>("belt").material.textureOffset.x = float(moved) / float(width);
        Image picture = Draw();
        int wrong = 0;
        // The belt is 2 units or 120 pixels high and fills rows 300 to 419; its upper and lower
        // edges are left out.
        for (int y = 310; y < 410; ++y)
            for (int x = 0; x < 1280; ++x) {
                // Column x now shows what column x + moved showed before. Where that lies off the
                // screen, the same place one tile away is taken: with -300, column 100 looks at
                // -200 + width.
                int source = x + moved < 0 ? x + moved + width : x + moved >= 1280 ? x + moved - width : x + moved;
                if (source < 0 || source >= 1280) continue; // not in the first picture
                Color32 a = picture.At(x, y), b = still.At(source, y);
                // Adds 1 for a pixel whose three channels together differ by more than 12, which
                // leaves room for rounding.
                wrong += std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b) > 12;
            }
        EXPECT_EQ(wrong, 0) << moved;
    }

    Camera& camera = *Camera::Main();
    camera.orthographicSize = 6.8f; // between the pixels, nothing may shine through where two tiles meet
    for (float offset : {0.2137f, 0.6f, 0.7771f}) {
        Find<SpriteRenderer>("belt").material.textureOffset.x = offset;
        // A gap would take on the colour behind it, so equal rows on red and on green show that
        // the belt covers each pixel completely.
        camera.backgroundColor = {1, 0, 0};
        Image onRed = Draw();
        camera.backgroundColor = {0, 1, 0};
        Image onGreen = Draw();
        for (int x = 0; x < 1280; ++x) ASSERT_EQ(onRed.At(x, 360), onGreen.At(x, 360)) << x;
    }
}

TEST_F(DrawingTest, EverythingOnce) {
    Load(Show);
    Image picture = Draw();
    SaveImage(ORVEL_CONTENT "/../drawing.png", picture); // for a look at it
    // Nested covers columns 1000 to 1100 and rows 420 to 520, Covered 1040 to 1140 and 450 to 550.
    // This pixel lies in both: Covered comes later in the tree, but the nested canvas wins with
    // its order of 3. The next pixel lies in Covered alone.
    EXPECT_EQ(picture.At(1080, 500), Color32(Color{0.3f, 0.7f, 0.9f})) << "a canvas with a higher order";
    EXPECT_EQ(picture.At(1120, 530), Color32(Color{0.9f, 0.4f, 0.4f}));
    // The middle of the button, which its group draws at an alpha of 0.4, so that the panel shows
    // through.
    EXPECT_GT(picture.At(1030, 620).b, 100) << "a pale button on a light panel";
}

} // namespace
