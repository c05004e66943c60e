/*
 * Keeps the commands that scripts can use, one registry per world, filled at first with the three
 * built-in ones. Others come in through Register, and the rest only reads: by name, or through the
 * whole map to find those that fold.
 */
#include "scenario/stages/ScenarioStages.h"

#include "corvane/core/PerWorld.h"
#include "scenario/stages/StageMacro.h"
#include "scenario/stages/StageNested.h"

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

namespace {
struct Registry {
    OrderedMap<std::string, StageInfo> commands{{"macro", {"macro", Stage::Create<StageMacro>, true}},
                                                {"if", {"if", Stage::Create<StageNested>, true}},
                                                {"nested", {"nested", Stage::Create<StageNested>, true}}};
};
} // namespace

const OrderedMap<std::string, StageInfo>& ScenarioStages::StageInfoDictionary() {
    return PerWorld<Registry>().commands;
}

void ScenarioStages::Register(StageInfo command) {
    // Copied because Add needs the name while the command is moved from in the same call.
    const std::string name = command.CmdName;
    if (!command.Creator) throw InvalidOperation("the command \"" + name + "\" has no creator");
    if (StageInfoDictionary().Contains(name)) throw InvalidOperation("two commands are called \"" + name + '"');
    PerWorld<Registry>().commands.Add(name, std::move(command));
}

std::vector<std::string> ScenarioStages::FoldoutStages() {
    std::vector<std::string> names;
    for (const auto& [name, command] : StageInfoDictionary())
        if (command.Foldout) names.push_back(name);
    return names;
}

bool ScenarioStages::IsStageFoldout(std::string_view valData) {
    // The name ends at the first blank: "if a b" is looked up as "if". Without a blank, find gives
    // npos and the whole text is the name.
    const StageInfo* command = StageInfoDictionary().Find(std::string(valData.substr(0, valData.find(' '))));
    return command && command->Foldout;
}

} // namespace Orvel::ToolKit::Scenario
