/*
 * Asks one sum problem in Wake and keeps its result as text. Each button takes its answer from its
 * own label in Start, so the numbers have to be written before that. A touch hands this text to
 * SelectAnswer, which compares it with the kept result or, for the close text, closes the gate.
 */
#include "menus/parental_gate/legacy/ParentalGateControllerUni.h"

#include "corvane/system/Random.h"
#include "corvane/text/Label.h"
#include "foundation/scene/GameObjectExtensions.h"
#include "media/audio/Audio.h"
#include "menus/parental_gate/challenges/ParentalGateSumProblem.h"
#include "services/remote_config/RemoteConfig.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

constexpr int AnswerCount = 3;

// An object without a label is passed over.
static void Write(const SceneObject& object, std::string text) {
    if (auto* label = object.GetInChildren<Label>()) label->SetText(std::move(text));
}

void ParentalGateControllerUni::Wake() {
    BaseParentalGateController::Wake();
    const int remote = Configuration::RemoteConfig::GetInteger(ZtkAnalyticsKey("pg", "MaxValue", true), maxValue);
    // At least 3, or ParentalGateSumProblem would throw for want of two wrong answers. If the
    // server gives 2, a 10 from data stays 10, while a 1 becomes 3.
    maxValue = remote >= AnswerCount ? remote : std::max(maxValue, AnswerCount);
    if (!question) question = FindChild(Owner(), "questionBanner");
    if (!answers) answers = FindChild(Owner(), "buttons");
    Ask();
    SwitchGesturesOff();
}

void ParentalGateControllerUni::Ask() {
    const ParentalGateSumProblem problem(AnswerCount - 1, maxValue);
    rightAnswer = std::to_string(problem.CorrectAnswer);
    Write(*question, problem.Question());

    std::vector<int> numbers = problem.WrongAnswers;
    // The upper bound is exclusive, so the position is 0, 1 or 2, and 2 is behind both wrong
    // answers.
    numbers.insert(numbers.begin() + Random::Range(0, AnswerCount), problem.CorrectAnswer);
    const auto& buttons = answers->GetTransform().Children();
    // Children beyond the third keep their text.
    for (std::size_t i = 0; i < std::min(numbers.size(), buttons.size()); ++i)
        Write(buttons[i]->Owner(), std::to_string(numbers[i]));
}

void ParentalGateControllerUni::SelectAnswer(const std::string& answer) {
    // Comes before the click, so that picks after the ending are silent.
    if (IsDestroying()) return;
    Audio::PlayClick(1);
    if (answer == CloseAnswer) return CloseParentalGate();
    // A button without a label answers with an empty text, which must not match a result that
    // isn't set yet.
    DoAction(!answer.empty() && answer == rightAnswer);
}

void ParentalGateSelectAnswer::Start() {
    if (parentalGateController) controller = parentalGateController->Get<ParentalGateControllerUni>();
    // The label of a close button plays no part.
    if (isCloseButton)
        answer = ParentalGateControllerUni::CloseAnswer;
    else if (auto* label = Owner().GetInChildren<Label>())
        answer = label->Text();
}

void ParentalGateSelectAnswer::DoAction() {
    // A button that has found no controller does nothing here.
    if (controller) controller->SelectAnswer(answer);
}

void ParentalGateSelectAnswer::TouchAction() {
    Audio::PlayClick(1);
    DoAction();
}

} // namespace Orvel::ToolKit::StandardMenus
