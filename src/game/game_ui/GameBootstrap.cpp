#include "game/game_ui/GameBootstrap.h"

#include "game/levels/GameStatisticsModel.h"
#include "game/levels/LevelLoader.h"

namespace Orvel::Yumbalo {

void GameBootstrap::Construct(LevelLoader& loader, GameStatisticsModel& model) {
    levelLoader = &loader;
    statisticsModel = &model;
}

void GameBootstrap::Start() {
    statisticsModel->LoadProgress();
    levelLoader->LoadLevel(statisticsModel->currentLevel);
}

} // namespace Orvel::Yumbalo
