/*
 * Loops the idle and move animations on whichever skeletons are set.
 */
#include "game/reward_character/RewardManAnimation.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

Routine RewardManAnimation::PlayOnMove() {
    // The loop has no exit of its own; it runs until OnDisable calls StopRoutines.
    while (true) {
        PlayIdle();
        co_yield Seconds(3);
        Play(MoveKey);
        co_yield Seconds(1);
    }
}

void RewardManAnimation::Play(const std::string& animation) {
    if (WorldSkeleton) WorldSkeleton->SetAnimation(animation, true);
    if (InterfaceSkeleton) InterfaceSkeleton->SetAnimation(animation, true);
}

} // namespace Orvel::Yumbalo
