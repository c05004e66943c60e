/*
 * Tints a renderer while the button is pressed and acts on release. The renderer and its colour
 * are looked up after a wait; until then presses work without a tint.
 */
#include "menus/widgets/BaseSelectedButtonWidget.h"

#include "corvane/core/Guarded.h"
#include "foundation/threading/CoroutineHelper.h"
#include "media/audio/Audio.h"
#include "menus/kit/TakesTint.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void BaseSelectedButtonWidget::Wake() {
    Run(CoroutineHelper::WaitThenCallback(waitFrameBeforeInit, [this] { Initialize(); }));
}

void BaseSelectedButtonWidget::Initialize() {
    if (!renderObject) renderObject = Owner().Get<Renderer>();
    if (!renderObject || !TakesTint(*renderObject)) return;
    tinted = renderObject;
    baseColor = tinted->material.color;
}

// Despite its name, true means pressed.
void BaseSelectedButtonWidget::SetSelectedState(bool isLeaveMouse) {
    isPressed = isLeaveMouse;
    if (tinted) tinted->material.color = isPressed ? selectingColor : baseColor;
}

void BaseSelectedButtonWidget::OnMouseUpAsButtonMT() {
    // Leaving the button clears isPressed, so sliding off cancels the touch.
    if (!isPressed) return;
    Audio::PlayClick(1);
    // Guarded, so the tint is taken back even if the action throws.
    Guarded(*this, "touch", [&] { DoAction(); });
    SetSelectedState(false);
}

} // namespace Orvel::ToolKit::StandardMenus
