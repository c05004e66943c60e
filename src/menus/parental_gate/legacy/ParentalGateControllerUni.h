#pragma once
#include "menus/parental_gate/legacy/BaseParentalGateController.h"
#include "menus/widgets/BaseSelectedButtonWidget.h"

namespace Orvel::ToolKit::StandardMenus {

/// Passed by picking the result of a sum or a difference among three numbers; one wrong pick fails it. Gestures are off
/// while it is there.
class ParentalGateControllerUni final : public BaseParentalGateController {
    FIELDS(ParentalGateControllerUni, question, answers, maxValue)
public:
    static constexpr char CloseAnswer[] = "Close";

    Corvane::Ref<Corvane::SceneObject> question; // with a text on or below it; else "questionBanner"
    Corvane::Ref<Corvane::SceneObject> answers;  // its first three children show the numbers; else "buttons"
    /// The highest number, at least 3. The server's "ztk_pg_MaxValue" goes before it, unless that is lower than 3.
    int maxValue = 10;

    void SelectAnswer(const std::string& answer);

protected:
    void Wake() override;

private:
    void Ask();

    std::string rightAnswer;
};

/// A button of that gate. It answers with the text on or below it.
class ParentalGateSelectAnswer final : public BaseSelectedButtonWidget {
    FIELDS(ParentalGateSelectAnswer, parentalGateController, isCloseButton, TouchAction)
public:
    Corvane::Ref<Corvane::SceneObject> parentalGateController;
    bool isCloseButton = false;

    /// As if a finger had done it.
    void TouchAction();
    void DoAction() override;

protected:
    void Start() override;

private:
    Corvane::Ref<ParentalGateControllerUni> controller;
    std::string answer;
};

} // namespace Orvel::ToolKit::StandardMenus
