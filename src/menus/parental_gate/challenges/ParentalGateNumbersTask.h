#pragma once
#include "menus/parental_gate/challenges/RandomNumbers.h"

namespace Orvel::ToolKit::StandardMenus {

/// Different digits, drawn from the shared generator.
struct ParentalGateNumbersTask {
    /// Throws OutOfRange for a count that ten digits can't give.
    explicit ParentalGateNumbersTask(int numberOfAnswers) : NumberOfAnswers(numberOfAnswers) {
        if (numberOfAnswers < 0 || numberOfAnswers > 10) throw Corvane::OutOfRange("a task has 0 to 10 digits");
        Answers = ChooseDifferentNumbers(numberOfAnswers, 0, 9);
    }

    int NumberOfAnswers;
    std::vector<int> Answers;
};

} // namespace Orvel::ToolKit::StandardMenus
