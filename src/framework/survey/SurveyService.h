#pragma once
#include "corvane/core/Event.h"
#include "framework/survey/SurveyConfig.h"
#include "framework/ui/IView.h"

namespace Orvel::Template::Vizu {

class SurveyView;

enum class SwitchDirection { Next = 0, Previous = 1 };

/// Leads through the slides of one survey at a time, and tells what the user does there.
class SurveyService {
public:
    explicit SurveyService(Corvane::Ref<SurveyData> surveyData) : surveyData(surveyData) {}

    Corvane::Event<const std::string&> SurveyShowed;      // the name of the view
    Corvane::Event<int, const std::string&> SlideChanged; // index and name; not for the slide that it begins with
    /// Each time a slide with answers is left for another: its name, the answers, its index.
    Corvane::Event<const std::string&, const std::vector<std::string>&, int> UserSetAnswers;
    Corvane::Event<const std::string&, const std::string&> SurveyClosed; // the action, and the name of the slide

    /// Throws when there are no slides.
    const std::string& FirstPageName() const;

    /// Begins anew with this view. A former one that is still there goes, since its buttons would now work this one.
    void SetView(SurveyView& view);
    /// Applies the settings to the slides. Throws an Error that says what doesn't fit the view, or why the user
    /// couldn't get out of it.
    void CustomizeSurveyPages();

    /// Does nothing where there is no such slide.
    void SwitchPage(SwitchDirection direction);
    /// Only the first call for a view counts.
    void Close(const ViewAction& action);
    void OnSurveyOpened();

private:
    bool IsRunning() const;
    void RequireWayOut() const;

    Corvane::Ref<SurveyData> surveyData;
    Corvane::Ref<SurveyView> surveyViewInstance;
    std::string currentPageName;
    int currentPageIndex = 0;
};

/// What says that the settings of a survey can't be used.
struct BadSurveySettings : Corvane::Error {
    explicit BadSurveySettings(const std::string& problem) : Error("the settings of a survey: " + problem) {}
};

} // namespace Orvel::Template::Vizu
