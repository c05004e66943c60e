/*
 * Begin claims the view's flag and holds gestures off, and OnDestroy undoes both. While the flag
 * is someone else's, Update keeps trying, and ownsFlag records when the claim succeeds.
 */
#include "menus/kit/MenuView.h"

#include "corvane/scene/World.h"
#include "corvane/system/Messenger.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void MenuView::Begin(ZomaAppUIViewMode viewFlag, const char* messageOnDestroy) {
    appState = &App::AppState::instance();
    flag = viewFlag;
    closeMessage = messageOnDestroy;
    gesturesOff.emplace();
    ClaimFlag();
}

void MenuView::ClaimFlag() {
    if ((appState->uiViewMode() & flag) == flag) return;
    ownsFlag = true;
    appState->AddViewFlags(flag);
}

/// Whoever had set the flag may go first.
void MenuView::Update() {
    if (appState && !ownsFlag) ClaimFlag();
}

bool MenuView::TakeAnswer() {
    // The exchange marks the view as answered while reading the old value, so a repeated call,
    // even from within a callback, destroys nothing again.
    if (std::exchange(isAnswered, true)) return false;
    world->Destroy(&Owner());
    return true;
}

void MenuView::OnDestroy() {
    // Begin sets appState, so a view that never began has nothing to undo and sends no message.
    if (!appState) return;
    if (ownsFlag) appState->RemoveViewFlags(flag);
    gesturesOff.reset();
    if (closeMessage) Messenger::Send(closeMessage);
    DoDestroy();
}

} // namespace Orvel::ToolKit::StandardMenus
