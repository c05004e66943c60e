#pragma once
#include "corvane/core/Event.h"
#include "menus/widgets/TouchWidget.h"

namespace Orvel::ToolKit::StandardMenus {

/// The button of all menus. Its object needs a collider, by which InputMT finds it, and the program an AppState.
///
///     close->Touched.Add(this, &Dialog::OnClose);
class ButtonWidget : public TouchWidget {
    FIELDS(ButtonWidget, OnMouseDownMT, OnMouseDragMT, OnMouseEnterMT, OnMouseExitMT, OnMouseOverMT, OnMouseUpMT,
           OnMouseUpAsButtonMT)
public:
    /// The action of a touch, unless a derived button has another.
    Corvane::Event<ButtonWidget&> Touched;
    /// What the pointer does, whether it becomes a touch or not.
    Corvane::Event<ButtonWidget&> MouseDown, MouseDrag, MouseEnter, MouseExit, MouseOver, MouseUp, MouseUpAsButton;
    /// It is pressed, and the pointer leaves it.
    Corvane::Event<ButtonWidget&> GotFocus, LostFocus;

    void TriggerGetFocus() { GotFocus(*this); }
    void TriggerLostFocus() { LostFocus(*this); }

    using TouchWidget::UpdateWidgetScale;
    void UpdateWidgetScale(Corvane::Vector3 widgetLocalScale, Corvane::Vector3 effectInitialScale);
    void SetWidgetTouchComplete(bool value) { isComplete = value; }

    /// How many are busy with a touch. A reset of the AppState makes that 0, too.
    static int countTouchInProcess();
    static void ResetTouchInProcess();

protected:
    void DoTouch() override { Touched(*this); }
    /// The action of a derived button, or, for one that comes back to it later, the plain one.
    void TryDoTouch(bool useBaseImplementation) { useBaseImplementation ? Touched(*this) : TouchWidget::TryDoTouch(); }

    void Wake() override;

private:
    int& TouchCounter() const final;
    Corvane::Vector3 FindRestScale() const final;

    void OnMouseDownMT();
    void OnMouseExitMT();
    void OnMouseUpAsButtonMT();
    void OnMouseDragMT() { MouseDrag(*this); }
    void OnMouseEnterMT() { MouseEnter(*this); }
    void OnMouseOverMT() { MouseOver(*this); }
    void OnMouseUpMT() { MouseUp(*this); }
};

/// Lets a button take touches or not, if there is one.
inline void EnableTouch(const Corvane::Ref<ButtonWidget>& button, bool value) {
    if (button) button->widgetSettings.SetCanExecute(value);
}

} // namespace Orvel::ToolKit::StandardMenus
