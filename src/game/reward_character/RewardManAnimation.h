#pragma once
#include "corvane/skeleton/Skeleton.h"

namespace Orvel::Yumbalo {

/// Lets the friend with the gift take turns at its two animations, whenever it is to be seen.
class RewardManAnimation final : public Corvane::Component {
    FIELDS(RewardManAnimation, WorldSkeleton, InterfaceSkeleton, IdleKey, MoveKey)
public:
    Corvane::Ref<Corvane::Skeleton> WorldSkeleton, InterfaceSkeleton; // either may be absent
    std::string IdleKey, MoveKey;

    /// Three seconds of the one animation and one of the other, without an end.
    Corvane::Routine PlayOnMove();
    void PlayIdle() { Play(IdleKey); }

protected:
    void OnEnable() override { Run(PlayOnMove()); }
    void OnDisable() override { StopRoutines(); }

private:
    void Play(const std::string& animation);
};

} // namespace Orvel::Yumbalo
