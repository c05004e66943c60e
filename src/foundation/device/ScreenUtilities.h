#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/graphics/Camera.h"

namespace Orvel::ToolKit {

/// The shape of a screen or of a camera's picture. Those from 0 to 3 serve as indices, too.
enum class ZomaAppAspectRatio {
    AspectOthers = -2,
    Aspect5by4 = -1,
    Aspect4by3 = 0,
    Aspect3by2 = 1,
    Aspect16by10 = 2,
    Aspect16by9 = 3,
    Aspect195by90 = 4
};
ENUM_NAMES(ZomaAppAspectRatio, AspectOthers, Aspect5by4, Aspect4by3, Aspect3by2, Aspect16by10, Aspect16by9,
           Aspect195by90)

/// How the interface fits the screen. Where a camera may be left out, the main one is meant; without any these throw.
namespace ScreenUtilities {

using Corvane::Camera;
using Corvane::Vector3;

inline constexpr int CountTypeAspect = 4; // the shapes that serve as indices

// What the interface was drawn for: 4 by 3, lying or standing as the screen does. Kept until ResetAspect.
float BaseAspect();
float BaseOrthographicSizeToUI();
void ResetAspect();

/// The shape of a camera's picture, or, without one, of the screen.
ZomaAppAspectRatio GetAspectRatio(const Camera* camera = nullptr);
/// The same as an index; 0 for a shape that has none, which development builds log.
int GetAspectRatioToIndex(const Camera* camera = nullptr);

/// How large the camera's picture is, compared with what the interface was drawn for.
float ScaleUnitToPoint(const Camera* camera = nullptr);
/// The same, an eighth larger on lying screens that are wider than 4 by 3.
float ScaleUnitToPointForLandscapeLargerThan4By3(const Camera* camera = nullptr);

/// The size that a camera for the interface needs.
float CalculateCameraSizeToUIView(const Camera* camera = nullptr);
/// Where the interface goes, seen from the camera or from another place.
Vector3 CalculatePositionToUIView(const Camera* camera = nullptr, float planeZ = 10);
Vector3 CalculatePositionToUIView(Vector3 basePosition, const Camera* camera = nullptr, float planeZ = 10);
/// Moves an object along z only: close before the camera, or far behind all that it shows.
void SetObjectPlane(Corvane::Transform& plane, bool beforeCamera = true, const Camera* camera = nullptr,
                    float planeZ = 0.5f);

} // namespace ScreenUtilities

} // namespace Orvel::ToolKit
