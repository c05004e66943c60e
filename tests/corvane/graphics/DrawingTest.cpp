#include "corvane/graphics/Drawing.h"

#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/DrawOrder.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/platform/SoftwarePainter.h"
#include "corvane/scene/SceneLoader.h"
#include "corvane/ui/Canvas.h"
#include "corvane/ui/Picture.h"

using namespace Corvane;
using testing::ElementsAre;

namespace {

/// Everything that can be drawn, once.
constexpr const char* Show = R"([
{"name": "Camera", "tag": "MainCamera", "position": [0, 0, -10],
 "components": [{"type": "Camera", "orthographicSize": 6.8, "backgroundColor": [0.98, 0.85, 0.6]}]},
{"name": "Wall", "position": [0, 2.5], "components": [{"type": "SpriteRenderer", "sprite": "wall", "sortingOrder": -10}]},
{"name": "Window", "position": [0, 3.4], "components": [{"type": "SpriteRenderer", "sprite": "window", "sortingOrder": -9}]},
{"name": "Counter", "position": [0, 0.2], "components": [{"type": "SpriteRenderer", "sprite": "counter", "sortingOrder": 5}]},
{"name": "Panda", "position": [-6.7, 0.15], "components": [{"type": "SpriteRenderer", "sprite": "body_skin1"}], "children": [
    {"name": "Head", "position": [0, 3.25], "components": [{"type": "SpriteRenderer", "sprite": "head_panda", "sortingOrder": 1}]},
    {"name": "Bubble", "position": [1.35, 3.4], "components": [{"type": "SpriteRenderer", "sprite": "bubble", "sortingOrder": 6}]},
    {"name": "Dish", "position": [2.41, 5.48], "scale": [0.76, 0.76, 1],
     "components": [{"type": "SpriteRenderer", "sprite": "burger", "sortingOrder": 7}]},
    {"name": "Patience", "position": [2.41, 4.4], "scale": [0.018867, 0.018867, 1],
     "rect": {"sizeDelta": [93, 15]}, "components": [{"type": "Canvas", "space": "World", "sortingOrder": 7}], "children": [
        {"name": "Back", "rect": {"anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [0, 0]},
         "components": [{"type": "Picture", "sprite": "bar", "drawMode": "Sliced", "color": [0.9, 0.88, 0.94]}]},
        {"name": "Fill", "rect": {"anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [0, 0]},
         "components": [{"type": "Picture", "sprite": "bar", "drawMode": "Sliced", "color": [0.35, 0.79, 0.42], "fillAmount": 0.7}]}]}]},
{"name": "Fox", "position": [0, 0.15], "components": [{"type": "SpriteRenderer", "sprite": "body_skin2"}], "children": [
    {"name": "Head", "position": [0, 3.25], "components": [{"type": "SpriteRenderer", "sprite": "head_fox", "sortingOrder": 1}]},
    {"name": "Crown", "position": [0, 5], "rotation": 15, "components": [{"type": "SpriteRenderer", "sprite": "crown", "sortingOrder": 2}]}]},
{"name": "Belt", "position": [0, -2.1], "components": [{"type": "SpriteRenderer", "sprite": "belt", "sortingOrder": 6,
    "drawMode": "Tiled", "size": [34, 2], "material": {"textureOffset": [0.3, 0]}}]},
{"name": "Belt 2", "position": [0, -4.55], "components": [{"type": "SpriteRenderer", "sprite": "belt_left", "sortingOrder": 6,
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

class DrawingTest : public ContentTest {
protected:
    DrawingTest() { Content::AddFolder(ORVEL_CONTENT); }

    SoftwarePainter painter;
    std::optional<Atlas> atlas;
};

TEST_F(DrawingTest, Show) {
    atlas.emplace();
    WriteContent("scenes/Show.json", Show);
    auto task = SceneLoader::Load("Show");
    Run(0.05f);
    DrawFrame(painter);
    SaveImage("/tmp/show.png", painter.Picture());
}

} // namespace
