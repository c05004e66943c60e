#include "game/reward_character/RewardMan.h"

#include "corvane/system/Random.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

void RewardMan::Initialize() { Random::Range(0, 100) <= 50 ? SetMoveFromLeft() : SetMoveFromRight(); }

void RewardMan::Enter(RewardManStartPosition side) {
    RewardManMovement->SetStartPosition(side);
    RewardManMovement->ReachedBorder.Add(this, &RewardMan::StopMoveForSomeTime);
    shouldMove = true;
}

void RewardMan::Update() {
    if (shouldMove) RewardManMovement->Move();
}

void RewardMan::StopMoveForSomeTime() {
    shouldMove = false;
    Run(++borderReachedCount < MaxBorderReachedAmount ? Rest() : RewardManMovement->MoveAway());
}

Routine RewardMan::Rest() {
    RewardManAnimation->PlayIdle();
    co_yield Seconds(4);
    // The turns that it takes already go on beside these new ones, so it changes its pose more often after each rest.
    Run(RewardManAnimation->PlayOnMove());
    shouldMove = true;
}

} // namespace Orvel::Yumbalo
