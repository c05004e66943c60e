/*
 * Describes what the analytics get to know about a survey. Each event type turns its arguments
 * into an action and parameters, and the common base combines the action with the shared topic
 * into the key.
 */
#pragma once
#include "services/analytics/KeptEvent.h"

namespace Orvel::Template::Vizu {

namespace SurveyAnalyticConstants {
inline constexpr std::string_view Topic = "pu";
}

/// What the analytics events of a survey have in common.
class SurveyEvent : public ToolKit::Analytics::KeptEvent {
protected:
    SurveyEvent(const std::string& action, ToolKit::Analytics::Parameters parameters)
        : KeptEvent(ToolKit::AppAnalyticsKey(SurveyAnalyticConstants::Topic, action), std::move(parameters)) {}
};

struct SurveyShowedEvent final : SurveyEvent {
    explicit SurveyShowedEvent(const std::string& surveyName) : SurveyEvent("openSurvey", {{"Type", surveyName}}) {}
};

// The slide is part of the action: "Age" gives "openAge". The number is the index of the service,
// so the first slide has 0.
struct SurveySlideOpenedEvent final : SurveyEvent {
    SurveySlideOpenedEvent(const std::string& slideName, int slideNumber)
        : SurveyEvent("open" + slideName, {{"SlideNumber", slideNumber}}) {}
};

// The slide name alone is the action here, and the answers arrive already joined into one text.
struct UserAnswersEvent final : SurveyEvent {
    UserAnswersEvent(const std::string& slideName, const std::string& userAnswers, int slideNumber)
        : SurveyEvent(slideName, {{"Answer", userAnswers}, {"SlideNumber", slideNumber}}) {}
};

struct SurveyClosedEvent final : SurveyEvent {
    SurveyClosedEvent(const std::string& action, const std::string& slideName)
        : SurveyEvent("closeSurvey", {{"SlideName", slideName}, {"closeSurvey", action}}) {}
};

} // namespace Orvel::Template::Vizu
