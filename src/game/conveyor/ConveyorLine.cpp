/*
 * Runs one belt. Initialize takes the upper or the lower belt's values from the level and has
 * foodMover fill the belt; after that, Update moves picture and plates by the same offset, so they
 * stay together. A negative speed runs to the left.
 */
#include "game/conveyor/ConveyorLine.h"

#include "game/ScreenSizeUtility.h"

#include <cmath>

namespace Orvel::Yumbalo {

using namespace Corvane;

void ConveyorLine::Initialize(IGameplayModel& model, IAudioManager& audioManager, bool topConveyor) {
    gameplayModel = &model;
    const ConveyorSettings& level = model.ConveyorConfig();
    const Ref<FoodSet>& set = topConveyor ? level.topFoodSet : level.bottomFoodSet;
    conveyorSpeed = topConveyor ? level.topSpeed : level.bottomSpeed;
    foodMover->Initialize(model, audioManager,
                          topConveyor ? level.topDistanceBetweenDishes : level.bottomDistanceBetweenDishes,
                          set ? *set : *model.DefaultFoodSet(), conveyorSpeed < 0);
}

void ConveyorLine::Update() {
    if (!gameplayModel || gameplayModel->IsPaused() || tutorialMode) return;
    MovePicture(PositionOffset());
    foodMover->MoveFood(PositionOffset());
}

void ConveyorLine::MovePicture(float distance) {
    // A step is 6 units and the picture repeats after 24, so a step is 6 / 24 of it. On a slim
    // screen the picture is smaller, and the same way is a larger part of it.
    constexpr float PicturesPerStep = 0.25f;
    const float scale = ScreenSizeUtility::IsSlimScreen() ? ScreenSizeUtility::SlimSizeScaleMultiplier : 1;
    currentPosition = std::fmod(currentPosition - distance * PicturesPerStep / scale, 1.0f);
    renderer->flipX = conveyorSpeed < 0; // the arrows show where it runs; a turned picture also moves the other way
    renderer->material.textureOffset.x = renderer->flipX ? -currentPosition : currentPosition;
}

} // namespace Orvel::Yumbalo
