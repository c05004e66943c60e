#include "corvane/EngineTypes.h"

#include "corvane/animation/Animation.h"
#include "corvane/animation/ParticleSystem.h"
#include "corvane/assets/Asset.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/scene/RectTransform.h"
#include "corvane/ui/Canvas.h"
#include "corvane/ui/CanvasGroup.h"
#include "corvane/ui/Graphic.h"

namespace Corvane {

void RegisterEngineTypes() {
    Register<Component, Transform, RectTransform, Asset>();
    Register<CurveKey, AnimationCurve, GradientKey, Gradient, SpriteKey, ClipTrack, AnimationClip, Animation>();
    Register<ParticleSystem>();
    Register<Sprite, MaterialValues, Material, Renderer, Camera>();
    Register<Canvas, CanvasGroup, Graphic>();
}

} // namespace Corvane
