#pragma once
#include "game/conveyor/ConveyorLine.h"

namespace Orvel::Yumbalo {

/// Lays out one belt or two for a level, and lets them be heard while time runs.
class ConveyorManager : public Corvane::Component {
    FIELDS(ConveyorManager)
public:
    void Construct(IGameplayModel& gameplayModel, IAudioManager& audioManager);
    void ConfigureConveyors();
};

} // namespace Orvel::Yumbalo
