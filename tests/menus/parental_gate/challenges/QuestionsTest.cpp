/*
 * Draws sums, digit tasks and ages directly, without a view, and checks the rules they keep.
 * Random results are drawn many times and either checked one by one or collected in a set that
 * shows which ones come up. The last test sets the clock and compares the whole calculation of an
 * age as text.
 */
#include "corvane/EngineFixture.h"
#include "corvane/system/DateTime.h"
#include "menus/parental_gate/challenges/ParentalGateNumbersTask.h"
#include "menus/parental_gate/challenges/ParentalGateSumProblem.h"
#include "menus/parental_gate/challenges/ParentalGateUserAge.h"

#include <climits>
#include <set>

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::StandardMenus {
namespace {

using QuestionsTest = EngineTest;
constexpr auto Addition = ParentalGateSumProblemOperation::Addition;

TEST_F(QuestionsTest, ASumIsRightAndItsAnswersDifferWhateverTheMaximum) {
    // 3 is the least maximum that leaves room for two wrong answers, and INT_MAX brings the
    // operands to the edge of overflow.
    for (int max : {3, 4, 10, 11, INT_MAX})
        for (int i = 0; i < 200; ++i) {
            const ParentalGateSumProblem sum(2, max);
            SCOPED_TRACE(sum.ToString());
            const auto inRange = AllOf(Ge(1), Le(max));
            // The answer decides the operation: with a maximum of 11, answers from 1 to 5 are
            // subtractions and from 6 to 11 additions. That way both operands find room between 1
            // and the maximum.
            ASSERT_EQ(sum.Operation == Addition, sum.CorrectAnswer > max / 2);
            ASSERT_EQ(sum.FirstOperand + (sum.Operation == Addition ? 1 : -1) * sum.SecondOperand, sum.CorrectAnswer);
            ASSERT_THAT((std::array{sum.FirstOperand, sum.SecondOperand}), Each(inRange));
            const std::set answers{sum.CorrectAnswer, sum.WrongAnswers.at(0), sum.WrongAnswers.at(1)};
            ASSERT_THAT(answers, AllOf(SizeIs(3), Each(inRange)));
        }
}

TEST_F(QuestionsTest, EverySmallSumComesUp) {
    auto sumsUpTo = [](int max) {
        std::set<std::string> sums;
        for (int i = 0; i < 200; ++i) {
            const ParentalGateSumProblem sum(0, max);
            sums.insert(std::to_string(sum.FirstOperand) + (sum.Operation == Addition ? "+" : "-") +
                        std::to_string(sum.SecondOperand));
        }
        return sums;
    };
    // The only answer is 1, which is above 1 / 2 = 0 and so an addition; it can be split only with
    // a 0 as operand.
    EXPECT_THAT(sumsUpTo(1), UnorderedElementsAre("0+1", "1+0"));
    EXPECT_THAT(sumsUpTo(3), UnorderedElementsAre("2-1", "3-2", "1+1", "1+2", "2+1"));
}

TEST_F(QuestionsTest, MoreDifferentNumbersThanThereAreAreRefused) {
    EXPECT_THAT([] { ParentalGateSumProblem(-1, 10); },
                ThrowsMessage<OutOfRange>(EndsWith("this parameter to be >= 0 (see MinNumberOfWrongAnswers)")));
    // The right answer and two wrong ones need three different numbers, and a maximum of 2 offers
    // just 1 and 2. In the same way ten digits cannot fill eleven places.
    EXPECT_THAT([] { ParentalGateSumProblem(2, 2); },
                ThrowsMessage<OutOfRange>(EndsWith("this parameter to be > 2 (see numberOfWrongAnswers)")));
    EXPECT_THROW(ParentalGateNumbersTask(11), OutOfRange);
}

TEST_F(QuestionsTest, EveryPairOfDifferentDigitsComesUpWhileTheClockStandsStill) {
    std::set<int> pairs;
    for (int i = 0; i < 2000; ++i) {
        const std::vector<int> digits = ParentalGateNumbersTask(2).Answers;
        ASSERT_THAT(digits, AllOf(SizeIs(2), Each(AllOf(Ge(0), Le(9)))));
        ASSERT_NE(digits[0], digits[1]);
        pairs.insert(digits[0] * 10 + digits[1]);
    }
    // Ten first digits times nine different second ones.
    EXPECT_EQ(pairs.size(), 90u);
}

TEST_F(QuestionsTest, AnAgeCountsFromTheYearOfUniversalTime) {
    Time().utcNow = DateTime::From({2030, 12, 31, 23, 30}).ticks;
    // Local time is an hour ahead and already in 2031, where 2015 would give a valid 16. By
    // universal time the age is 15.
    Time().localOffset = 3600 * Clock::TicksPerSecond;
    EXPECT_EQ(ParentalGateUserAge(2015).ToString(),
              "--- Input values ---\nBirthYear: 2015\n\n"
              "--- Generated values ---\nCurrentYear: 2030\nAge: 15\nAgeIsValid: False\n\n"
              "--- Value limits ---\nMinAge: 16 (year of birth is 2014)\nMaxAge: 120 (year of birth is 1910)\n");
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
