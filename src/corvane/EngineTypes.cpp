#include "corvane/EngineTypes.h"

#include "corvane/animation/AnimationCurve.h"
#include "corvane/assets/Asset.h"
#include "corvane/core/Register.h"
#include "corvane/scene/RectTransform.h"

namespace Corvane {

void RegisterEngineTypes() {
    Register<Component, Transform, RectTransform, Asset>();
    Register<CurveKey, AnimationCurve, GradientKey, Gradient>();
}

} // namespace Corvane
