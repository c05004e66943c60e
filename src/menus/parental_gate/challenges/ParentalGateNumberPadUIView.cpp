/*
 * Keeps each typed digit twice: in the list that is judged and in the row of texts that is seen.
 * Both change in the same handlers, which the pad's events call. The digit that completes the
 * entry starts the coroutine that leads to ProcessAnswer.
 */
#include "menus/parental_gate/challenges/ParentalGateNumberPadUIView.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void ParentalGateNumberPadUIView::Initialize(const ParentalGateConfig& config) {
    ParentalGateUIView::Initialize(config);
    NumberPad->Initialize();
    AnswersText.Clear();
    NumberPad->NumberTouched.Add(this, &ParentalGateNumberPadUIView::OnNumber);
    NumberPad->BackspaceTouched.Add(this, &ParentalGateNumberPadUIView::OnBackspace);
}

void ParentalGateNumberPadUIView::OnNumber(ParentalGateNumberPadBase& pad) {
    // A digit that comes while the entry is complete is dropped; it would start a second
    // ProcessAfterPause.
    if (IsComplete()) return;
    answers.push_back(pad.ActiveNumber());
    AnswersText.Add(std::to_string(pad.ActiveNumber()));
    if (!IsComplete()) return;
    EnableAllButtons(false);
    Run(ProcessAfterPause());
}

void ParentalGateNumberPadUIView::OnBackspace(ParentalGateNumberPadBase&) {
    if (answers.empty()) return;
    answers.pop_back();
    AnswersText.RemoveLastAdded();
}

Routine ParentalGateNumberPadUIView::ProcessAfterPause() {
    // Zero or less skips the pause.
    if (LastAnswerDisplayTime > 0) co_yield RealSeconds(LastAnswerDisplayTime);
    ProcessAnswer();
}

void ParentalGateNumberPadUIView::RestartAfterFailedAttempt() {
    answers.clear();
    AnswersText.Clear();
}

} // namespace Orvel::ToolKit::StandardMenus
