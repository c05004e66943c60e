/*
 * Sets the screen to landscape, square and upright sizes and checks the aspect, the camera size
 * and the placement of objects that ScreenUtilities works out. Sizes are changed through Turn,
 * which writes the global screen and then calls ResetAspect, so each check starts from the size
 * just set. The fixture's destructor goes the same way back to the former size.
 */
#include "foundation/device/ScreenUtilities.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Register.h"
#include "corvane/system/Device.h"

namespace Orvel::ToolKit {
namespace {

using Corvane::Camera;
using Corvane::Screen;
using Corvane::ThisDevice;
using Corvane::Vector3;
using enum ZomaAppAspectRatio;

class ScreenShape : public EngineTest {
protected:
    ScreenShape() { Corvane::Register<Camera>(); }
    const int formerWidth = Screen::width, formerHeight = Screen::height;
    ~ScreenShape() override {
        Turn(formerWidth, formerHeight);
        ThisDevice().isDevelopmentBuild = false;
    }
    static void Turn(int width, int height) {
        Screen::width = width;
        Screen::height = height;
        ScreenUtilities::ResetAspect();
    }
    // Tests that need a main camera call this themselves, because one of them first checks what
    // happens without any: ScaleUnitToPoint then throws NullReference.
    Camera& MakeMainCamera() {
        Camera& camera = Make<Camera>();
        camera.Owner().tag = "MainCamera";
        return camera;
    }
};

TEST_F(ScreenShape, HasAShapeAndAsksForACameraSize) {
    // The way the screen is held matters, not just its proportions: 2340 by 1080 is Aspect195by90
    // with size 900, yet 1080 by 2340 is AspectOthers with 1024 * 0.5625 * 2340 / 1080 = 1248. A
    // square counts as Aspect5by4, although the slightly wider 1150 by 1000 is AspectOthers.
    struct {
        int width, height;
        ZomaAppAspectRatio shape;
        float cameraSize;
    } cases[] = {{1920, 1080, Aspect16by9, 682},
                 {1190, 700, Aspect16by9, 682}, // 1.7 exactly: the limit belongs to the wider shape
                 {1600, 1000, Aspect16by10, 682},
                 {1500, 1000, Aspect3by2, 682},
                 {1024, 768, Aspect4by3, 768},
                 {1280, 1024, Aspect5by4, 768 * 1.33333f / 1.25f},
                 {1150, 1000, AspectOthers, 768 * 1.33333f / 1.15f},
                 {2340, 1080, Aspect195by90, 900},
                 {1000, 1000, Aspect5by4, 1024 * 1.33333f},
                 {800, 1000, Aspect5by4, 1024 * 0.75f / 0.8f},
                 {768, 1024, Aspect4by3, 1024},
                 {1080, 1920, Aspect16by9, 1152},
                 {1080, 2340, AspectOthers, 1024 * 0.5625f * 2340 / 1080}};
    Camera& camera = MakeMainCamera();
    for (auto [width, height, shape, cameraSize] : cases) {
        Turn(width, height);
        EXPECT_EQ(ScreenUtilities::GetAspectRatio(), shape) << width << " by " << height;
        // Asking with a camera must give the same shape as asking without one.
        EXPECT_EQ(ScreenUtilities::GetAspectRatio(&camera), shape);
        EXPECT_FLOAT_EQ(ScreenUtilities::CalculateCameraSizeToUIView(), cameraSize) << width << " by " << height;
    }
}

TEST_F(ScreenShape, OfAnUnusualShapeHasIndexZero) {
    Turn(2340, 1080);
    EXPECT_EQ(ScreenUtilities::GetAspectRatioToIndex(), 0);
    // The index is zero in either kind of build; a development build also logs an error, which
    // names the shape and its own index, 4.
    ThisDevice().isDevelopmentBuild = true;
    EXPECT_EQ(ScreenUtilities::GetAspectRatioToIndex(), 0);
    EXPECT_THAT(TakeErrors(), testing::ElementsAre("This aspect ratio is not supported: Aspect195by90 (index = 4)."));
    Turn(1920, 1080);
    EXPECT_EQ(ScreenUtilities::GetAspectRatioToIndex(), 3);
}

TEST_F(ScreenShape, PlacesTheInterfaceByTheMainCamera) {
    Turn(1920, 1080);
    EXPECT_THROW(ScreenUtilities::ScaleUnitToPoint(), Corvane::NullReference);
    Camera& camera = MakeMainCamera();
    camera.orthographicSize = 384;
    // The orthographic size is half the height of the view, so the lower edge lies at 2 - 384 =
    // -382. The position for the interface takes that y, the camera's x and a depth of zero.
    camera.GetTransform().SetPosition({1, 2, -10});
    EXPECT_EQ(ScreenUtilities::ScaleUnitToPoint(), 0.5f);
    EXPECT_EQ(ScreenUtilities::ScaleUnitToPointForLandscapeLargerThan4By3(), 0.5625f);
    EXPECT_EQ(ScreenUtilities::CalculatePositionToUIView(), Vector3(1, 2 - 384, 0));

    Corvane::Transform& plane = world.Create("plane").GetTransform();
    plane.SetPosition({5, 6, 7});
    // Just the depth of the plane changes, and it is measured from the camera at z = -10: by
    // default the plane lands 0.5 beyond it, with false 2000.5 beyond it.
    ScreenUtilities::SetObjectPlane(plane);
    EXPECT_EQ(plane.Position(), Vector3(5, 6, -9.5f));
    ScreenUtilities::SetObjectPlane(plane, false);
    EXPECT_EQ(plane.Position(), Vector3(5, 6, 1990.5f));
}

} // namespace
} // namespace Orvel::ToolKit
