#pragma once
#include "corvane/input/Input.h"

namespace Orvel::ToolKit::StandardMenus {

/// Whether the player has let go of Escape in this frame. If so, whoever looks later finds no key.
inline bool TakeEscape() {
    if (!Corvane::Input::Key("Escape").wentUp || Corvane::Input::HasLostAll()) return false;
    Corvane::Input::ResetAxes();
    return true;
}

} // namespace Orvel::ToolKit::StandardMenus
