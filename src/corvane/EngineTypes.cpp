#include "corvane/EngineTypes.h"

#include "corvane/assets/Assets.h"
#include "corvane/audio/AudioListener.h"
#include "corvane/audio/AudioSource.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/scene/RectTransform.h"
#include "corvane/skeleton/Skeleton.h"
#include "corvane/ui/Canvas.h"
#include "corvane/ui/CanvasGroup.h"
#include "corvane/ui/Graphic.h"

namespace Corvane {

void RegisterEngineTypes() {
    Register<Component, Transform, RectTransform, Asset>();
    Register<AudioClip, AudioMixer, AudioListener, AudioSource>();
    Assets::SetLoader<AudioClip>(AudioClip::Load);
    Register<SkeletonBone, SkeletonSlot, SkeletonSkin, SkeletonClip, SkeletonData, Skeleton>();
    Register<Sprite, MaterialValues, Material, Renderer, Camera>();
    Register<Canvas, CanvasGroup, Graphic>();
}

} // namespace Corvane
