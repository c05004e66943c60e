#include "game/reward_character/RewardManMovement.h"

#include "corvane/graphics/Camera.h"
#include "corvane/scene/World.h"
#include "game/ScreenSizeUtility.h"
#include "game/levels/IGameplayModel.h"

#include <cmath>

namespace Orvel::Yumbalo {

using namespace Corvane;

constexpr float StartBeyondEdge = 2;
constexpr float DeltaForNormalBounds = 1.2f; // so much of it goes beyond the left edge
constexpr int FramesToLeave = 60;

/// From the middle of the view to its sides.
static float Edge() { return Camera::RequireMain().View().extents.x; }

void RewardManMovement::SetStartPosition(RewardManStartPosition side) {
    if (ScreenSizeUtility::IsSlimScreen()) FitSlimScreen();
    if (!gameplayModel->ConveyorConfig().twoConveyorMode) YPosition -= oneBeltOffset;
    halfWidth = MeshRenderer->WorldBounds().extents.x;
    movementPattern = {.HalfOfScreen = Edge() / 2};

    const bool fromRight = side == RewardManStartPosition::Right;
    if (fromRight) ChangeDirection();
    const float outside = Edge() + StartBeyondEdge;
    GetTransform().SetPosition({fromRight ? outside : -outside, YPosition, GetTransform().Position().z});
}

/// As the customers and the counter do.
void RewardManMovement::FitSlimScreen() {
    constexpr float scale = ScreenSizeUtility::SlimSizeScaleMultiplier;
    GetTransform().SetLocalScale(GetTransform().LocalScale() * scale);
    amplitude *= scale;
    oneBeltOffset *= scale;
    YPosition -= slimOffset;
}

void RewardManMovement::Move() {
    // Only the edge ahead counts: the other one may have come nearer with a smaller window, and would hold it fast.
    const float next = GetNextPositionByX();
    if (movementPattern.ShouldChangeDirection(GetTransform().Position().x, speed) &&
        (speed > 0 ? CloseToRightBorder(next) : CloseToLeftBorder(next))) {
        ChangeDirection();
        ReachedBorder();
    }
    Step();
}

Routine RewardManMovement::MoveAway() {
    ChangeDirection();
    for (int frame = 0; frame < FramesToLeave; ++frame) {
        Step();
        co_yield OneFrame();
    }
    world->Destroy(&Owner());
}

void RewardManMovement::Step() {
    GetTransform().SetPosition({GetNextPositionByX(), GetNextPositionByY(), GetTransform().Position().z});
}

float RewardManMovement::GetNextPositionByX() const { return GetTransform().Position().x + speed * Time().delta; }
float RewardManMovement::GetNextPositionByY() const {
    return YPosition + amplitude * float(std::abs(std::sin(Time().game * frequency)));
}

bool RewardManMovement::CloseToRightBorder(float x) const { return x + halfWidth >= Edge(); }
bool RewardManMovement::CloseToLeftBorder(float x) const { return x - halfWidth + DeltaForNormalBounds <= -Edge(); }

} // namespace Orvel::Yumbalo
