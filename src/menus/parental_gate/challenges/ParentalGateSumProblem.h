#pragma once
#include "corvane/core/EnumNames.h"

#include <string>
#include <vector>

namespace Orvel::ToolKit::StandardMenus {

enum class ParentalGateSumProblemOperation { Addition, Subtraction };
ENUM_NAMES(ParentalGateSumProblemOperation, Addition, Subtraction)

/// A sum or a difference, drawn from the shared generator, with wrong answers to choose from. All answers differ, and
/// lie between 1 and the maximum.
struct ParentalGateSumProblem {
    static constexpr int MinNumberOfWrongAnswers = 0, MinAnswerValue = 1;

    /// Throws OutOfRange unless there are that many wrong answers to be had.
    ParentalGateSumProblem(int numberOfWrongAnswers, int maxAnswerValue);

    int MaxAnswerValue, NumberOfWrongAnswers;
    int FirstOperand, SecondOperand;
    ParentalGateSumProblemOperation Operation;
    int CorrectAnswer;
    std::vector<int> WrongAnswers;

    /// As it is asked, such as "7-3=?".
    std::string Question() const;
    /// A line for each member.
    std::string ToString() const;
};

} // namespace Orvel::ToolKit::StandardMenus
