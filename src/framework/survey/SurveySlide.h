#pragma once
#include "framework/survey/SurveyButtons.h"

namespace Orvel::Template::Vizu {

/// A row of dots, each in an object of its own, that shows how far the user has come.
class Pagination final : public Corvane::Component {
    FIELDS(Pagination, Points, SpriteIfActive, SpriteIfInActive)
public:
    std::vector<Corvane::Ref<Corvane::Picture>> Points;
    Corvane::Ref<Corvane::Sprite> SpriteIfActive, SpriteIfInActive;

    /// Hides the first dots and forgets them, so that this many stay. Throws OutOfRange when there are fewer.
    void RemoveUnusable(int slidesCount);
    void SetActive(int slideIndex);
};

class SurveySlide : public Corvane::Component {
    FIELDS(SurveySlide, NextButton, CloseButton, PreviousButton, pagination)
public:
    // Any of them may be absent.
    Corvane::Ref<SurveyNextButton> NextButton;
    Corvane::Ref<SurveyCloseButton> CloseButton;
    Corvane::Ref<SurveyPreviousButton> PreviousButton;
    Corvane::Ref<Pagination> pagination;

    /// Sets each of the four to the first of its kind below the slide.
    virtual void Reset();
    virtual void Show() { Owner().SetActive(true); }
    void Close() { Owner().SetActive(false); }

    void SetActiveSkip(bool canSkip);
    void SetActiveClose(bool canClose);
    void CustomizePagination(int slidesCount, int slideIndex);
};

class SurveyIntroSlide final : public SurveySlide {
    FIELDS(SurveyIntroSlide)
};

class ISlideWithUserAnswers {
public:
    virtual ~ISlideWithUserAnswers() = default;
    virtual std::vector<std::string> GetUserAnswers() const = 0;
};

} // namespace Orvel::Template::Vizu
