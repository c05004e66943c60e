/*
 * Tracks what the user chooses or types on a question slide and switches the Next button to match.
 * Wake collects the parts that the kind asks for; clicks then arrive as events, while the text is
 * polled in Update.
 */
#include "framework/survey/SurveyQuestionSlide.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

void SurveySelectableAnswer::SetSelected(bool isSelected) {
    IsSelected = isSelected;
    SelectedItemParent->SetActive(isSelected);
    UnselectedItemParent->SetActive(!isSelected);
}

void SurveySelectableAnswer::OnPointerClick(const PointerEvent&) {
    SetSelected(!IsSelected);
    OnSelected(*this, IsSelected);
}

void SurveyQuestionSlide::Wake() {
    if (GetKind().field == Field::Yes) slideInputField = Owner().GetInChildren<SurveyAnswerWithInputField>();
    if (GetKind().choices == Choices::None) return;
    for (SurveySelectableAnswer* answer : Owner().GetAllInChildren<SurveySelectableAnswer>()) {
        answers.push_back(answer);
        answer->OnSelected.Add(this, &SurveyQuestionSlide::OnAnswerClicked);
    }
}

void SurveyQuestionSlide::Update() {
    if (slideInputField) SetAnswered(!slideInputField->UserInput().empty());
}

void SurveyQuestionSlide::OnAnswerClicked(SurveySelectableAnswer& answer, bool isSelected) {
    if (GetKind().choices == Choices::One) {
        selectedAnswersCount = isSelected ? 1 : 0;
        // SetSelected raises no event, so deselecting the former answer doesn't come back here and
        // the count stays right. With A chosen, a click on B sets the count to 1 and clears A; a
        // second click on B sets it to 0.
        if (isSelected && previosAnswer && previosAnswer->Value != answer.Value) previosAnswer->SetSelected(false);
        previosAnswer = &answer;
    } else {
        selectedAnswersCount += isSelected ? 1 : -1;
    }
    SetAnswered(selectedAnswersCount > 0);
}

void SurveyQuestionSlide::SetAnswered(bool isAnswered) {
    // A skippable slide keeps the active button that SetActiveSkip gave it.
    if (!NextButton->CanSkip) NextButton->SetActive(isAnswered);
}

std::vector<std::string> SurveyQuestionSlide::GetUserAnswers() const {
    std::vector<std::string> given;
    for (const Ref<SurveySelectableAnswer>& answer : answers)
        if (answer->IsSelected) given.push_back(answer->Value);
    if (slideInputField) given.push_back(slideInputField->UserInput());
    return given;
}

} // namespace Orvel::Template::Vizu
