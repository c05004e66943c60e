#pragma once
#include "menus/side_menus/ExitFormMenu.h"
#include "menus/widgets/BaseSelectedButtonWidget.h"

namespace Orvel::ToolKit::StandardMenus {

/// A button of the exit form. Without a view, or after that has gone, it does nothing.
class ExitFormSelectAnswer final : public BaseSelectedButtonWidget {
    FIELDS(ExitFormSelectAnswer, ExitFormController, Answer)
public:
    Corvane::Ref<Corvane::SceneObject> ExitFormController; // has the view
    ExitFormAnswerType Answer = ExitFormAnswerType::CloseForm;

    void OnButtonClick() { DoAction(); }

protected:
    void Start() override {
        if (ExitFormController) uiView = ExitFormController->Get<ExitFormUIView>();
    }
    void DoAction() override {
        if (uiView) uiView->SelectAnswer(Answer);
    }

private:
    Corvane::Ref<ExitFormUIView> uiView;
};

} // namespace Orvel::ToolKit::StandardMenus
