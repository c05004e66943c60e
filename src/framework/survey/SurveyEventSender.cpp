/*
 * Translates the events of the survey service into analytics events. The constructor subscribes to
 * all four and OnClosed takes all four back, so one object reports until the first close that it
 * hears of. It has to exist before the view opens, or the opening goes unreported.
 */
#include "framework/survey/SurveyEventSender.h"

#include "framework/survey/SurveyEvents.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

SurveyEventSender::SurveyEventSender(SurveyService& surveyService,
                                     ToolKit::Analytics::IAnalyticsService& analyticsService)
    : surveyService(surveyService),
      analyticsService(analyticsService) {
    surveyService.SurveyShowed.Add(this, &SurveyEventSender::OnShowed);
    surveyService.SlideChanged.Add(this, &SurveyEventSender::OnSlideChanged);
    surveyService.UserSetAnswers.Add(this, &SurveyEventSender::OnAnswers);
    surveyService.SurveyClosed.Add(this, &SurveyEventSender::OnClosed);
}

void SurveyEventSender::OnShowed(const std::string& surveyName) {
    analyticsService.TrackEvent(SurveyShowedEvent(surveyName));
}

void SurveyEventSender::OnSlideChanged(int index, const std::string& slideName) {
    analyticsService.TrackEvent(SurveySlideOpenedEvent(slideName, index));
}

void SurveyEventSender::OnAnswers(const std::string& slideName, const std::vector<std::string>& answers, int index) {
    std::string joined;
    // The first pass adds the empty separator and leaves "," for the later ones, so "a" and "b"
    // become "a,b". An empty text as the last answer still counts and gives "a,".
    for (const char* separator = ""; const std::string& answer : answers)
        joined += std::exchange(separator, ",") + answer;
    analyticsService.TrackEvent(UserAnswersEvent(slideName, joined, index));
}

void SurveyEventSender::OnClosed(const std::string& action, const std::string& slideName) {
    // Unsubscribing here keeps this object from also reporting the next survey of the same
    // service.
    surveyService.SurveyShowed.Remove(this, &SurveyEventSender::OnShowed);
    surveyService.SlideChanged.Remove(this, &SurveyEventSender::OnSlideChanged);
    surveyService.UserSetAnswers.Remove(this, &SurveyEventSender::OnAnswers);
    surveyService.SurveyClosed.Remove(this, &SurveyEventSender::OnClosed);
    analyticsService.TrackEvent(SurveyClosedEvent(action, slideName));
}

} // namespace Orvel::Template::Vizu
