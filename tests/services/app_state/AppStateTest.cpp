/*
 * Tests the state of a running app: screen sleep, view modes, the shape of the screen and the
 * container that fits the UI to the camera. The fixture launches the app on a 1280 by 720 screen,
 * and tests then change the screen, the camera or the state. View changes are heard through the
 * messenger, and the container follows the camera over the frames that Run plays. Screen size is
 * global, so the fixture puts it back at the end.
 */
#include "corvane/system/Messenger.h"
#include "services/app_config/AMEvents.h"
#include "services/app_config/AppFixture.h"
#include "services/app_state/AdaptiveUIContainer.h"

namespace Orvel::ToolKit::App {
namespace {

using namespace Corvane;
using enum ZomaAppUIViewMode;
using testing::ElementsAre;

class AppStateTest : public AppTest {
public:
    void Hear(ZomaAppUIViewMode mode) { heard.push_back(mode); }

protected:
    AppStateTest() {
        // The size is set before the launch so that the app starts with a known shape.
        Resize(1280, 720);
        Launch();
    }
    ~AppStateTest() override { Resize(1280, 720); }

    static AppState& State() { return AppState::instance(); }
    static void Resize(int width, int height) {
        Screen::width = width, Screen::height = height;
        // Makes the new size count at the next question about the shape.
        ScreenUtilities::ResetAspect();
    }
    // UiContainer looks for a main camera, hence the tag; without one it throws.
    Camera& MakeCamera(float size) {
        auto& camera = Make<Camera>();
        camera.Owner().tag = "MainCamera";
        camera.orthographicSize = size;
        return camera;
    }
    std::vector<ZomaAppUIViewMode> heard;
};

TEST_F(AppStateTest, TheScreenSleepsAsTheSettingsSay) {
    EXPECT_EQ(ScreenSleep::Timeout(), ScreenSleep::SystemSetting);
    Launch(R"({"ui": {"sleepTimeout": -1}})");
    EXPECT_EQ(ScreenSleep::Timeout(), ScreenSleep::Never);
    // A timeout that is not supported leaves the system's setting in force and is named in a log
    // line.
    Launch(R"({"ui": {"sleepTimeout": 30}})");
    EXPECT_EQ(ScreenSleep::Timeout(), ScreenSleep::SystemSetting);
    EXPECT_THAT(TakeLines(), ElementsAre(testing::HasSubstr("30")));
}

TEST_F(AppStateTest, TellsOfChangedViewsButNotOfAReset) {
    Messenger::Add(AMEvents::uiViewMode, this, &AppStateTest::Hear);
    State().SetUiViewMode(DummyView);
    // Setting the same mode again sends no message.
    State().SetUiViewMode(DummyView);
    // DummyView alone does not count as a shown view; together with another mode it does.
    EXPECT_FALSE(State().IsShowUIView());
    State().SetUiViewMode(DummyView | ParentalGateView);
    EXPECT_TRUE(State().IsShowUIView() && State().IsShowParentalGate() && !State().IsShowFadingView());

    State().lockWidgets = true;
    bool wasClear = false;
    // Listeners must find the state already cleared. The lock and the view are therefore read
    // inside the callback, not after it.
    State().OnReset.Add(this, [&] { wasClear = !State().lockWidgets && !State().IsShowDummyView(); });
    State().ResetState();
    EXPECT_TRUE(wasClear);
    EXPECT_THAT(heard, ElementsAre(DummyView, DummyView | ParentalGateView));
}

// 1100 by 1000 is no known shape and is not kept, so the next size is looked at afresh. 16:9 is
// known and stays, even on a 4:3 screen, until ResetState.
TEST_F(AppStateTest, KeepsAKnownShapeUntilItIsReset) {
    Resize(1100, 1000);
    EXPECT_EQ(State().aspect(), ZomaAppAspectRatio::AspectOthers);
    Resize(1280, 720);
    EXPECT_EQ(State().aspectIndex(), 3);
    EXPECT_EQ(State().aspect(), ZomaAppAspectRatio::Aspect16by9);
    Resize(1024, 768);
    EXPECT_EQ(State().aspectIndex(), 3);
    EXPECT_EQ(State().aspect(), ZomaAppAspectRatio::Aspect16by9);
    State().ResetState();
    EXPECT_EQ(State().aspectIndex(), 0);
    EXPECT_EQ(State().aspect(), ZomaAppAspectRatio::Aspect4by3);
}

TEST_F(AppStateTest, FindsTheContainerBelowTheCameraOrMakesOne) {
    EXPECT_THROW(State().UiContainer(), Error);
    Transform& camera = MakeCamera(5).GetTransform();
    // The container is found at any depth below the camera, here as a grandchild.
    SceneObject& authored = world.Create("UIContainer", &world.Create("between", &camera).GetTransform());
    EXPECT_EQ(&State().UiContainer(), &authored);

    world.Destroy(&authored);
    // The destroyed container is gone once the world has run; then a new one is made, directly
    // below the camera.
    Run(0.05f);
    SceneObject& made = State().UiContainer();
    EXPECT_EQ(made.GetTransform().Parent(), &camera);
    EXPECT_EQ(made.GetTransform().LocalPosition(), Vector3(0, 0, 10));
    EXPECT_TRUE(made.Get<AdaptiveUIContainer>());
}

TEST_F(AppStateTest, TheContainerFollowsZoomAndShape) {
    Resize(1790, 1000);
    Camera& camera = MakeCamera(341);
    Transform& rig = world.Create("rig").GetTransform();
    // The camera hangs on a raised rig, so its height of 6 has to enter the container's position.
    camera.GetTransform().SetParent(&rig);
    rig.SetLocalPosition({0, 6, 0});
    Transform& container = State().UiContainer().GetTransform();
    Messenger::Send(AMEvents::uiCameraSizeToUIView); // too early
    Run(0.05f);
    EXPECT_EQ(container.LocalScale(), Vector3(0.5f, 0.5f, 0.5f));
    // Works out to -40, with the rig's 6 included.
    EXPECT_EQ(container.LocalPosition(), Vector3(0, (682 - 768 + 6) / 2, 10));

    // A change of 0.05 is too small to be followed, so the scale stays at exactly 0.5; four times
    // the first size then gives four times the scale.
    camera.orthographicSize = 341.05f;
    Run(0.05f);
    EXPECT_EQ(container.LocalScale().x, 0.5f);
    camera.orthographicSize = 1364;
    Run(0.05f);
    EXPECT_EQ(container.LocalScale().x, 2);

    Resize(3580, 1000);
    camera.orthographicSize = 1800;
    // Once the container has started, the message adapts it at once, without a frame in between.
    // On this much wider screen the depth keeps scale 1, and the height is (900 - 768 + 6) * 2 =
    // 276.
    Messenger::Send(AMEvents::uiCameraSizeToUIView);
    EXPECT_EQ(container.LocalScale(), Vector3(4, 4, 1));
    EXPECT_EQ(container.LocalPosition().y, (900 - 768 + 6) * 2);
}

TEST_F(AppStateTest, AContainerThatIsHiddenInItsFirstFrameAdaptsWhenItIsBack) {
    MakeCamera(341);
    SceneObject& container = State().UiContainer();
    // Hides the container in the middle of its first frame, before it has adapted. The adaptation
    // must be made up for when it is active again.
    world.Frame(0.01f, [&] { container.SetActive(false); });
    container.SetActive(true);
    Run(0.05f);
    EXPECT_EQ(container.GetTransform().LocalScale().x, 0.5f);
}

} // namespace
} // namespace Orvel::ToolKit::App
