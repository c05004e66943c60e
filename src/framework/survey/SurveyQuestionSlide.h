#pragma once
#include "corvane/ui/TextField.h"
#include "framework/survey/SurveySlide.h"

namespace Orvel::Template::Vizu {

/// A choice; each click selects it or takes that back.
class SurveySelectableAnswer final : public Corvane::Component, public Corvane::IPointerClick {
    FIELDS(SurveySelectableAnswer, SelectedItemParent, UnselectedItemParent, Value, IsSelected)
public:
    Corvane::Ref<Corvane::SceneObject> SelectedItemParent, UnselectedItemParent; // one of them is shown
    std::string Value;                                                           // what is reported
    bool IsSelected = false;
    Corvane::Event<SurveySelectableAnswer&, bool> OnSelected; // raised by clicks only

    void SetSelected(bool isSelected);
    void OnPointerClick(const Corvane::PointerEvent&) override;
};

class SurveyAnswerWithInputField final : public Corvane::Component {
    FIELDS(SurveyAnswerWithInputField, InputField)
public:
    Corvane::Ref<Corvane::TextField> InputField;

    const std::string& UserInput() const { return InputField->Text(); }
};

/// A slide with choices, a text field or both, which it finds below itself when it wakes. It needs a Next button.
/// Unless it can be skipped, that is active only while there is a text or, without a field, while something is chosen.
class SurveyQuestionSlide : public SurveySlide, public ISlideWithUserAnswers {
    FIELDS(SurveyQuestionSlide)
public:
    /// What is chosen, in the order of the choices; then the text of the field, be it empty.
    std::vector<std::string> GetUserAnswers() const override;

protected:
    enum class Choices { None, Several, One };
    enum class Field { No, Yes };
    struct Kind {
        Choices choices;
        Field field;
    };
    virtual Kind GetKind() const = 0;

    void Wake() override;
    void Update() override;

private:
    void OnAnswerClicked(SurveySelectableAnswer& answer, bool isSelected);
    void SetAnswered(bool isAnswered);

    std::vector<Corvane::Ref<SurveySelectableAnswer>> answers;
    Corvane::Ref<SurveySelectableAnswer> previosAnswer;
    Corvane::Ref<SurveyAnswerWithInputField> slideInputField;
    int selectedAnswersCount = 0;
};

class SurveySlideWithInputField final : public SurveyQuestionSlide {
    FIELDS(SurveySlideWithInputField)
    Kind GetKind() const override { return {Choices::None, Field::Yes}; }
};

class SurveySlideWithSelectableAnswers final : public SurveyQuestionSlide {
    FIELDS(SurveySlideWithSelectableAnswers)
    Kind GetKind() const override { return {Choices::Several, Field::No}; }
};

class SurveySlideWithSelectableAnswersAndInputField final : public SurveyQuestionSlide {
    FIELDS(SurveySlideWithSelectableAnswersAndInputField)
    Kind GetKind() const override { return {Choices::Several, Field::Yes}; }
};

class SurveySlideWithMutuallyExclusiveSelectableAnswers final : public SurveyQuestionSlide {
    FIELDS(SurveySlideWithMutuallyExclusiveSelectableAnswers)
    Kind GetKind() const override { return {Choices::One, Field::No}; }
};

class SurveySlideWithMutuallyExclusiveSelectableAnswersAndInputField final : public SurveyQuestionSlide {
    FIELDS(SurveySlideWithMutuallyExclusiveSelectableAnswersAndInputField)
    Kind GetKind() const override { return {Choices::One, Field::Yes}; }
};

} // namespace Orvel::Template::Vizu
