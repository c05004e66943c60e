/*
 * Carries a view's flag from the touch to the view, or takes it back. Announce records the bits,
 * Request asks the gate, OnAction fades or acts at once, and Conclude ends the announcement either
 * way. `announced` is the shared state: while it has a value, touches are refused, and each way
 * out has to clear it.
 */
#include "menus/widgets/ViewButton.h"

#include "corvane/system/Messenger.h"
#include "media/effects/VexoScreenFaderController.h"
#include "menus/kit/WarnDiResolve.h"
#include "menus/widgets/PassGate.h"
#include "menus/widgets/ViewFlag.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

using Effects::VexoScreenFaderController;

void ViewButton::DoAwake() {
    WarnDiResolve::For(*this, parentalGate);
    WarnDiResolve::For(*this, appState);
}

bool ViewButton::DoBreakTouch() { return ButtonWidget::DoBreakTouch() || appState->lockWidgets || announced; }

/// A gate that goes with its scene doesn't answer.
void ViewButton::Update() {
    // During a fade the gate is closed while the view is still to come, so only isFading tells
    // that from a gate that went without answering.
    if (announced && !isFading && !appState->IsShowParentalGate()) Cancel();
}

void ViewButton::Announce() {
    announced = announced.value_or(ZomaAppUIViewMode{}) | appState->AddViewFlags(modeUIView);
    Messenger::Send(App::AMEvents::beforeCreateUIView, modeUIView);
}

void ViewButton::Conclude(SceneObject* view) {
    // It is cleared first, so a later Conclude from EndFade or DoDestroy finds nothing and leaves
    // the view's flag alone.
    const auto flags = std::exchange(announced, std::nullopt);
    if (view) // the flag is off again if the view has switched this button off as it came
        ViewFlag::HandOver(*view, flags.value_or(ZomaAppUIViewMode{}) | appState->AddViewFlags(modeUIView));
    else if (flags)
        TakeOff(*flags);
}

void ViewButton::Cancel() {
    // The gate's answer and Update can both lead here; only the first sends the message.
    if (!announced) return;
    Conclude(nullptr);
    Messenger::Send(App::AMEvents::cancelCreateUIView, modeUIView);
}

void ViewButton::Request(ParentalGateSource source) {
    PassGate(*this, *parentalGate, ParentalGateConfig(source), [this] { OnAction(); }, [this] { Cancel(); });
}

void ViewButton::OnAction() {
    if (fading && IsActiveAndEnabled())
        fade = Run(Fade());
    else
        DoAction();
}

Routine ViewButton::Fade() {
    isFading = true;
    widgetSettings.SetCanExecute(false);
    co_yield VexoScreenFaderController::Cover(fadingOutTime, 0.2f);
    Guarded(*this, "touch", [&] { DoAction(); });
    VexoScreenFaderController::Run(ZomaAppFadingMode::In, fadingInTime);
    co_yield OneFrame();
    // The button takes touches again only once the screen has had the time to uncover.
    co_yield Seconds(fadingInTime);
    EndFade();
}

void ViewButton::EndFade() {
    if (!std::exchange(isFading, false)) return;
    widgetSettings.SetCanExecute(true);
    // If DoAction threw before it concluded, or the fade was stopped before it, the flag comes off
    // here.
    Conclude(nullptr);
}

void ViewButton::OnDisable() {
    ButtonWidget::OnDisable();
    fade.Stop();
    EndFade();
}

} // namespace Orvel::ToolKit::StandardMenus
