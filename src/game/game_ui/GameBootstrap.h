#pragma once
#include "corvane/scene/Component.h"

namespace Orvel::Yumbalo {

class GameStatisticsModel;
class LevelLoader;

/// Begins the first level, where the player left off, as soon as the scene stands.
class GameBootstrap : public Corvane::Component {
    FIELDS(GameBootstrap)
public:
    void Construct(LevelLoader& levelLoader, GameStatisticsModel& statisticsModel);

protected:
    void Start() override;

private:
    Corvane::Injected<LevelLoader> levelLoader;
    Corvane::Injected<GameStatisticsModel> statisticsModel;
};

} // namespace Orvel::Yumbalo
