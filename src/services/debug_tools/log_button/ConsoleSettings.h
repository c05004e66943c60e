/*
 * Holds where the console's button sits, in an object that Shared hands out by reference.
 */
#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/core/PerWorld.h"

namespace Orvel::ToolKit::DebugConsole {

enum class ButtonAnchor {
    BottomLeft,
    MiddleLeft,
    TopLeft,
    TopCenter,
    TopRight,
    MiddleRight,
    BottomRight,
    BottomCenter
};
// A new anchor belongs in this list and in the switch of PlaceOf, which throws for one without a
// case.
ENUM_NAMES(ButtonAnchor, BottomLeft, MiddleLeft, TopLeft, TopCenter, TopRight, MiddleRight, BottomRight, BottomCenter)

struct ConsoleSettings {
    ButtonAnchor logButtonAnchor = ButtonAnchor::BottomLeft;

    static ConsoleSettings& Shared() { return Corvane::PerWorld<ConsoleSettings>(); }
};

} // namespace Orvel::ToolKit::DebugConsole
