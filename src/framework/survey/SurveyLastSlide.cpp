/*
 * Plays the end of a survey and then closes it. Showing the slide starts the bar and the fader
 * together without making the caller wait, and the end of the numbers triggers the close.
 */
#include "framework/survey/SurveyLastSlide.h"

#include "corvane/animation/Tween.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

Task<> SurveyProgressBar::Play() {
    constexpr float textMovePoints[] = {-372, -200, 0, 160, 358, 562};
    const float stepAnimationTime = FullAnimationDuration / float(std::size(textMovePoints));
    // A duration of 6 gives six steps of 1 second and fills of 0.8. Steps shorter than 0.2 would
    // give a negative time, hence the lower bound of 0.
    const float fillTime = std::max(stepAnimationTime - 0.2f, 0.0f);

    TweenSequence numbers = Tweens::Sequence(this), bar = Tweens::Sequence(this);
    const Vector3 place = ScrollableText->LocalPosition();
    float fill = 0;
    for (float height : textMovePoints) {
        numbers.Append(Tweens::MoveLocal(*ScrollableText, {place.x, height, place.z}, stepAnimationTime));
        bar.Append(Tweens::Fill(*FilledScrollBar, fill += 0.17f, fillTime).SetEase(Ease::InOutSine));
    }
    bar.SetRealTime();
    return numbers.SetEase(Ease::InOutSine).SetRealTime().Completion();
}

void SurveyTextFader::Play() {
    TweenSequence fades = Tweens::Sequence(this);
    // The elements share the time equally: 3 seconds for four of them makes 0.75 each.
    for (const Ref<CanvasGroup>& element : Elements)
        fades.Append(Tweens::Fade(*element, 1, Lenght / float(Elements.size())));
    fades.SetRealTime();
}

void SurveyLastSlide::Show() {
    SurveySlide::Show();
    PlayAndClose().Forget();
}

Task<> SurveyLastSlide::PlayAndClose() {
    // A progress bar has to be there, while the fader is optional.
    const Ref progressBar = Owner().GetInChildren<SurveyProgressBar>(Search::InactiveToo);
    const Task<> progress = progressBar->Play();
    if (auto* fader = Owner().GetInChildren<SurveyTextFader>(Search::InactiveToo)) fader->Play();
    co_await progress;
    surveyService->Close(ViewAction::Auto);
}

} // namespace Orvel::Template::Vizu
