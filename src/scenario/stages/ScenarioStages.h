#pragma once
#include "scenario/stages/Stage.h"

namespace Orvel::ToolKit::Scenario {

/// A command of the language.
struct StageInfo {
    using StageCreator = std::shared_ptr<Stage> (*)(Stage* parent, ScenarioEntry* source);

    std::string CmdName;
    StageCreator Creator;                     // as a rule `Stage::Create<Kind>`
    bool Foldout = false;                     // the editor folds the lines under it
    std::function<void()> OnScenarioInit{};   // a player starts
    std::function<void()> OnLevelWasLoaded{}; // a scene has replaced the others; once for each player
};

/// The commands that scripts know: "macro", "if" and "nested". Downloaded scripts get whatever is added here, too.
namespace ScenarioStages {

const Corvane::OrderedMap<std::string, StageInfo>& StageInfoDictionary();
/// Throws for a name that is taken, and without a creator.
void Register(StageInfo command);

std::vector<std::string> FoldoutStages();
/// Whether a line's text is one of those, with or without arguments.
bool IsStageFoldout(std::string_view valData);

} // namespace ScenarioStages

} // namespace Orvel::ToolKit::Scenario
