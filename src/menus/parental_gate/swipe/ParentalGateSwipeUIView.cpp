/*
 * Makes the end of a swipe an answer to the gate: the progress is stored before ProcessAnswer,
 * since ValidateAnswer judges by the stored value.
 */
#include "menus/parental_gate/swipe/ParentalGateSwipeUIView.h"

namespace Orvel::ToolKit::StandardMenus {

constexpr float ShortestAttempt = 0.1f;

void ParentalGateSwipeUIViewBase::Initialize(const ParentalGateConfig& config) {
    ParentalGateUIView::Initialize(config);
    SwipeFinished().Add(this, &ParentalGateSwipeUIViewBase::OnSwipeFinished);
}

void ParentalGateSwipeUIViewBase::OnSwipeFinished(float progress) {
    // Letting go at 0.05 is ignored, so the stored progress stays as it was.
    if (progress < ShortestAttempt) return;
    registeredProgress = progress;
    ProcessAnswer();
}

void ParentalGateSwipeUIView::Initialize(const ParentalGateConfig& config) {
    ParentalGateSwipeUIViewBase::Initialize(config);
    SwipeController->camera = DialogFittingOptions.camera;
}

} // namespace Orvel::ToolKit::StandardMenus
