#pragma once
#include "menus/parental_gate/challenges/ParentalGateNumberPadUIView.h"

namespace Orvel::ToolKit::StandardMenus {

/// Asks for a year of birth. Any that a grown-up can have passes, and the age is the gate's answer.
class ParentalGateAgeUIViewBase : public ParentalGateNumberPadUIView {
    FIELDS(ParentalGateAgeUIViewBase)
protected:
    int NumberOfAnswers() const override { return 4; }
    Verdict ValidateAnswer() override;

private:
    int ConvertAnswersToYear() const;
};

class ParentalGateAgeUIView final : public ParentalGateAgeUIViewBase {
    FIELDS(ParentalGateAgeUIView, DialogFittingOptions)
    StandardMenus::DialogFittingOptions DialogFittingOptions;
    DialogFittingOptionsBase* GetDialogFittingOptions() override { return &DialogFittingOptions; }
};
class ParentalGateAgeUIViewCanvasUI final : public ParentalGateAgeUIViewBase {
    FIELDS(ParentalGateAgeUIViewCanvasUI, DialogFittingOptions)
    DialogFittingOptionsCanvasUI DialogFittingOptions;
    DialogFittingOptionsBase* GetDialogFittingOptions() override { return &DialogFittingOptions; }
};

} // namespace Orvel::ToolKit::StandardMenus
