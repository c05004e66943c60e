/*
 * Prepares a slide for its survey: it finds the buttons and dots, applies the settings for
 * skipping and closing, and marks the user's position. Absent parts are passed over, so the
 * settings can be applied to slides of different make.
 */
#include "framework/survey/SurveySlide.h"

#include "corvane/system/Format.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

void Pagination::RemoveUnusable(int slidesCount) {
    if (slidesCount < 0 || slidesCount > std::ssize(Points))
        throw OutOfRange(Format("{0} dots can't count {1} slides", Points.size(), slidesCount));
    // With five dots and three slides this is the third dot: the two before it are hidden and
    // erased. SetActive has to come afterwards, as its index counts the remaining dots.
    const auto firstKept = Points.end() - slidesCount;
    for (auto point = Points.begin(); point != firstKept; ++point)
        (*point)->GetTransform().Parent()->Owner().SetActive(false);
    Points.erase(Points.begin(), firstKept);
}

void Pagination::SetActive(int slideIndex) {
    for (int index = 0; const Ref<Picture>& point : Points)
        point->sprite = index++ == slideIndex ? SpriteIfActive : SpriteIfInActive;
}

void SurveySlide::Reset() {
    NextButton = Owner().GetInChildren<SurveyNextButton>(Search::InactiveToo);
    CloseButton = Owner().GetInChildren<SurveyCloseButton>(Search::InactiveToo);
    PreviousButton = Owner().GetInChildren<SurveyPreviousButton>(Search::InactiveToo);
    pagination = Owner().GetInChildren<Pagination>(Search::InactiveToo);
}

void SurveySlide::SetActiveSkip(bool canSkip) {
    if (!NextButton) return;
    NextButton->CanSkip = canSkip;
    // This is the starting state: without skipping, Next stays inactive until a question slide
    // finds an answer.
    NextButton->SetActive(canSkip);
}

void SurveySlide::SetActiveClose(bool canClose) {
    if (CloseButton) CloseButton->IsActive = canClose;
}

void SurveySlide::CustomizePagination(int slidesCount, int slideIndex) {
    if (!pagination) return;
    pagination->RemoveUnusable(slidesCount);
    pagination->SetActive(slideIndex);
}

} // namespace Orvel::Template::Vizu
