/*
 * Runs a touch as a small state machine that LateUpdate drives. Touch marks the button busy and
 * starts the wobble; EndReaction runs the action, unless asyncTouch has given it to a routine, and
 * settles the count; ReturnToRest then glides the widget back to restScale. Without the touch
 * effect, Touch does the action and settles at once. Each change of scale on the way goes through
 * Show, which keeps isAtRest true to what is seen.
 */
#include "menus/widgets/TouchWidget.h"

#include "corvane/core/Clock.h"
#include "corvane/core/Guarded.h"
#include "foundation/threading/CoroutineHelper.h"
#include "media/audio/Audio.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void TouchWidget::Wake() {
    if (!widgetSettings.widget) widgetSettings.widget = &Owner();
    widgetSettings.widgetCollider = Owner().Get<Collider>();
    RefreshWidgetScale();
    DoAwake();
}

void TouchWidget::Start() {
    if (isAtRest) RefreshWidgetScale(); // a press may have come first
    DoStart();
}

void TouchWidget::LateUpdate() {
    // The glide comes before the wobble, so a touch whose wobble ends in this frame starts gliding
    // in the next.
    if (isTouched && isComplete) ReturnToRest();
    if (isWobbling) ReactionEffect();
}

void TouchWidget::OnDisable() {
    Settle();
    isTouched = isWobbling = isPressed = false;
    if (!isAtRest) Show(restScale);
}

void TouchWidget::OnDestroy() { DoDestroy(); }

bool TouchWidget::Press() {
    if (!widgetSettings.canExecute()) return false;
    isPressed = true;
    if (widgetSettings.useMouseDown) {
        // The touch is done on the way down, and Release ignores this mode, so one click doesn't
        // act twice.
        Touch();
        return false;
    }
    Show(restScale * widgetSettings.touchEffect.selectedScale);
    return true;
}

bool TouchWidget::Leave() {
    isPressed = false;
    if (widgetSettings.useMouseDown || isWobbling) return false;
    Show(restScale);
    return true;
}

void TouchWidget::Release() {
    if (widgetSettings.useMouseDown || !isPressed) return;
    // Touch may refuse, and then nothing later would take the pressed look away.
    Show(restScale);
    Touch();
}

bool TouchWidget::RefusesTouch() {
    if (widgetSettings.ignoreMultiTouch && TouchCounter() > 0) return true;
    // Only the wobble blocks a new touch; during the glide isComplete is true already, and the
    // button can be touched again.
    if (isTouched && !isComplete) return true;
    if (widgetSettings.isTouchEffect && !IsActiveAndEnabled()) return true; // no frame would end its wobble
    return DoBreakTouch();
}

void TouchWidget::Touch() {
    if (RefusesTouch()) return;
    DoStartTouch();
    if (widgetSettings.isAudioEffect) Audio::PlayClick(1);
    isTouched = true;
    isComplete = false;
    glidedFrames = 0;
    if (!std::exchange(isCounted, true)) ++TouchCounter();

    if (!widgetSettings.isTouchEffect) {
        TryDoTouch();
        return Settle();
    }
    TriggerReaction();
    if (!isWobbling) return Settle(); // it has just been switched off
    // A wobble that TriggerReaction had begun before the touch is taken over, and its end now
    // counts as the touch's.
    wobblesForTouch = true;
    if (widgetSettings.asyncTouch)
        Run(CoroutineHelper::WaitThenCallback(widgetSettings.asyncFrameRunTouch, [this] { TryDoTouch(); }));
}

void TouchWidget::TryDoTouch() {
    // An exception must not skip the Settle that follows, or the button would stay counted as
    // busy.
    Guarded(*this, "touch", [&] { DoTouch(); });
}

void TouchWidget::Settle() {
    isComplete = true;
    // isCounted lets a second call pass without effect. The counter may have been reset to 0 in
    // the meantime, and the floor keeps it from going to -1.
    if (std::exchange(isCounted, false)) TouchCounter() = std::max(TouchCounter() - 1, 0);
}

void TouchWidget::TriggerReaction() {
    if (!widgetSettings.isTouchEffect || isWobbling || !IsActiveAndEnabled()) return;
    // In a press or a glide the widget shows a passing scale, which must not become the one it
    // rests at.
    if (isAtRest) restScale = WidgetScale();
    wobbleStart = Time().game;
    isWobbling = true;
    wobblesForTouch = false;
}

void TouchWidget::ReactionEffect() {
    const TouchEffectParameters& effect = widgetSettings.touchEffect;
    // With a duration of 0.4, a wobble that began 0.1 ago is at 0.25; a duration of zero goes
    // straight to 1.
    const float t = effect.duration > 0 ? float(Time().game - wobbleStart) / effect.duration : 1;
    Vector3 scale = restScale * effect.extraScale;
    if (effect.WobbleReaction(t, scale))
        Show(scale);
    else
        EndReaction();
}

void TouchWidget::EndReaction() {
    isWobbling = false;
    if (!wobblesForTouch) return Show(restScale);
    // From 1.2 to a rest of 1 in four frames the step is 0.05: ReturnToRest shows 1.15, 1.1, 1.05
    // and 1, and its fifth call sets restScale exactly. The floor of 1 avoids a division by zero.
    glideStep = (WidgetScale() - restScale) / float(std::max(widgetSettings.afterTouchSkipFrames, 1));
    if (!widgetSettings.asyncTouch) TryDoTouch();
    Settle();
}

void TouchWidget::ReturnToRest() {
    if (glidedFrames++ < widgetSettings.afterTouchSkipFrames) return Show(WidgetScale() - glideStep);
    isTouched = false;
    Show(restScale);
}

void TouchWidget::RefreshWidgetScale() {
    restScale = FindRestScale();
    glideStep = {};
}

void TouchWidget::UpdateWidgetScale(Vector3 widgetLocalScale) {
    if (widgetSettings.widget) widgetSettings.widget->GetTransform().SetLocalScale(widgetLocalScale);
    RefreshWidgetScale();
}

Vector3 TouchWidget::FindRestScale() const { return WidgetScale(); }

Vector3 TouchWidget::WidgetScale() const {
    return widgetSettings.widget ? widgetSettings.widget->GetTransform().LocalScale() : restScale;
}

void TouchWidget::Show(Vector3 scale) {
    isAtRest = scale == restScale;
    if (widgetSettings.widget) widgetSettings.widget->GetTransform().SetLocalScale(scale);
}

} // namespace Orvel::ToolKit::StandardMenus
