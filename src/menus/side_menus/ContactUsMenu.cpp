/*
 * Wires the contact view and passes its answers on. An accepted one is sent as a message first,
 * then to the view's own event and last to the menu's; the legacy menu forwards the view's two
 * events to its callbacks.
 */
#include "menus/side_menus/ContactUsMenu.h"

#include "corvane/system/Messenger.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::ToolKit::StandardMenus {

void ContactUsStandardUIView::Start() {
    Begin(ZomaAppUIViewMode::ContactUsView, App::AMEvents::contactUsClose);
    ListenTo(contactUsButton);
}

void ContactUsStandardUIView::OnAccepted(const ContactUsEventArgs& answer) {
    Corvane::Messenger::Send(App::AMEvents::contactUsSuccess);
    Contacted(*this, answer);
    FireSucceed(answer);
}

void LegacyContactUsMenu::Initialize(const std::string& design, Callback success, Callback closed) {
    View->SetDesignType(design);
    Forward(View->Closed, std::move(closed));
    Forward(View->Contacted, std::move(success));
}

} // namespace Orvel::ToolKit::StandardMenus
