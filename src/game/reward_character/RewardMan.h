#pragma once
#include "game/reward_character/RewardManAnimation.h"
#include "game/reward_character/RewardManMovement.h"

namespace Orvel::Yumbalo {

/// One visit of the friend with the gift: it comes in at one side, rests at each edge that it reaches, and in the end
/// leaves and is destroyed. Its movement has to sit on the same object.
class RewardMan final : public Corvane::Component {
    FIELDS(RewardMan, RewardManMovement, RewardManAnimation, MaxBorderReachedAmount)
public:
    /// Sends it in, from either side by chance.
    void Initialize();
    // The same from one side.
    void SetMoveFromLeft() { Enter(RewardManStartPosition::Left); }
    void SetMoveFromRight() { Enter(RewardManStartPosition::Right); }

protected:
    void Update() override;

private:
    void Enter(RewardManStartPosition side);
    void StopMoveForSomeTime();
    Corvane::Routine Rest();

    Corvane::Ref<Yumbalo::RewardManMovement> RewardManMovement;
    Corvane::Ref<Yumbalo::RewardManAnimation> RewardManAnimation;
    int MaxBorderReachedAmount = 3; // at the last of these it leaves

    bool shouldMove = false;
    int borderReachedCount = 0;
};

} // namespace Orvel::Yumbalo
