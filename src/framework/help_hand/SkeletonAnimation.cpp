#include "framework/help_hand/SkeletonAnimation.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

Task<> PlayAnimation(Skeleton& skeleton, const std::string& name, SkeletonAnimationPlayMode playMode,
                     float mixDuration) {
    auto entry = skeleton.SetAnimation(name, playMode == SkeletonAnimationPlayMode::Loop, mixDuration);
    auto end = std::make_shared<TaskSource<>>(&skeleton);
    std::function<void()> finish = [end] { end->TrySet(); };
    if (!entry->loop) entry->onComplete.Add(&skeleton, finish);
    entry->onEnd.Add(&skeleton, finish);
    return end->Get();
}

} // namespace Orvel::Template::Vizu
