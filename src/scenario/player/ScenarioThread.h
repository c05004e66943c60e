#pragma once
#include "scenario/stages/Stage.h"

namespace Orvel::ToolKit::Scenario {

struct ScriptLine {
    std::shared_ptr<ScenarioTree> Tree;
    std::optional<int> Number;
};

/// Lines that run one after another, beside those of the player's other threads, all on the main thread.
struct ScenarioThread {
    std::string Name; // empty for the one that a script begins with
    std::shared_ptr<Stage> RootStage;
    bool StopScenario = false;
    std::string GotoLabel; // lines are passed over until one begins with it
    bool GotoLoop = false; // at the end, the search goes on from the top
    std::string Tag;       // "Owner (name)"

    /// The line that it has begun last, to be named if it fails; in a macro, that may be one of another script.
    ScriptLine LastLine;

    void SetGoto(std::string gotoLabel, bool gotoLoop) {
        GotoLabel = std::move(gotoLabel);
        GotoLoop = gotoLoop;
    }
};

} // namespace Orvel::ToolKit::Scenario
