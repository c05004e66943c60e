/*
 * Registers the tutorial's component type with the engine; two of the includes stand for types
 * that its header only declares forward.
 */
#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "game/conveyor/ConveyorLine.h"
#include "game/game_ui/GameUI.h"
#include "game/tutorial/TutorialHelper.h"

namespace Orvel::Yumbalo {

void RegisterTutorialTypes() { Corvane::Register<TutorialHelper>(); }

} // namespace Orvel::Yumbalo
