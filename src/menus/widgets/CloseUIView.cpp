/*
 * Takes a view down after a touch or Escape. DoTouch announces the closing, then Close destroys
 * the view and sends the last message, either at once or at the end of FadeAndClose. While the
 * fade runs, isFading and hasLocked keep what EndFade has to undo, whether the fade ends by itself
 * or OnDisable stops it.
 */
#include "menus/widgets/CloseUIView.h"

#include "corvane/system/Messenger.h"
#include "media/effects/VexoScreenFaderController.h"
#include "menus/kit/TakeEscape.h"
#include "menus/kit/WarnDiResolve.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void CloseUIView::DoAwake() {
    WarnDiResolve::For(*this, appState);
    if (Transform* parent = GetTransform().Parent(); parent && !UIView) UIView = &parent->Owner();
}

void CloseUIView::Update() {
    // TakeEscape is asked last, so a button that doesn't hook Escape, or has a gate open before
    // it, doesn't call it.
    if (isHookEsc && !appState->IsShowParentalGate() && TakeEscape()) Touch();
}

bool CloseUIView::DoBreakTouch() {
    if (widgetSettings.canExecute()) return false;
    Messenger::Send(App::AMEvents::breakCloseUIView, UIViewMode);
    return true;
}

void CloseUIView::DoTouch() {
    TryDoTouch(true);
    if (!UIView) return;
    beforePrefabCloseEvent(*this);
    Messenger::Send(App::AMEvents::closeUIView, UIViewMode);
    if (fading && IsActiveAndEnabled())
        fade = Run(FadeAndClose(UIViewMode));
    else
        Close(UIViewMode);
}

Routine CloseUIView::FadeAndClose(ZomaAppUIViewMode mode) {
    isFading = true;
    widgetSettings.SetCanExecute(false);
    // The old value tells whose lock it is: if it was on already, hasLocked becomes false and
    // EndFade leaves it on.
    hasLocked = !std::exchange(appState->lockWidgets, true);
    co_yield Effects::VexoScreenFaderController::Cover(fadingOutTime, 0.2f);
    // The locks go before the view does. If the view's end switches this button off, EndFade finds
    // isFading false and does nothing.
    EndFade();
    Close(mode);
}

void CloseUIView::EndFade() {
    if (!std::exchange(isFading, false)) return;
    widgetSettings.SetCanExecute(true);
    if (hasLocked) appState->lockWidgets = false;
}

void CloseUIView::Close(ZomaAppUIViewMode mode) {
    OnAction();
    Messenger::Send(App::AMEvents::afterCloseUIView, mode);
}

void CloseUIView::OnAction() { world->Destroy(std::exchange(UIView, {}).Get()); }

void CloseUIView::OnDisable() {
    ButtonWidget::OnDisable();
    fade.Stop();
    EndFade();
}

void CloseUIView::DoDestroy() {
    if (appState) appState->breakScroll = false;
}

} // namespace Orvel::ToolKit::StandardMenus
