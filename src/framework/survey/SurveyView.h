#pragma once
#include "foundation/serialization/SerializableDictionaryBase.h"
#include "framework/survey/SurveySlide.h"

namespace Orvel::Template::Vizu {

using SlideNameToInstanceMap = ToolKit::SerializableDictionaryBase<std::string, Corvane::Ref<SurveySlide>>;

/// Shows one of its slides at a time; its template has them all inactive. SurveyFactory makes it.
class SurveyView final : public Corvane::Component, public IView {
    FIELDS(SurveyView, TempPageToInstanceMap, FirstPageName)
public:
    SlideNameToInstanceMap TempPageToInstanceMap;
    std::string FirstPageName;
    Corvane::Ref<SurveySlide> OpenedSlide;
    Corvane::Event<> Opened;

    Corvane::Task<ViewResult> Show() override;
    /// Destroys it; the first action is what Show ends with.
    Corvane::Task<> Hide(ViewAction action) override;
    void CleanUpBeforeShow() override;
    bool HasEnded() const { return closeReasonTask.HasEnded(); }

    /// Throws for a name that it doesn't have.
    void ShowPage(const std::string& slideName);

private:
    Corvane::TaskSource<ViewAction> closeReasonTask;
};

} // namespace Orvel::Template::Vizu
