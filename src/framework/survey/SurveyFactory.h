#pragma once
#include "framework/assets/AssetProvider.h"
#include "framework/survey/SurveyService.h"

namespace Orvel::Template::Vizu {

class SurveyFactory {
public:
    SurveyFactory(AssetFactory& assetFactory, Corvane::Container& container, SurveyService& surveyService)
        : assetFactory(assetFactory),
          container(container),
          surveyService(surveyService) {}

    /// A view below `parent` that is ready to be shown. When the settings don't fit, the task fails and nothing stays;
    /// a template that is no survey never wakes.
    Corvane::Task<Corvane::Ref<IView>> Instantiate(ViewType viewType, Corvane::Ref<Corvane::Transform> parent);
    auto Instantiate(const SurveyConfig& byConfig, Corvane::Ref<Corvane::Transform> parent) {
        return Instantiate(byConfig.ViewName, parent);
    }

private:
    AssetFactory& assetFactory;
    Corvane::Container& container;
    SurveyService& surveyService;
    Corvane::OwnerLife life = Corvane::LifeOf(this); // and that of the container
};

/// The factory, the service and their data. For analytics, make a SurveyEventSender before each survey.
void BindSurvey(Corvane::Container& container, SurveyData& surveyData);

} // namespace Orvel::Template::Vizu
