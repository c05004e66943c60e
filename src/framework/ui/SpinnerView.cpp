/*
 * Shows a waiting sign and darkens its background after a delay. Show reads the configured values
 * once, so Configure has to come first; the task that it returns ends when Hide sets the result.
 */
#include "framework/ui/SpinnerView.h"

#include "corvane/animation/Tween.h"
#include "corvane/scene/World.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

void SpinnerView::Configure(bool screenLock, float timeoutToShow, float showDuration) {
    ScreenLock = screenLock;
    TimeoutToShow = timeoutToShow;
    ShowDuration = showDuration;
}

Task<ViewResult> SpinnerView::Show() {
    Owner().SetActive(true);
    // With ScreenLock, touches are blocked at once, even while the background still waits for its
    // timeout.
    LockObject->SetActive(ScreenLock);
    Tweens::Sequence(this)
        .AppendInterval(TimeoutToShow)
        .Append(Tweens::Fade(*Background, TargetAlpha, ShowDuration))
        .SetRealTime();
    return hidden.Get();
}

Task<> SpinnerView::Hide(ViewAction action) {
    CleanUpBeforeShow();
    // A second Hide changes nothing: the first action stays the result.
    hidden.TrySet(ViewResult{std::move(action)});
    return {};
}

void SpinnerView::CleanUpBeforeShow() {
    if (!IsAlive()) return;
    Owner().SetActive(false); // else one that goes in the frame in which it came would flash in that frame's picture
    world->Destroy(&Owner());
}

void SpinnerRotationElement::Start() {
    // A whole turn ends where it began, so the endless loop shows no jump: with Direction -1, 30
    // degrees runs to -330.
    const Vector3 turned = GetTransform().LocalEulerAngles() + Vector3{0, 0, 360 * float(Direction)};
    Tweens::Rotate(GetTransform(), turned, Duration).SetEase(Ease::Linear).SetLoops(-1).SetRealTime();
}

} // namespace Orvel::Template::Vizu
