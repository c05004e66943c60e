/*
 * Turns pointer messages into events and hands them to the press, leave and release logic of
 * TouchWidget. The count of busy buttons is shared per world, so one button can tell that another
 * is busy.
 */
#include "menus/widgets/ButtonWidget.h"

#include "corvane/core/PerWorld.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

namespace {
struct BusyButtons {
    int count = 0;
    void Reset() { count = 0; }
};
} // namespace

int ButtonWidget::countTouchInProcess() { return PerWorld<BusyButtons>().count; }
void ButtonWidget::ResetTouchInProcess() { PerWorld<BusyButtons>().Reset(); }
int& ButtonWidget::TouchCounter() const { return PerWorld<BusyButtons>().count; }

void ButtonWidget::Wake() {
    TouchWidget::Wake();
    Event<>& onReset = App::AppState::instance().OnReset;
    // Removed before it is added, or ten buttons would leave ten subscriptions. The target is the
    // shared counter, not a button.
    onReset.Remove(&PerWorld<BusyButtons>(), &BusyButtons::Reset); // one subscription for all
    onReset.Add(&PerWorld<BusyButtons>(), &BusyButtons::Reset);
}

Vector3 ButtonWidget::FindRestScale() const {
    const Vector3 given = widgetSettings.touchEffect.initialScale;
    // Compares the squared length, so a scale shorter than about 0.00001 counts as not given.
    return Dot(given, given) >= 1e-10f ? given : TouchWidget::FindRestScale();
}

void ButtonWidget::UpdateWidgetScale(Vector3 widgetLocalScale, Vector3 effectInitialScale) {
    widgetSettings.touchEffect.initialScale = effectInitialScale;
    UpdateWidgetScale(widgetLocalScale);
}

void ButtonWidget::OnMouseDownMT() {
    MouseDown(*this);
    // MouseDown fires for every press, GotFocus only for one that Press accepts.
    if (Press()) GotFocus(*this);
}

void ButtonWidget::OnMouseExitMT() {
    MouseExit(*this);
    if (Leave()) LostFocus(*this);
}

void ButtonWidget::OnMouseUpAsButtonMT() {
    MouseUpAsButton(*this);
    Release();
}

} // namespace Orvel::ToolKit::StandardMenus
