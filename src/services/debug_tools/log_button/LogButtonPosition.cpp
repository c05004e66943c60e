/*
 * Turns an anchor into a fraction of the surrounding area and shifts the button back by the same
 * fraction of its own size, which keeps it inside. Start does this once; a later change of the
 * settings needs another call of SetButtonPosition.
 */
#include "services/debug_tools/log_button/LogButtonPosition.h"

#include "corvane/core/Log.h"
#include "corvane/scene/ElementRect.h"
#include "corvane/scene/SceneObject.h"
#include "corvane/system/Format.h"

namespace Orvel::ToolKit::DebugConsole {

using namespace Corvane;

// x goes from 0 at the left to 1 at the right, y from 0 at the bottom to 1 at the top.
static Vector2 PlaceOf(ButtonAnchor buttonPosition) {
    switch (buttonPosition) {
    case ButtonAnchor::BottomLeft: return {0, 0};
    case ButtonAnchor::MiddleLeft: return {0, 0.5f};
    case ButtonAnchor::TopLeft: return {0, 1};
    case ButtonAnchor::TopCenter: return {0.5f, 1};
    case ButtonAnchor::TopRight: return {1, 1};
    case ButtonAnchor::MiddleRight: return {1, 0.5f};
    case ButtonAnchor::BottomRight: return {1, 0};
    case ButtonAnchor::BottomCenter: return {0.5f, 0};
    }
    throw OutOfRange("buttonPosition is no anchor: " + EnumText(buttonPosition));
}

void LogButtonPosition::SetButtonPosition(ButtonAnchor buttonPosition) {
    Log(Corvane::LogLevel::Info, "set new button position = " + EnumText(buttonPosition));
    const Ref<ElementRect> element = Owner().Get<ElementRect>();
    // A button of 100 by 40 gets (-100, -40) at TopRight and (-50, -40) at TopCenter.
    const Vector2 anchor = PlaceOf(buttonPosition), position = Vector2{0, 0} - anchor * element->Size();
    element->SetAnchors(anchor, anchor);
    element->SetAnchoredPosition(position); // in the canvas's units, so that it is whole on a screen of any size
    Log(Corvane::LogLevel::Info, Format("new button position = ({0:F2}, {1:F2}, 0.00)", position.x, position.y));
}

} // namespace Orvel::ToolKit::DebugConsole
