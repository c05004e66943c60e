/*
 * Turns the four digits typed on the number pad into a year and lets ParentalGateUserAge decide
 * whether it passes.
 */
#include "menus/parental_gate/challenges/ParentalGateAgeUIView.h"

#include "menus/parental_gate/challenges/ParentalGateUserAge.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

ParentalGateUIView::Verdict ParentalGateAgeUIViewBase::ValidateAnswer() {
    const ParentalGateUserAge user(ConvertAnswersToYear());
    return user.AgeIsValid ? Verdict{true, user.Age} : Verdict{};
}

int ParentalGateAgeUIViewBase::ConvertAnswersToYear() const {
    if (std::ssize(Answers()) != NumberOfAnswers())
        throw InvalidOperation("Number of answers is requires to be equal to " + std::to_string(NumberOfAnswers()));
    int year = 0;
    // Each step shifts the year one decimal place: 1, 9, 8, 5 gives 1, 19, 198, 1985. Leading
    // zeros vanish.
    for (int digit : Answers()) year = year * 10 + digit;
    return year;
}

} // namespace Orvel::ToolKit::StandardMenus
