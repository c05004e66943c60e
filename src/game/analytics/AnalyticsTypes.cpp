/*
 * Registers the folder's one component. Its header only declares GameUI, LevelLoader,
 * TutorialHelper and VictoryScreen, so their full types are included here.
 */
#include "game/GameTypes.h"

#include "corvane/core/Register.h"
#include "game/analytics/GameEventsForAnalyticSender.h"
#include "game/game_ui/GameUI.h"
#include "game/game_ui/VictoryScreen.h"
#include "game/levels/LevelLoader.h"
#include "game/tutorial/TutorialHelper.h"

namespace Orvel::Yumbalo {

void RegisterAnalyticsTypes() { Corvane::Register<GameEventsForAnalyticSender>(); }

} // namespace Orvel::Yumbalo
