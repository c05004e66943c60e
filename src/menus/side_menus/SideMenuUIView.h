#pragma once
#include "menus/kit/MenuView.h"
#include "menus/widgets/ButtonWidget.h"

namespace Orvel::ToolKit::StandardMenus {

/// A view that offers one thing, and two ways to decline it.
template<class Args> class SideMenuUIView : public AnsweredMenuView<Args> {
public:
    Corvane::Ref<ButtonWidget> closeButton, lockScreen; // the latter covers the screen behind the dialog

    Corvane::Event<SideMenuUIView&, const Args&> Closed; // before the menu's caller hears of it

protected:
    /// None of the three asks for a gate: that is up to who gets the answer.
    void ListenTo(const Corvane::Ref<ButtonWidget>& offerButton) {
        Listen(offerButton, &SideMenuUIView::Accept);
        Listen(closeButton, &SideMenuUIView::Close);
        Listen(lockScreen, &SideMenuUIView::Close);
    }
    /// Once at most; the view is going by then.
    virtual void OnAccepted(const Args& answer) = 0;

private:
    void Listen(const Corvane::Ref<ButtonWidget>& button, void (SideMenuUIView::*answer)(ButtonWidget&)) {
        if (!button) return;
        button->widgetSettings.parentalGate = false;
        button->Touched.Add(this, answer);
    }
    void Accept(ButtonWidget&) {
        if (this->TakeAnswer()) OnAccepted({"touch", this->menuType});
    }
    void Close(ButtonWidget&) {
        if (!this->TakeAnswer()) return;
        const Args answer{"close", this->menuType};
        Closed(*this, answer);
        this->FireClosed(answer);
    }
};

} // namespace Orvel::ToolKit::StandardMenus
