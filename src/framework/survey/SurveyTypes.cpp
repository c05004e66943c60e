/*
 * Registers the types of the survey in one call: its settings and data, the view, the buttons, the
 * parts of slides and the slides themselves. SurveyQuestionSlide is abstract and not listed.
 */
#include "framework/FrameworkTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "framework/survey/SurveyLastSlide.h"
#include "framework/survey/SurveyQuestionSlide.h"
#include "framework/survey/SurveyView.h"
#include "framework/ui/ViewTypeConverter.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

void RegisterSurveyTypes() {
    Register<SurveyConfig, SurveyData, SurveyView, Pagination>();
    Register<SurveyNextButton, SurveyPreviousButton, SurveyCloseButton>();
    Register<SurveySelectableAnswer, SurveyAnswerWithInputField, SurveyProgressBar, SurveyTextFader>();
    // The question slides differ only in what GetKind returns, yet each is a type of its own and
    // needs its own entry.
    Register<SurveySlide, SurveyIntroSlide, SurveyLastSlide, SurveySlideWithInputField,
             SurveySlideWithSelectableAnswers, SurveySlideWithSelectableAnswersAndInputField,
             SurveySlideWithMutuallyExclusiveSelectableAnswers,
             SurveySlideWithMutuallyExclusiveSelectableAnswersAndInputField>();
}

} // namespace Orvel::Template::Vizu
