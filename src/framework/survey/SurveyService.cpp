/*
 * Drives a survey: it holds the index and name of the current slide and turns requests from the
 * buttons into page changes, events and the close. SetView comes first, then CustomizeSurveyPages,
 * which checks the slides before the user sees them. The order of the slides comes from the stored
 * names, their settings from the option.
 */
#include "framework/survey/SurveyService.h"

#include "framework/survey/SurveyLastSlide.h"
#include "framework/survey/SurveyView.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

static SurveySlide& SlideOf(const SurveyView& view, const std::string& name) {
    if (auto* slide = view.TempPageToInstanceMap.Find(name)) return **slide;
    throw BadSurveySettings("SurveySlides: the view has no slide \"" + name + "\"");
}

// Null means that the slide collects no answers.
static ISlideWithUserAnswers* AnswersOf(const SurveySlide& slide) { return slide.Owner().Get<ISlideWithUserAnswers>(); }

const std::string& SurveyService::FirstPageName() const {
    if (surveyData->SlidesNames.empty()) throw BadSurveySettings("SurveySlides is empty");
    return surveyData->SlidesNames.front();
}

void SurveyService::SetView(SurveyView& view) {
    // Passing the same view again restarts it at its first page without subscribing a second time.
    if (const Ref<SurveyView> former = std::exchange(surveyViewInstance, &view); former.Get() != &view) {
        if (former) former->CleanUpBeforeShow();
        view.Opened.Add(this, &SurveyService::OnSurveyOpened);
    }
    currentPageName = view.FirstPageName;
    currentPageIndex = 0;
}

void SurveyService::CustomizeSurveyPages() {
    std::vector<std::string> withAnswers;
    for (const SurveySlideConfig& config : surveyData->Config->Value().SurveySlides) {
        SurveySlide& slide = SlideOf(*surveyViewInstance, config.SlideName);
        slide.SetActiveSkip(config.Skip);
        slide.SetActiveClose(config.Close);
        if (AnswersOf(slide)) withAnswers.push_back(config.SlideName);
    }
    // Only slides with answers count for the dots: with an intro, A, B and a last slide, A gets
    // index 0 of 2 and B gets 1 of 2. That total must be known first, hence the second loop.
    for (int index = 0; const std::string& name : withAnswers) {
        try {
            SlideOf(*surveyViewInstance, name).CustomizePagination(int(withAnswers.size()), index++);
        } catch (const OutOfRange& error) {
            throw BadSurveySettings("SurveySlides: \"" + name + "\": " + error.what());
        }
    }
    // These names are older than the settings if the server has sent new ones since. A slide that the view doesn't have
    // throws here, not in the middle of the survey.
    for (const std::string& name : surveyData->SlidesNames) SlideOf(*surveyViewInstance, name);
    RequireWayOut();
}

/// The survey covers the game, so going on from slide to slide has to lead to one that ends it.
void SurveyService::RequireWayOut() const {
    for (const std::string& name : surveyData->SlidesNames) {
        const SurveySlide& slide = SlideOf(*surveyViewInstance, name);
        if (dynamic_cast<const SurveyLastSlide*>(&slide) || (slide.CloseButton && slide.CloseButton->IsActive)) return;
        // A slide with answers counts as passable, since answering can activate its Next button.
        // An intro slide that can't be skipped has no such way, so it throws here unless it can be
        // closed.
        if (!slide.NextButton || (!slide.NextButton->CanSkip && !AnswersOf(slide)))
            throw BadSurveySettings("SurveySlides: \"" + name + "\" can neither be left nor closed");
    }
    throw BadSurveySettings("SurveySlides: none of them ends the survey");
}

bool SurveyService::IsRunning() const { return surveyViewInstance && !surveyViewInstance->HasEnded(); }

void SurveyService::SwitchPage(SwitchDirection direction) {
    const int index = currentPageIndex + (direction == SwitchDirection::Next ? 1 : -1);
    // With three slides, Next on the last gives 3 and Previous on the first gives -1; both end
    // here.
    if (!IsRunning() || index < 0 || index >= std::ssize(surveyData->SlidesNames)) return;
    // Reported before the index moves, so that the event names the slide being left. This holds
    // for both directions.
    if (const Ref<SurveySlide> opened = surveyViewInstance->OpenedSlide; opened && AnswersOf(*opened))
        UserSetAnswers(currentPageName, AnswersOf(*opened)->GetUserAnswers(), currentPageIndex);

    // Updated before ShowPage, because a last slide starts its way to Close there, and Close
    // reports the current name.
    currentPageIndex = index;
    currentPageName = surveyData->SlidesNames[std::size_t(index)];
    surveyViewInstance->ShowPage(currentPageName);
    SlideChanged(currentPageIndex, currentPageName);
}

void SurveyService::Close(const ViewAction& action) {
    if (!IsRunning()) return;
    // Answers on the open slide aren't reported on closing; that happens only in SwitchPage.
    surveyViewInstance->Hide(action).Forget();
    SurveyClosed(action.value, currentPageName);
}

void SurveyService::OnSurveyOpened() { SurveyShowed(surveyData->Config->Value().ViewName.value); }

} // namespace Orvel::Template::Vizu
