/*
 * Leads success, rejection and closing through End, where the first call wins and later ones
 * return at once. The registration made in Wake is withdrawn there, or in OnDestroy if the gate
 * goes without an ending. Listeners hear of the ending before the message is sent.
 */
#include "menus/parental_gate/legacy/BaseParentalGateController.h"

#include "corvane/scene/World.h"
#include "media/audio/Audio.h"
#include "menus/kit/TakeEscape.h"
#include "menus/parental_gate/ParentalGateAppUICommunication.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

using Communication = ParentalGateAppUICommunication;

void BaseParentalGateController::Wake() { Communication(App::AppState::instance()).RegisterUIView(); }

void BaseParentalGateController::Update() {
    if (TakeEscape()) CloseParentalGate();
}

void BaseParentalGateController::DoAction(bool passParentalGate) {
    if (!passParentalGate) return RejectParentalGate();
    // Success is the one ending without a click.
    End(ParentalGateSuccessEvent, Communication::SendSuccessEvent, false);
}
void BaseParentalGateController::RejectParentalGate() {
    End(ParentalGateRejectEvent, Communication::SendRejectEvent, true);
}
void BaseParentalGateController::CloseParentalGate() {
    End(ParentalGateCloseEvent, Communication::SendCloseEvent, true);
}

void BaseParentalGateController::End(const Event<Component&>& event, void (*sendMessage)(), bool clicks) {
    // The flag is set before anything else, so a listener that ends the gate again from within the
    // event changes nothing.
    if (std::exchange(isDestroying, true)) return;
    // The rest of this method still uses the object, so it has to outlive this call.
    world->Destroy(&Owner());
    // This comes before the event, since a listener may open the next gate, whose registration
    // must stay.
    Communication(App::AppState::instance()).CancelUIViewRegistration();
    if (clicks) Audio::PlayClick(1);
    event(*this);
    sendMessage();
}

void BaseParentalGateController::OnDestroy() {
    // After its ending the flag may be that of the next gate.
    if (!isDestroying) Communication(App::AppState::instance()).CancelUIViewRegistration();
    gesturesOff.reset();
}

} // namespace Orvel::ToolKit::StandardMenus
