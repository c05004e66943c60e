/*
 * Taps on canvases with a simulated finger and checks which object answers. Sheet reads a canvas
 * with one listening child from JSON, Tapped plays a press and a release in two frames, and the
 * cases vary sorting order, cameras and parents. Fixture coordinates count from the middle of the
 * screen while overlay positions are pixels from its corner, so (100, 0) and (740, 360) mean the
 * same place and confusing them shows up as a wrong hit.
 */
#include "corvane/input/PointerEvents.h"
#include "corvane/physics/Physics2D.h"
#include "corvane/ui/Canvas.h"
#include "media/input/PointerFixture.h"

using namespace Corvane;

namespace {

class CanvasPointerTest : public PointerFixture {
protected:
    /// With a listener of its name, 100 units right of its middle.
    Canvas& Sheet(const std::string& name, int sortingOrder = 0, const std::string& collider = "BoxCollider2D") {
        SceneObject& root =
            Read(R"({"name": "Root", "rect": {}, "components": [{"type": "Canvas"}], "children": [{"name": ")" + name +
                 R"(", "rect": {"anchoredPosition": [100, 0]}, "components": [{"type": "Picture"},
            {"type": "Listener"}, {"type": ")" +
                 collider + R"(", "size": [80, 80]}]}]})");
        root.Get<Canvas>()->sortingOrder = sortingOrder;
        return *root.Get<Canvas>();
    }
    // The first Heard drops what the press caused. A release gives "click high, up high", which
    // the cut at the comma turns into "click high"; without a comma, find returns npos and the
    // whole text comes back, empty if nothing was hit.
    std::string Tapped(Vector2 at) {
        Frame({At(Kind::TouchBegan, 1, at)});
        Heard();
        Frame({At(Kind::TouchEnded, 1, at)});
        const std::string heard = Heard();
        return heard.substr(0, heard.find(','));
    }
};

TEST_F(CanvasPointerTest, TheTopmostOverlayComesBeforeAllThatCamerasShow) {
    // One unit before the camera at z -10, so that nearness to the camera would favour it over the
    // overlays if that counted.
    Place("world", {100, 0, -9});
    Canvas &high = Sheet("high", 10), &box = Sheet("box", 5, "BoxCollider");
    Sheet("low");
    EXPECT_EQ(Tapped({100, 0}), "click high");
    high.enabled = false;
    EXPECT_EQ(Tapped({100, 0}), "click box");
    box.Owner().SetActive(false);
    EXPECT_EQ(Tapped({100, 0}), "click low");
}

TEST_F(CanvasPointerTest, NoCameraTakesPixelsForUnitsOfTheWorld) {
    Sheet("flat");
    Sheet("box", 0, "BoxCollider");
    // Now the camera looks at the spot where the sheets would lie if their pixels were taken for
    // world units.
    camera->GetTransform().SetPosition({740, 360, -10});
    EXPECT_EQ(Tapped({}), "");
    EXPECT_THAT(Physics2D::At({740, 360}), testing::IsEmpty());
    EXPECT_FALSE(Physics2D::Raycast({{0, 360}, {1, 0}}, 5000).collider);
}

TEST_F(CanvasPointerTest, AnOverlayStaysOnTheScreenWhateverItHangsBelow) {
    Transform& eye = camera->GetTransform();
    Sheet("sheet").GetTransform().SetParent(&eye, false);
    eye.SetPosition({300, -200, -10});
    eye.SetLocalEulerAngles({0, 0, 30});
    eye.SetLocalScale({2, 2, 1});
    Frame();
    EXPECT_LT(Distance(world.FindByPath("sheet")->GetTransform().Position(), Vector3(740, 360)), 0.01f);
    // This is near a corner of the collider, which spans 60 to 140 and -40 to 40. If the camera's
    // turn of 30 degrees reached the sheet, the point would fall outside it.
    EXPECT_EQ(Tapped({135, 35}), "click sheet");
    EXPECT_EQ(Tapped({145, 0}), "");
}

TEST_F(CanvasPointerTest, TheCanvasOfACameraIsTouchedThroughThatOneOnly) {
    Camera& own = MakeCamera();
    // A tenth of the main camera's size: the child 100 pixels from the middle is then only 10
    // world units away from it, which the main camera would show at pixel 10.
    own.orthographicSize = 36;
    own.depth = -1;
    camera->clearMode = ClearMode::Nothing;
    Canvas& canvas = Sheet("sheet");
    canvas.GetTransform().SetParent(&camera->GetTransform());
    canvas.ShowThrough(own, 1);
    // The camera stands at z -10 and the canvas is shown at distance 1 from it.
    EXPECT_FLOAT_EQ(canvas.GetTransform().Position().z, -9);
    EXPECT_EQ(Tapped({100, 0}), "click sheet");
    EXPECT_EQ(Tapped({10, 0}), "") << "where the other camera would see it";
}

TEST_F(CanvasPointerTest, ItsCollidersKeepNoPressFromItInACameraAbove) {
    Camera& own = MakeCamera();
    own.depth = -1;
    camera->clearMode = ClearMode::Nothing;
    Sheet("sheet").ShowThrough(own, 1);
    Frame();
    EXPECT_TRUE(PointerEvents::IsOverInterface({740, 360}));
}

} // namespace
