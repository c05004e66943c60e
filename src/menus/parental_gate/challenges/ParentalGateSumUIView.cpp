/*
 * Puts the correct answer on a random button and the wrong ones on the others. Each button's
 * handler carries whether its answer is right. A touch stores that in the flag which
 * ValidateAnswer returns, and then calls ProcessAnswer, so the order of these two steps matters.
 */
#include "menus/parental_gate/challenges/ParentalGateSumUIView.h"

#include "menus/parental_gate/ParentalGateSettings.h"
#include "menus/parental_gate/challenges/ParentalGateSumProblem.h"
#include "menus/parental_gate/challenges/RandomNumbers.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void ParentalGateSumUIViewBase::Initialize(const ParentalGateConfig& config) {
    // This also keeps the loop below from running past the two wrong answers.
    if (AnswerButtons.size() != NumberOfWrongAnswers + 1) throw InvalidOperation("a sum needs three AnswerButtons");
    ParentalGateUIView::Initialize(config);

    // Throws OutOfRange if the setting is below 3.
    const ParentalGateSumProblem problem(NumberOfWrongAnswers, Settings->GetSumMaxValue());
    ProblemText->SetText(problem.Question());

    const auto correct = std::size_t(ChooseRandomNumber(0, NumberOfWrongAnswers));
    auto wrong = problem.WrongAnswers.begin();
    // The iterator moves on only at the other buttons: with the correct answer at 1, the buttons
    // get the first wrong one, the correct one and the second wrong one.
    for (std::size_t i = 0; i < AnswerButtons.size(); ++i)
        Offer(AnswerButtons[i], i == correct ? problem.CorrectAnswer : *wrong++, i == correct);
}

void ParentalGateSumUIViewBase::Offer(const ParentalGateAnswerButton& button, int answer, bool isCorrect) {
    button.Text->SetText(std::to_string(answer));
    button.Button->Touched.Add(this, [this, isCorrect](ButtonWidget&) {
        isChosenAnswerCorrect = isCorrect;
        ProcessAnswer();
    });
}

void ParentalGateSumUIViewBase::EnableCustomButtons(bool value) {
    for (const ParentalGateAnswerButton& button : AnswerButtons) EnableTouch(button.Button, value);
}

} // namespace Orvel::ToolKit::StandardMenus
