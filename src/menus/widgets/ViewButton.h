#pragma once
#include "menus/parental_gate/IParentalGateMenu.h"
#include "menus/widgets/ButtonWidget.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::StandardMenus {

/// What OpenUIView and ActiveUIView share: the way from a touch through the gate and a fade to the change of a view.
/// A view's flag is set from the touch on, and until the view is there the button takes no other touch. If the view
/// doesn't come, the flag is taken off again and the screen is uncovered; if it does, the flag goes with it at the
/// latest.
class ViewButton : public ButtonWidget {
    FIELDS(ViewButton, modeUIView, fading, fadingOutTime, fadingInTime)
public:
    ZomaAppUIViewMode modeUIView{}; // the view's flag, which the messages bring, too
    bool fading = false;            // the change happens behind a covered screen; meanwhile it takes no touch
    float fadingOutTime = 0.5f, fadingInTime = 0.5f;

protected:
    void Construct(IParentalGateMenu& gate, App::AppState& state) { parentalGate = &gate, appState = &state; }

    /// Sets the flag, and sends AMEvents::beforeCreateUIView.
    void Announce();
    /// OnAction behind the gate. If that is closed, a view that was announced gets AMEvents::cancelCreateUIView.
    void Request(ParentalGateSource source);
    /// DoAction, now or in the middle of the fade.
    void OnAction();
    /// The change itself. It has to conclude an announced view.
    virtual void DoAction() = 0;
    /// Hands the flag over to the view that has come, or takes it off when there is none.
    void Conclude(Corvane::SceneObject* view);
    void TakeOff(ZomaAppUIViewMode flags) { appState->RemoveViewFlags(flags); }

    void DoAwake() override;
    bool DoBreakTouch() override;
    void DoDestroy() override { Conclude(nullptr); }
    void Update() override;
    void OnDisable() override;

    Corvane::Injected<App::AppState> appState;

private:
    void Cancel();
    Corvane::Routine Fade();
    void EndFade();

    Corvane::Injected<IParentalGateMenu> parentalGate;
    std::optional<ZomaAppUIViewMode> announced; // the bits that it has set for a view that is still to come
    Corvane::RoutineHandle fade;
    bool isFading = false;
};

} // namespace Orvel::ToolKit::StandardMenus
