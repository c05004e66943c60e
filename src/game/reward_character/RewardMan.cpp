#include "game/reward_character/RewardMan.h"

#include "corvane/system/Random.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

void RewardMan::Initialize() { Random::Range(0, 100) <= 50 ? SetMoveFromLeft() : SetMoveFromRight(); }

void RewardMan::Enter(RewardManStartPosition side) {
    movement->SetStartPosition(side);
    movement->ReachedBorder.Add(this, &RewardMan::StopMoveForSomeTime);
    shouldMove = true;
}

void RewardMan::Update() {
    if (shouldMove) movement->Move();
}

void RewardMan::StopMoveForSomeTime() {
    shouldMove = false;
    Run(++borderReachedCount < MaxBorderReachedAmount ? Rest() : movement->MoveAway());
}

Routine RewardMan::Rest() {
    animation->PlayIdle();
    co_yield Seconds(4);
    Run(animation->PlayOnMove()); // beside the earlier ones: it gets livelier with each crossing
    shouldMove = true;
}

} // namespace Orvel::Yumbalo
