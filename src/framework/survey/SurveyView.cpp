/*
 * Shows one slide at a time and keeps the task of Show waiting until Hide supplies the action that
 * ended the survey.
 */
#include "framework/survey/SurveyView.h"

#include "corvane/scene/World.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

Task<ViewResult> SurveyView::Show() {
    ShowPage(FirstPageName);
    Opened();
    co_return ViewResult{co_await closeReasonTask.Get()};
}

Task<> SurveyView::Hide(ViewAction action) {
    CleanUpBeforeShow();
    closeReasonTask.TrySet(std::move(action));
    return {};
}

void SurveyView::CleanUpBeforeShow() { world->Destroy(&Owner()); }

void SurveyView::ShowPage(const std::string& slideName) {
    const Ref<SurveySlide> next = TempPageToInstanceMap.At(slideName);
    // Closing comes before showing, so asking for the slide that is already open leaves it active.
    if (OpenedSlide) OpenedSlide->Close();
    OpenedSlide = next;
    next->Show();
}

} // namespace Orvel::Template::Vizu
