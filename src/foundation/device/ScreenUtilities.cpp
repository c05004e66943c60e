/*
 * Sorts width-to-height ratios into named shapes and derives scale, size and position for the
 * interface from them. The base aspect and base size are shared state: each is set from the
 * screen's orientation when first asked for and stays until ResetAspect, even if the screen turns
 * meanwhile. Most of the other functions measure a camera against that base size.
 */
#include "foundation/device/ScreenUtilities.h"

#include "corvane/core/Log.h"
#include "corvane/scene/Transform.h"
#include "corvane/system/Device.h"
#include "corvane/system/Format.h"

#include <optional>
#include <span>

namespace Orvel::ToolKit::ScreenUtilities {

using Corvane::Screen;
using enum ZomaAppAspectRatio;

namespace {

std::optional<float> baseAspect, baseSize;

bool IsScreenLying() { return Screen::width > Screen::height; }

const Camera& OrMain(const Camera* camera) { return camera ? *camera : Camera::RequireMain(); }

struct Shape {
    float from; // the smallest width by height that counts as this one
    ZomaAppAspectRatio ratio;
};
// Sorted from wide to narrow, because ShapeOf takes the first bound that is reached. Each bound
// lies a little below the exact ratio to allow for rounding: 16 by 10 is 1.6 and passes 1.59, but
// not 1.7.
constexpr Shape lying[] = {
    {1.7f, Aspect16by9}, {1.59f, Aspect16by10}, {1.49f, Aspect3by2}, {1.28f, Aspect4by3}, {1.2f, Aspect5by4}};
constexpr Shape standing[] = {
    {0.79f, Aspect5by4}, {0.74f, Aspect4by3}, {0.65f, Aspect3by2}, {0.61f, Aspect16by10}, {0.545f, Aspect16by9}};

ZomaAppAspectRatio ShapeOf(float aspect) {
    // Only lying screens get this shape, such as 19.5 by 9 with 2.17. A standing 9 by 19.5 is
    // 0.46, below the last bound, and ends as AspectOthers.
    if (aspect > 1.9f) return Aspect195by90;
    for (Shape shape : aspect > 1 ? std::span(lying) : std::span(standing))
        if (aspect >= shape.from) return shape.ratio;
    return AspectOthers;
}

} // namespace

float BaseAspect() {
    if (!baseAspect) baseAspect = IsScreenLying() ? 4 / 3.0f : 0.75f;
    return *baseAspect;
}
float BaseOrthographicSizeToUI() {
    if (!baseSize) baseSize = IsScreenLying() ? 768.0f : 1024.0f;
    return *baseSize;
}
void ResetAspect() {
    baseAspect.reset();
    baseSize.reset();
}

ZomaAppAspectRatio GetAspectRatio(const Camera* camera) {
    return ShapeOf(camera ? camera->Aspect() : float(Screen::width) / float(Screen::height));
}

int GetAspectRatioToIndex(const Camera* camera) {
    const ZomaAppAspectRatio ratio = GetAspectRatio(camera);
    const int index = int(ratio);
    // Shapes on both sides of the index range are refused: Aspect5by4 is -1 and Aspect195by90 is
    // 4.
    if (index >= 0 && index < CountTypeAspect) return index;
    if (Corvane::ThisDevice().isDevelopmentBuild)
        Corvane::Log(Corvane::LogLevel::Error,
                     Corvane::Format("This aspect ratio is not supported: {0} (index = {1}).", ratio, index));
    return 0;
}

float ScaleUnitToPoint(const Camera* camera) { return OrMain(camera).orthographicSize / BaseOrthographicSizeToUI(); }

float ScaleUnitToPointForLandscapeLargerThan4By3(const Camera* camera) {
    const Camera& used = OrMain(camera);
    // The comparison relies on the order of the enum's values. The resolved camera is passed on
    // because GetAspectRatio would measure the screen instead if it got null.
    const bool isLarger = used.Aspect() > 1 && GetAspectRatio(&used) >= Aspect3by2;
    return ScaleUnitToPoint(&used) * (isLarger ? 1.125f : 1);
}

float CalculateCameraSizeToUIView(const Camera* camera) {
    const Camera& used = OrMain(camera);
    const float aspect = used.Aspect(), base = BaseOrthographicSizeToUI();
    switch (GetAspectRatio(&used)) {
    case Aspect4by3: return base;
    case Aspect3by2:
    case Aspect16by10:
    case Aspect16by9: return aspect < 1 ? 1152 : 682;
    case Aspect195by90: return 900;
    // Size times aspect stays constant, so the visible width does too: lying at 1.25 with a base
    // of 768, the size is 768 * 1.33333 / 1.25, about 819.
    case Aspect5by4: return base * (aspect < 1 ? 0.75f : 1.33333f) / aspect;
    case AspectOthers: break;
    }
    // Only AspectOthers gets here. Very slim pictures keep the width of 9 by 16: at 0.4615 with a
    // base of 1024 the size is about 1248.
    if (aspect < 0.55f) return base * 0.5625f / aspect;
    return aspect < 1.25f ? base * 1.33333f / aspect : base;
}

Vector3 CalculatePositionToUIView(const Camera* camera, float planeZ) {
    return CalculatePositionToUIView(OrMain(camera).GetTransform().Position(), camera, planeZ);
}
Vector3 CalculatePositionToUIView(Vector3 basePosition, const Camera* camera, float planeZ) {
    // The difference in size shifts y: a camera of size 682 with a base of 768 gives -86.
    return basePosition + Vector3(0, OrMain(camera).orthographicSize - BaseOrthographicSizeToUI(), planeZ);
}

void SetObjectPlane(Corvane::Transform& plane, bool beforeCamera, const Camera* camera, float planeZ) {
    const Camera& used = OrMain(camera);
    Vector3 position = plane.Position();
    // The near position depends on the camera's z alone, while the far one is added to the
    // object's own z, so a second call moves it further.
    position.z = beforeCamera ? used.GetTransform().Position().z + planeZ : position.z + 2 * used.farClip;
    plane.SetPosition(position);
}

} // namespace Orvel::ToolKit::ScreenUtilities
