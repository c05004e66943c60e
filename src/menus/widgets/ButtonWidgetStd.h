#pragma once
#include "corvane/core/PerWorld.h"
#include "menus/widgets/TouchWidget.h"

namespace Orvel::ToolKit::StandardMenus {

/// A button without events, for classes that override DoTouch. It and the ButtonWidgets don't wait for each other, and
/// it takes no notice of `initialScale`.
class ButtonWidgetStd : public TouchWidget {
    FIELDS(ButtonWidgetStd, OnMouseDownMT, OnMouseExitMT, OnMouseUpAsButtonMT)
public:
    /// How many are busy with a touch.
    static int countTouchInProcess() { return Corvane::PerWorld<Busy>().count; }
    static void ResetTouchInProcess() { Corvane::PerWorld<Busy>().count = 0; }

private:
    struct Busy {
        int count = 0;
    };
    int& TouchCounter() const final { return Corvane::PerWorld<Busy>().count; }

    void OnMouseDownMT() { Press(); }
    void OnMouseExitMT() { Leave(); }
    void OnMouseUpAsButtonMT() { Release(); }
};

} // namespace Orvel::ToolKit::StandardMenus
