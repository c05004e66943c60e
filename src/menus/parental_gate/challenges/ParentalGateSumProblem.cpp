/*
 * Draws the correct answer first and then fits the operands to it, so that the result needs no
 * check against its range. Answers in the upper half become sums, the others differences, and no
 * operand exceeds the maximum. The wrong answers are drawn last, from the same range without the
 * correct one.
 */
#include "menus/parental_gate/challenges/ParentalGateSumProblem.h"

#include "corvane/system/Format.h"
#include "menus/parental_gate/ParentalGateLogExtensions.h"
#include "menus/parental_gate/challenges/RandomNumbers.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

// Only builds the exception; the caller throws it.
static OutOfRange Refusal(const char* parameter, int value, const char* comparison, int bound, const char* boundName) {
    return OutOfRange(Format("{0} is {1}: ParentalGateSumProblem requires this parameter to be {2} {3} (see {4})",
                             parameter, value, comparison, bound, boundName));
}

ParentalGateSumProblem::ParentalGateSumProblem(int numberOfWrongAnswers, int maxAnswerValue)
    : MaxAnswerValue(maxAnswerValue),
      NumberOfWrongAnswers(numberOfWrongAnswers) {
    if (numberOfWrongAnswers < MinNumberOfWrongAnswers)
        throw Refusal("numberOfWrongAnswers", numberOfWrongAnswers, ">=", MinNumberOfWrongAnswers,
                      "MinNumberOfWrongAnswers");
    // The numbers from 1 to the maximum have to hold the correct answer and all wrong ones, or
    // ChooseDifferentNumbers would never end. Two wrong answers thus need a maximum of at least 3.
    if (maxAnswerValue <= numberOfWrongAnswers)
        throw Refusal("maxAnswerValue", maxAnswerValue, ">", numberOfWrongAnswers, "numberOfWrongAnswers");

    CorrectAnswer = ChooseRandomNumber(MinAnswerValue, maxAnswerValue);
    // With a maximum of 10, the answers 6 to 10 are sums and 1 to 5 are differences. An answer in
    // the lower half is below the maximum, which leaves room for the larger first operand of a
    // difference.
    if (CorrectAnswer > maxAnswerValue / 2) {
        Operation = ParentalGateSumProblemOperation::Addition;
        // Both operands are at least 1, except for the answer 1, which is a sum only if the
        // maximum is 1. The range is then 0 to 1 and gives 0+1 or 1+0.
        FirstOperand = ChooseRandomNumber(std::min(1, CorrectAnswer - 1), std::max(1, CorrectAnswer - 1));
        SecondOperand = CorrectAnswer - FirstOperand;
    } else {
        Operation = ParentalGateSumProblemOperation::Subtraction;
        // For the answer 4 and a maximum of 10 this draws from 5 to 10; a 7 makes the second
        // operand 3.
        FirstOperand = ChooseRandomNumber(CorrectAnswer + 1, maxAnswerValue);
        SecondOperand = FirstOperand - CorrectAnswer;
    }
    WrongAnswers = ChooseDifferentNumbers(numberOfWrongAnswers, MinAnswerValue, maxAnswerValue, CorrectAnswer);
}

std::string ParentalGateSumProblem::Question() const {
    const char* sign = Operation == ParentalGateSumProblemOperation::Addition ? "+" : "-";
    return Format("{0}{1}{2}=?", FirstOperand, sign, SecondOperand);
}

std::string ParentalGateSumProblem::ToString() const {
    std::string wrong;
    for (int answer : WrongAnswers) wrong += (wrong.empty() ? "" : ", ") + std::to_string(answer);

    std::string text;
    AddHeading(text, "Parental Gate Sum Problem");
    AddHeading(text, "Generated values", true);
    text += Format("FirstOperand: {0}\nOperation: {1}\nSecondOperand: {2}\nCorrectAnswer: {3}\nWrongAnswers: {4}\n",
                   FirstOperand, Operation, SecondOperand, CorrectAnswer, wrong);
    AddHeading(text, "Input values", true);
    return text + Format("MaxAnswerValue: {0}\nNumberOfWrongAnswers: {1}\n", MaxAnswerValue, NumberOfWrongAnswers);
}

} // namespace Orvel::ToolKit::StandardMenus
