#pragma once
#include "corvane/ui/CanvasGroup.h"
#include "framework/survey/SurveySlide.h"

namespace Orvel::Template::Vizu {

// All three run in real time.

/// A bar that fills in six steps while a column of numbers goes by.
class SurveyProgressBar final : public Corvane::Component {
    FIELDS(SurveyProgressBar, FilledScrollBar, ScrollableText, FullAnimationDuration)
public:
    static constexpr Corvane::FieldRange fieldRanges[] = {{"FullAnimationDuration", 0, 3600}};

    Corvane::Ref<Corvane::Picture> FilledScrollBar;
    Corvane::Ref<Corvane::ElementRect> ScrollableText;
    float FullAnimationDuration = 0;

    /// Ends with the numbers.
    Corvane::Task<> Play();
};

/// Lets texts appear one after the other.
class SurveyTextFader final : public Corvane::Component {
    FIELDS(SurveyTextFader, Elements, Lenght)
public:
    static constexpr Corvane::FieldRange fieldRanges[] = {{"Lenght", 0, 3600}};

    std::vector<Corvane::Ref<Corvane::CanvasGroup>> Elements;
    float Lenght = 0; // seconds for all

    void Play();
};

/// Plays the bar and the fader below it, and then closes the survey.
class SurveyLastSlide final : public SurveySlide {
    FIELDS(SurveyLastSlide)
public:
    void Construct(SurveyService& service) { surveyService = &service; }
    void Show() override;

private:
    Corvane::Task<> PlayAndClose();

    Corvane::Injected<SurveyService> surveyService;
};

} // namespace Orvel::Template::Vizu
