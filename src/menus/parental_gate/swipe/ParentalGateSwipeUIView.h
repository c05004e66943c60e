#pragma once
#include "menus/parental_gate/ParentalGateUIView.h"
#include "menus/parental_gate/swipe/ParentalGateShapeSwipe.h"
#include "menus/parental_gate/swipe/ParentalGateShapeSwipeCanvasUI.h"

namespace Orvel::ToolKit::StandardMenus {

/// The challenge of one long drag. One that stops on its way is a wrong answer, unless it has hardly begun.
class ParentalGateSwipeUIViewBase : public ParentalGateUIView {
    FIELDS(ParentalGateSwipeUIViewBase)
public:
    void Initialize(const ParentalGateConfig& config) override;

private:
    /// That of its control.
    virtual Corvane::Event<float>& SwipeFinished() = 0;
    void OnSwipeFinished(float progress);
    Verdict ValidateAnswer() final { return {.answerIsCorrect = registeredProgress >= 1}; }

    float registeredProgress = 0;
};

/// Along a line in the world.
class ParentalGateSwipeUIView final : public ParentalGateSwipeUIViewBase {
    FIELDS(ParentalGateSwipeUIView, SwipeController, DialogFittingOptions)
public:
    Corvane::Ref<ParentalGateShapeSwipe> SwipeController;
    StandardMenus::DialogFittingOptions DialogFittingOptions;

    void Initialize(const ParentalGateConfig& config) override;
    DialogFittingOptionsBase* GetDialogFittingOptions() override { return &DialogFittingOptions; }

private:
    Corvane::Event<float>& SwipeFinished() override { return SwipeController->SwipeFinished; }
    void EnableCustomButtons(bool value) override { SwipeController->Enable(value); }
};

/// Around a circle on a canvas.
class ParentalGateSwipeUIViewCanvasUI final : public ParentalGateSwipeUIViewBase {
    FIELDS(ParentalGateSwipeUIViewCanvasUI, SwipeControl, DialogFittingOptions)
public:
    Corvane::Ref<ParentalGateShapeSwipeCanvasUI> SwipeControl;
    DialogFittingOptionsCanvasUI DialogFittingOptions;

    DialogFittingOptionsBase* GetDialogFittingOptions() override { return &DialogFittingOptions; }

private:
    Corvane::Event<float>& SwipeFinished() override { return SwipeControl->SwipeFinished; }
    void EnableCustomButtons(bool value) override { SwipeControl->SwipeEnabled = value; }
};

} // namespace Orvel::ToolKit::StandardMenus
