/*
 * Draws and drags a scroll view whose content is larger than itself. One test counts coloured
 * pixels in the picture of a headless window, the other feeds touches and reads the vertical
 * position, where 1 is the top of the content and 0 its end. Both count on a picture of 1280 by
 * 720 with its middle at 640, 360, which puts the centre of the view at 540, 260.
 */
#include "corvane/ui/ScrollView.h"

#include "corvane/EngineFixture.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Drawing.h"
#include "corvane/input/Input.h"
#include "corvane/platform/Window.h"
#include "corvane/ui/Canvas.h"

using namespace Corvane;

namespace {

/// A window of 200 by 100 pixels, from 440, 210 to 640, 310 of the picture, on a red content of 400 by 300. A green
/// element comes after it.
class ScrollViewTest : public EngineTest {
protected:
    // The content's centre is 100 below that of the view, and half its height is 150, so its top
    // lies 50 above the view's centre, just at the upper edge. The view thus begins at position 1.
    SceneObject& root = Read(R"({"name": "Scene", "children": [
        {"name": "Camera", "tag": "MainCamera", "position": [0, 0, -10],
         "components": [{"type": "Camera", "backgroundColor": [0, 0, 0]}]},
        {"name": "Canvas", "rect": {}, "components": [{"type": "Canvas"}], "children": [
            {"name": "Window", "rect": {"anchoredPosition": [-100, 100], "sizeDelta": [200, 100]},
             "components": [{"type": "ScrollView", "content": "#content"}], "children": [
                {"name": "Content", "id": "content", "rect": {"anchoredPosition": [0, -100], "sizeDelta": [400, 300]},
                 "components": [{"type": "Picture", "color": [1, 0, 0]}]}]},
            {"name": "After", "rect": {"anchoredPosition": [400, 0]},
             "components": [{"type": "Picture", "color": [0, 1, 0]}]}]}]})");
    ScrollView& view = *root.GetInChildren<ScrollView>();

    float Drag(Vector2 from, float up) {
        using Kind = DeviceEvent::Kind;
        // Input takes places as shares of the screen, counted from the top, so a finger that moves
        // up ends at a smaller y. Both touches are fed before the one frame, so the end of the
        // touch has to carry the whole movement.
        const Vector2 size{1280, 720}, to = from - Vector2(0, up);
        Input::Feed({Kind::TouchBegan, 0, {from.x / size.x, from.y / size.y}, {}});
        Input::Feed({Kind::TouchEnded, 0, {to.x / size.x, to.y / size.y}, {}});
        Run(0.05f);
        return view.VerticalNormalizedPosition();
    }
};

TEST_F(ScrollViewTest, ShowsItsContentOnlyInsideItself) {
    Window window({.title = "Test", .headless = true});
    for (CanvasSpace space : {CanvasSpace::Overlay, CanvasSpace::Camera}) {
        root.GetInChildren<Canvas>()->space = space;
        // The view is off in the first round and on in the second, and the content must be cut in
        // both.
        view.enabled = !view.enabled;
        Run(0.05f);
        DrawFrame(window.GetPainter());
        const Image picture = window.Picture();
        // The content has 400 by 300 pixels, so exactly 200 * 100 red ones mean that the rest is
        // cut. The green element must keep its full 100 by 100, or the cutting would have reached
        // beyond the content.
        EXPECT_EQ(std::ranges::count(picture.pixels, Color32(255, 0, 0)), 200 * 100);
        EXPECT_EQ(picture.At(440, 210), Color32(255, 0, 0));
        EXPECT_EQ(picture.At(639, 309), Color32(255, 0, 0));
        EXPECT_EQ(std::ranges::count(picture.pixels, Color32(0, 255, 0)), 100 * 100);
    }
}

TEST_F(ScrollViewTest, FollowsAFingerThatBeganInsideUpToTheEnds) {
    EXPECT_EQ(Drag({540, 400}, 50), 1); // on the hidden part
    // The content can move by 300 - 100 = 200, so 50 up gives 1 - 50 / 200 = 0.75. Each drag goes
    // on from where the one before ended: 250 more is stopped at 0, and 100 back gives 0.5.
    EXPECT_NEAR(Drag({540, 260}, 50), 0.75f, 0.001f);
    EXPECT_NEAR(Drag({540, 260}, 250), 0, 0.001f);
    EXPECT_NEAR(Drag({540, 260}, -100), 0.5f, 0.001f);
    view.enabled = false;
    EXPECT_NEAR(Drag({540, 260}, -100), 0.5f, 0.001f);
    view.enabled = true;
    EXPECT_NEAR(Drag({540, 260}, -400), 1, 0.001f);
}

} // namespace
