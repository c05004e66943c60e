#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/core/Injected.h"
#include "framework/ui/ViewType.h"
#include "services/options/IOptions.h"

namespace Orvel::Template::Vizu {

struct SurveySlideConfig {
    FIELDS(SurveySlideConfig, SlideName, Skip, Close)
    std::string SlideName;
    bool Skip = false;  // it may be left without an answer
    bool Close = false; // its close button works
};

/// Which slides of which view a survey shows, in their order.
struct SurveyConfig {
    FIELDS(SurveyConfig, ViewName, SurveySlides)
    ViewType ViewName;
    std::vector<SurveySlideConfig> SurveySlides;
};

/// The survey of a project. Its installer hands it the option and binds it.
struct SurveyData final : Corvane::Asset {
    FIELDS(SurveyData, SlidesNames)
    Corvane::Injected<ToolKit::Configuration::IOptions<SurveyConfig>> Config;
    std::vector<std::string> SlidesNames;

    /// Appends the names of the slides that the option has now; they don't follow its later changes.
    void Construct(ToolKit::Configuration::IOptions<SurveyConfig>& config) {
        Config = &config;
        for (const SurveySlideConfig& slide : config.Value().SurveySlides) SlidesNames.push_back(slide.SlideName);
    }
};

} // namespace Orvel::Template::Vizu
