/*
 * On start, copies the back screen colour from the effect settings to the renderer beside it, if
 * there is one that takes a tint.
 */
#include "menus/kit/ParentalGateBackScreen.h"

#include "menus/kit/TakesTint.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void ParentalGateBackScreen::Start() {
    auto* renderer = Owner().Get<Renderer>();
    if (renderer && TakesTint(*renderer)) renderer->material.color = effectSettings->parentalGateBackScreen.color;
}

} // namespace Orvel::ToolKit::StandardMenus
