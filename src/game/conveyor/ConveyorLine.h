#pragma once
#include "game/conveyor/FoodMover.h"

namespace Orvel::Yumbalo {

/// One belt: its picture runs, and its plates with it.
class ConveyorLine : public Corvane::Component {
    FIELDS(ConveyorLine)
public:
    void Initialize(IGameplayModel& gameplayModel, IAudioManager& audioManager, bool topConveyor);
    void ChangeConveyorSpeed(float speed);
    float ConveyorSpeed() const;
    /// The introduction stops the belts.
    void SetTutorialMode(bool enable);
    void SetConveyorArt(Corvane::Sprite& art);
    FoodMover& FoodLine() const;
};

} // namespace Orvel::Yumbalo
