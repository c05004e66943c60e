#pragma once
#include "menus/widgets/ButtonWidgetSettings.h"

namespace Orvel::ToolKit::StandardMenus {

/// The course of a touch on a button: the press, the click, the wobble, the action, and the way back to rest. From the
/// touch to the end of its wobble a button counts among the busy ones of its kind, which makes the others refuse
/// theirs. One that is switched off meanwhile counts no more, and loses its action.
class TouchWidget : public Corvane::Component {
    FIELDS(TouchWidget, widgetSettings)
public:
    ButtonWidgetSettings widgetSettings;

    /// As if a finger had done it, so it can be refused.
    void TriggerTouch() { Touch(); }
    /// The wobble alone.
    void TriggerReaction();

    /// Finds the scale at which it rests anew: for who has changed that.
    void RefreshWidgetScale();
    void UpdateWidgetScale(Corvane::Vector3 widgetLocalScale);

    /// From a touch until it is at rest again.
    bool isWidgetTouch() const { return isTouched; }
    /// False from a touch to the end of its wobble.
    bool isWidgetTouchComplete() const { return isComplete; }

protected:
    // For the buttons that derive from it.
    virtual void DoAwake() {}
    virtual void DoStart() {}
    /// True refuses a touch.
    virtual bool DoBreakTouch() { return !widgetSettings.canExecute(); }
    /// A touch has been accepted.
    virtual void DoStartTouch() {}
    /// The action. What it throws is logged.
    virtual void DoTouch() {}
    virtual void DoDestroy() {}

    /// How many buttons of its kind are busy.
    virtual int& TouchCounter() const = 0;
    /// What RefreshWidgetScale takes: the scale that the widget has.
    virtual Corvane::Vector3 FindRestScale() const;

    // What the pointer does; the first two tell whether the button has come to look pressed, or no longer does.
    bool Press();
    bool Leave();
    void Release();

    void Touch();
    void TryDoTouch();

    // Whoever overrides these calls them, too.
    void Wake() override;
    void Start() override;
    void LateUpdate() override;
    void OnDisable() override;
    void OnDestroy() override;

    bool isComplete = true;

private:
    bool RefusesTouch();
    void Settle();
    void ReactionEffect();
    void EndReaction();
    void ReturnToRest();
    Corvane::Vector3 WidgetScale() const;
    void Show(Corvane::Vector3 scale);

    bool isTouched = false, isCounted = false;
    bool isPressed = false; // the pointer went down on it, and hasn't left it since
    bool isWobbling = false, wobblesForTouch = false;
    bool isAtRest = true;
    double wobbleStart = 0;
    int glidedFrames = 0;
    Corvane::Vector3 restScale = Corvane::Vector3::One, glideStep;
};

} // namespace Orvel::ToolKit::StandardMenus
