/*
 * Checks the size that one screen pixel has in world units, or in the units of a given transform,
 * for an orthographic camera far from the origin.
 */
#include "foundation/scene/CameraExtensions.h"

#include "corvane/EngineFixture.h"

using namespace Corvane;
using namespace Orvel::ToolKit;

using CameraExtensionsTest = EngineTest;

TEST_F(CameraExtensionsTest, MeasuresAPixelWhereverTheCameraIs) {
    Camera& camera = Make<Camera>();
    camera.rect = {0.2f, 0, 0.3f, 0.5f};
    camera.GetTransform().SetPosition({50'000, 0, -10});
    const float pixel = 2 * camera.orthographicSize / (float(Screen::height) / 2);
    EXPECT_LT(Distance(GetPixelSize(camera, nullptr, 7), {pixel, pixel}), 1e-6f);

    Transform& turned = world.Create("turned").GetTransform();
    turned.SetLocalScale({2, -4, 1});
    turned.SetLocalEulerAngles({0, 0, 90});
    // After the quarter turn screen x runs along local y, so x is divided by 4 and y by 2, both
    // without sign.
    EXPECT_LT(Distance(GetPixelSize(camera, &turned), {pixel / 4, pixel / 2}), 1e-6f);
    turned.SetLocalScale({2, -4}); // without any depth
    EXPECT_LT(Distance(GetPixelSize(camera, &turned), {pixel / 4, pixel / 2}), 1e-6f);
}
