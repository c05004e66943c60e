#pragma once
#include "framework/survey/SurveyService.h"
#include "services/analytics/IAnalyticsService.h"

namespace Orvel::Template::Vizu {

/// Reports one survey to the analytics: from its own making, by a container, until a survey is closed.
class SurveyEventSender {
public:
    SurveyEventSender(SurveyService& surveyService, ToolKit::Analytics::IAnalyticsService& analyticsService);

private:
    void OnShowed(const std::string& surveyName);
    void OnSlideChanged(int index, const std::string& slideName);
    void OnAnswers(const std::string& slideName, const std::vector<std::string>& answers, int index);
    void OnClosed(const std::string& action, const std::string& slideName);

    SurveyService& surveyService;
    ToolKit::Analytics::IAnalyticsService& analyticsService;
};

} // namespace Orvel::Template::Vizu
