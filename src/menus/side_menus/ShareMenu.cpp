/*
 * Connects the share view's button to its listeners and sets up the older menu on the same view.
 * An accepted answer travels from the base class through OnAccepted.
 */
#include "menus/side_menus/ShareMenu.h"

#include "corvane/system/Messenger.h"
#include "menus/side_menus/ShareEngine.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::ToolKit::StandardMenus {

void ShareMenuStandardUIView::Start() {
    Begin(ZomaAppUIViewMode::ShareMenuView, App::AMEvents::shareClose);
    ListenTo(shareButton);
}

void ShareMenuStandardUIView::OnAccepted(const ShareMenuEventArgs& answer) {
    // Listeners of Shared come first, then the menu's caller, and last whoever waits for the
    // message.
    Shared(*this, answer);
    FireSucceed(answer);
    Corvane::Messenger::Send(App::AMEvents::shareSuccess);
}

void LegacyShareMenu::Initialize(const std::string& design, Callback success, Callback closed) {
    // Reported before the view is wired, so "show" precedes any answer.
    ShareEngine::SendAnalytics({"show", design});
    ShareEngine::Analytics()["menuType"] = design;
    View->SetDesignType(design);
    Forward(View->Closed, std::move(closed));
    Forward(View->Shared, std::move(success));
}

} // namespace Orvel::ToolKit::StandardMenus
