#pragma once
#include "scenario/stages/Stage.h"

namespace Orvel::ToolKit::Scenario {

/// "macro NAME [x] [y]=0": from now on the lines under it are a command, for all players. A call sees only its own
/// block variables: the parameters, "{}" for the object of the calling line, and the text of each line under that for
/// that line's object.
class StageMacro : public Stage {
public:
    struct Macro {
        std::shared_ptr<ScenarioTree> Tree; // its player may be gone
        ScenarioEntry* Entry = nullptr;
    };
    static std::unordered_map<std::string, Macro>& Macros();

    /// Give a call its variables. They throw for a key that is empty or occurs twice.
    static void BuildSubstitutes(const ScenarioEntry& definition, Arguments stageArgs, VariableSet& variables);
    static void BuildObjSubstitutes(const ScenarioEntry& call, VariableSet& variables);

    void Init(std::string_view commandName, Arguments args) override;
};

} // namespace Orvel::ToolKit::Scenario
