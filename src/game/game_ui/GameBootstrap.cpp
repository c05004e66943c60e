#include "game/game_ui/GameBootstrap.h"

#include "corvane/graphics/Camera.h"
#include "game/levels/GameStatisticsModel.h"
#include "game/levels/LevelLoader.h"

namespace Orvel::Yumbalo {

void GameBootstrap::Construct(LevelLoader& loader, GameStatisticsModel& model) {
    levelLoader = &loader;
    statisticsModel = &model;
}

void GameBootstrap::Start() {
    Corvane::Camera::RequireMain(); // one clear error now, in place of a black screen
    statisticsModel->LoadProgress();
    levelLoader->LoadLevel(statisticsModel->currentLevel);
}

} // namespace Orvel::Yumbalo
