/*
 * Makes the components of the game's interface known to the engine in one call, and those for
 * cheats in builds that have them.
 */
#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "game/conveyor/ConveyorManager.h"
#include "game/cross_promo_glue/CrossPromoButton.h"
#include "game/game_ui/BannerCamera.h"
#include "game/game_ui/Cheats.h"
#include "game/game_ui/CoinCounter.h"
#include "game/game_ui/Fader.h"
#include "game/game_ui/GameBootstrap.h"
#include "game/game_ui/GameUI.h"
#include "game/game_ui/TouchBounce.h"
#include "game/game_ui/VictoryScreen.h"

namespace Orvel::Yumbalo {

void RegisterGameUITypes() {
    Corvane::Register<BannerCamera, CoinCounter, Fader, GameBootstrap, GameUI, TouchBounce, VictoryScreen>();
#ifdef ORVEL_CHEATS
    // Cheats.h declares these classes under the same switch, so outside it the names would not
    // compile.
    Corvane::Register<CheatConveyorSpeed, CheatLevelSelect, CheatResetProgress, SkipLevel>();
#endif
}

} // namespace Orvel::Yumbalo
