/*
 * Draws two different digits, writes them as coloured words into the task text and keeps them for
 * ValidateAnswer, which compares them with the typed ones, order included. The draw has to come
 * before TaskInWords, which reads both digits.
 */
#include "menus/parental_gate/challenges/ParentalGateNumbersUIView.h"

#include "corvane/text/Translation.h"
#include "menus/parental_gate/challenges/ParentalGateNumbersTask.h"
#include "services/app_state/ILanguageState.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

static std::string WordFor(int digit) {
    constexpr const char* numberLocalizationTerms[] = {
        "PARENTAL_GATE_ZERO", "PARENTAL_GATE_ONE", "PARENTAL_GATE_TWO",   "PARENTAL_GATE_THREE", "PARENTAL_GATE_FOUR",
        "PARENTAL_GATE_FIVE", "PARENTAL_GATE_SIX", "PARENTAL_GATE_SEVEN", "PARENTAL_GATE_EIGHT", "PARENTAL_GATE_NINE"};
    // The digit is the index, so it has to be 0 to 9, as the task's draw ensures. 3 looks up
    // "ztk/PARENTAL_GATE_THREE".
    return LocalizeInDrawingOrder(std::string("ztk/") + numberLocalizationTerms[digit]);
}

void ParentalGateNumbersUIViewBase::Initialize(const ParentalGateConfig& config) {
    ParentalGateNumberPadUIView::Initialize(config);
    // This comes before the words are looked up, since the first question for the language also sets that of all texts.
    if (languageState->CurrentLanguage() == ZomaAppUILang::ru) {
        Transform& task = dynamic_cast<Component&>(*TaskText).GetTransform();
        // The shift is added to the current position, so a second call would move the text
        // further.
        task.SetLocalPosition(task.LocalPosition() + Vector3(0, RuLocalizationShift, 0));
    }
    correctAnswers = ParentalGateNumbersTask(NumberOfAnswers()).Answers;
    TaskText->SetText(TaskInWords());
}

std::string ParentalGateNumbersUIViewBase::TaskInWords() const {
    const std::string firstTag = ColorTag(FirstAnswerColor), first = WordFor(correctAnswers[0]);
    const std::string secondTag = ColorTag(SecondAnswerColor), second = WordFor(correctAnswers[1]);
    // The words are in drawing order, so the one to be read first goes to the right: 3 and 7 give
    // seven, a space, the comma, three. The comma follows the first tag in both directions.
    if (IsLanguageRightToLeft()) return secondTag + second + " " + firstTag + "," + first;
    return firstTag + first + ", " + secondTag + second;
}

} // namespace Orvel::ToolKit::StandardMenus
