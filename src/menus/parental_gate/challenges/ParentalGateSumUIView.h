#pragma once
#include "menus/parental_gate/ParentalGateUIView.h"

namespace Orvel::ToolKit::StandardMenus {

/// One of the answers to choose from.
struct ParentalGateAnswerButton {
    FIELDS(ParentalGateAnswerButton, Button, Text)
    Corvane::Ref<ButtonWidget> Button;
    Corvane::Ref<Corvane::Label> Text;
};
using ParentalGateAnswerButtonCanvasUI = ParentalGateAnswerButton;

/// Asks for the result of a small sum or difference, such as 7-3=?, which is on one of three buttons. After a wrong
/// answer everything stays as it is.
class ParentalGateSumUIViewBase : public ParentalGateUIView {
    FIELDS(ParentalGateSumUIViewBase, ProblemText, AnswerButtons)
public:
    static constexpr int NumberOfWrongAnswers = 2;

    Corvane::Ref<Corvane::Label> ProblemText;
    std::vector<ParentalGateAnswerButton> AnswerButtons;

    /// Throws unless there is one button for each answer.
    void Initialize(const ParentalGateConfig& config) override;

protected:
    Verdict ValidateAnswer() override { return {isChosenAnswerCorrect}; }
    void EnableCustomButtons(bool value) override;

private:
    void Offer(const ParentalGateAnswerButton& button, int answer, bool isCorrect);

    bool isChosenAnswerCorrect = false;
};

class ParentalGateSumUIView final : public ParentalGateSumUIViewBase {
    FIELDS(ParentalGateSumUIView, DialogFittingOptions)
    StandardMenus::DialogFittingOptions DialogFittingOptions;
    DialogFittingOptionsBase* GetDialogFittingOptions() override { return &DialogFittingOptions; }
};
class ParentalGateSumUIViewCanvasUI final : public ParentalGateSumUIViewBase {
    FIELDS(ParentalGateSumUIViewCanvasUI, DialogFittingOptions)
    DialogFittingOptionsCanvasUI DialogFittingOptions;
    DialogFittingOptionsBase* GetDialogFittingOptions() override { return &DialogFittingOptions; }
};

} // namespace Orvel::ToolKit::StandardMenus
