#pragma once
#include "menus/parental_gate/challenges/ParentalGateNumberPadUIView.h"

namespace Orvel::ToolKit::App {
class ILanguageState;
}

namespace Orvel::ToolKit::StandardMenus {

/// Names two digits in words, each in a colour of its own; who can read types them in that order. The task stays the
/// same for all attempts.
class ParentalGateNumbersUIViewBase : public ParentalGateNumberPadUIView {
    FIELDS(ParentalGateNumbersUIViewBase, TaskText, FirstAnswerColor, SecondAnswerColor, RuLocalizationShift)
public:
    Corvane::Ref<Corvane::Label> TaskText;
    Corvane::Color FirstAnswerColor, SecondAnswerColor;
    float RuLocalizationShift = -50; // added to the task's y in Russian

    void Initialize(const ParentalGateConfig& config) override;

protected:
    void Construct(App::ILanguageState& state) { languageState = &state; }
    int NumberOfAnswers() const override { return 2; }
    Verdict ValidateAnswer() override { return {Answers() == correctAnswers}; }

private:
    std::string TaskInWords() const;

    Corvane::Injected<App::ILanguageState> languageState;
    std::vector<int> correctAnswers;
};

class ParentalGateNumbersUIView final : public ParentalGateNumbersUIViewBase {
    FIELDS(ParentalGateNumbersUIView, DialogFittingOptions)
    StandardMenus::DialogFittingOptions DialogFittingOptions;
    DialogFittingOptionsBase* GetDialogFittingOptions() override { return &DialogFittingOptions; }
};
class ParentalGateNumbersUIViewCanvasUI final : public ParentalGateNumbersUIViewBase {
    FIELDS(ParentalGateNumbersUIViewCanvasUI, DialogFittingOptions)
    DialogFittingOptionsCanvasUI DialogFittingOptions;
    DialogFittingOptionsBase* GetDialogFittingOptions() override { return &DialogFittingOptions; }
};

} // namespace Orvel::ToolKit::StandardMenus
