/*
 * Holds one fixed survey: the type of the view that shows it, and its seven entries in order, each
 * a name with two flags. The first flag is set for each of them, the second only for the intro.
 */
#pragma once
#include "framework/survey/SurveyConfig.h"

namespace Orvel::Yumbalo {

/// The survey that the game would show unless the server names another.
struct SurveyDefaultConfig {
    static const Template::Vizu::SurveyConfig& Value() {
        // Built on the first call and not at start-up; later calls return the same object.
        static const Template::Vizu::SurveyConfig value{Template::Vizu::ViewType::Survey,
                                                        {{"Intro", true, true},
                                                         {"Age", true, false},
                                                         {"Gender", true, false},
                                                         {"Interest", true, false},
                                                         {"Improvements", true, false},
                                                         {"InstallSource", true, false},
                                                         {"LastSlide", true, false}}};
        return value;
    }
};

} // namespace Orvel::Yumbalo
