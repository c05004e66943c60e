/*
 * Poses an object at the start or end of a clip by sampling it at time 0 or at the clip's length.
 */
#include "foundation/scene/AnimationExtensions.h"

#include "corvane/core/Log.h"
#include "corvane/system/Device.h"
#include "corvane/system/Format.h"

using namespace Corvane;

namespace Orvel::ToolKit {

static void SampleAnimation(Ref<Animation> animation, const std::string& clipName, float time) {
    try {
        animation->Pose(clipName, time);
    } catch (...) {
        // In other builds the failure ends here without a trace, and the caller isn't told.
        if (!ThisDevice().isDevelopmentBuild) return;
        Log(LogLevel::Error,
            Format("SampleAnimation() failed! {0} At {1}", Describe(std::current_exception()), float(Time().game)));
    }
}

void SetFirstFrameOfAnimation(Ref<Animation> animation, const std::string& clipName) {
    SampleAnimation(animation, clipName, 0);
}

void SetLastFrameOfAnimation(Ref<Animation> animation, const std::string& clipName) {
    // The length is needed first, and this lookup lies outside the try block, so a missing clip
    // throws here. In SetFirstFrameOfAnimation it is left to the sampling.
    const Animation::State* state = animation->Find(clipName);
    if (!state) throw NullReference(animation->Title() + " has no clip \"" + clipName + '"');
    SampleAnimation(animation, clipName, state->Length());
}

} // namespace Orvel::ToolKit
