#pragma once
#include "corvane/system/Messenger.h"
#include "services/app_config/AMEvents.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::StandardMenus {

/// What the rest of the application learns of a gate: a flag in its view mode, and messages.
class ParentalGateAppUICommunication {
public:
    static constexpr ZomaAppUIViewMode UIViewMode = ZomaAppUIViewMode::ParentalGateView;

    explicit ParentalGateAppUICommunication(App::AppState& appState) : appState(appState) {}

    /// False while a gate is there, whoever has shown it.
    bool AllowDisplay() const { return !appState.IsShowParentalGate(); }
    void RegisterUIView() { appState.AddViewFlags(UIViewMode); }
    void CancelUIViewRegistration() { appState.RemoveViewFlags(UIViewMode); }

    static void SendShowEvent(bool viewIsDisplayed) {
        Corvane::Messenger::Send(App::AMEvents::pgShowUIView, viewIsDisplayed);
    }
    static void SendSuccessEvent() { Corvane::Messenger::Send(App::AMEvents::pgSuccess); }
    static void SendRejectEvent() { Corvane::Messenger::Send(App::AMEvents::pgReject); }
    static void SendCloseEvent() { Corvane::Messenger::Send(App::AMEvents::pgClose); }

private:
    App::AppState& appState;
};

} // namespace Orvel::ToolKit::StandardMenus
