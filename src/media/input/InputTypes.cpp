/*
 * Registers the input components and the button reactions with the engine, in two calls inside one
 * function. A further type of this kind has to join one of the two lists to be registered here.
 */
#include "corvane/core/Register.h"
#include "media/MediaTypes.h"
#include "media/input/ButtonSelectReaction.h"
#include "media/input/ButtonToggleReaction.h"
#include "media/input/CleanTVComponents.h"
#include "media/input/InputMT.h"
#include "media/input/InputMTButton.h"
#include "media/input/InputMTMenu.h"
#include "media/input/MouseEmulator.h"

namespace Orvel::ToolKit {

void RegisterInputTypes() {
    using namespace LegacyInput;
    Corvane::Register<InputMT, MouseEmulator, InputMTMenu, InputMTButton, CleanTVComponents>();
    Corvane::Register<ButtonSelectReaction, ButtonSelectReaction2, ButtonToggleReaction>();
}

} // namespace Orvel::ToolKit
