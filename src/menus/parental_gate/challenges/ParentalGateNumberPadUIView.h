#pragma once
#include "menus/parental_gate/ParentalGateUIView.h"
#include "menus/parental_gate/challenges/ParentalGateNumberPad.h"
#include "menus/parental_gate/challenges/ParentalGateTextSequence.h"

namespace Orvel::ToolKit::StandardMenus {

/// A challenge that is answered with a fixed number of digits. With the last one all buttons go off, and the entry
/// stays in sight for a moment before it is judged. A wrong one is wiped out.
class ParentalGateNumberPadUIView : public ParentalGateUIView {
    FIELDS(ParentalGateNumberPadUIView, NumberPad, AnswersText, LastAnswerDisplayTime)
public:
    // Nothing closes the gate during that pause, so data mustn't make it endless.
    static constexpr Corvane::FieldRange fieldRanges[] = {{"LastAnswerDisplayTime", -60, 60}};

    Corvane::Ref<ParentalGateNumberPadBase> NumberPad;
    ParentalGateTextSequence AnswersText; // digits beyond its places count, but aren't shown
    float LastAnswerDisplayTime = 0.3f;   // in seconds of real time

    void Initialize(const ParentalGateConfig& config) override;

protected:
    virtual int NumberOfAnswers() const = 0;
    /// The digits so far, the oldest first.
    const std::vector<int>& Answers() const { return answers; }

    void EnableCustomButtons(bool value) override { NumberPad->EnableAllButtons(value); }
    void RestartAfterFailedAttempt() override;

private:
    bool IsComplete() const { return std::ssize(answers) >= NumberOfAnswers(); }
    void OnNumber(ParentalGateNumberPadBase& pad);
    void OnBackspace(ParentalGateNumberPadBase&);
    Corvane::Routine ProcessAfterPause();

    std::vector<int> answers;
};

} // namespace Orvel::ToolKit::StandardMenus
