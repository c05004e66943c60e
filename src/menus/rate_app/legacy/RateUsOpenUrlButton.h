#pragma once
#include "menus/parental_gate/IParentalGate.h"
#include "menus/widgets/BaseOpenUrlButton.h"

namespace Orvel::ToolKit::StandardMenus {

/// The button of the older review dialog: it opens the store, behind the gate unless the server did without when it
/// woke, and destroys the dialog. A gate that isn't passed leaves the dialog open.
class RateUsOpenUrlButton final : public BaseOpenUrlButton {
    FIELDS(RateUsOpenUrlButton, UIView)
public:
    Corvane::Ref<Corvane::SceneObject> UIView; // the dialog

    /// When the button is destroyed: whether it has led to the store.
    Corvane::Event<bool> Callback;

protected:
    void DoAwake() override;
    void DoTouch() override;
    void DoDestroy() override;

private:
    void Rate();

    Corvane::Injected<IParentalGate> parentalGate;
    int parentalGateAttempts = 0;
    bool isRated = false;
};

} // namespace Orvel::ToolKit::StandardMenus
