/*
 * Turns clicks on a slide into requests to the survey service. The buttons hold no survey state of
 * their own: next and previous ask for a page switch, close asks for the end, and the service
 * drops requests that don't fit. The flags that make next and close react are set from the slide
 * code.
 */
#pragma once
#include "corvane/ui/Picture.h"
#include "framework/survey/SurveyService.h"
#include "framework/ui/UIButton.h"

namespace Orvel::Template::Vizu {

class SurveyButton : public UIButton {
    FIELDS(SurveyButton)
public:
    void Construct(SurveyService& service) { surveyService = &service; }

protected:
    Corvane::Injected<SurveyService> surveyService;
};

class SurveyNextButton final : public SurveyButton {
    FIELDS(SurveyNextButton, ActiveColor, InactiveColor, ButtonBackground, CanSkip)
public:
    Corvane::Color ActiveColor, InactiveColor;
    Corvane::Ref<Corvane::Picture> ButtonBackground; // gets one of the two, if it is there
    bool CanSkip = false;                            // answers don't change whether it is active

    bool IsActive() const { return isActive; }
    // The colour changes only here. Until the first call the background keeps the colour it came
    // with, and clicks are ignored because isActive starts as false.
    void SetActive(bool active) {
        if (ButtonBackground) ButtonBackground->color = active ? ActiveColor : InactiveColor;
        isActive = active;
    }

protected:
    void OnClick() override {
        if (isActive) surveyService->SwitchPage(SwitchDirection::Next);
    }

private:
    bool isActive = false;
};

class SurveyPreviousButton final : public SurveyButton {
    FIELDS(SurveyPreviousButton)
protected:
    void OnClick() override { surveyService->SwitchPage(SwitchDirection::Previous); }
};

class SurveyCloseButton final : public SurveyButton {
    FIELDS(SurveyCloseButton, ButtonClosePressedResult, IsActive)
public:
    // Handed to the service as the action, which passes it on to the view and to SurveyClosed.
    std::string ButtonClosePressedResult = ViewAction::Close.value;
    bool IsActive = false;

protected:
    void OnClick() override {
        if (IsActive) surveyService->Close({ButtonClosePressedResult});
    }
};

} // namespace Orvel::Template::Vizu
