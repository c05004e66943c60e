#include "corvane/EngineTypes.h"

#include "corvane/assets/Asset.h"
#include "corvane/audio/AudioListener.h"
#include "corvane/audio/AudioSource.h"
#include "corvane/core/Register.h"
#include "corvane/scene/RectTransform.h"
#include "corvane/skeleton/Skeleton.h"

namespace Corvane {

void RegisterEngineTypes() {
    Register<Component, Transform, RectTransform, Asset>();
    Register<AudioClip, AudioMixer, AudioListener, AudioSource>();
    Register<SkeletonBone, SkeletonSlot, SkeletonSkin, SkeletonClip, SkeletonData, Skeleton>();
}

} // namespace Corvane
