#pragma once
#include "scenario/text/TextWithFields.h"
#include "scenario/tree/ScenarioEntry.h"

namespace Orvel::ToolKit::Scenario {

/// Appends the lines that say something to the children of `root`, nested by their indentation; a tab counts as much as
/// a blank. Their objects are looked up from `owner`. Throws a LineError beyond the limits.
void ParseLines(const TextWithFields& text, Corvane::SceneObject& owner, ScenarioEntry& root, Budget& budget);

/// A script that is ready to run. Its player, its stages and the macros that it has defined own it together, and point
/// to its entries, so none may be added or taken away.
class ScenarioTree {
public:
    /// Throws a LineError beyond the limits.
    ScenarioTree(std::string address, ScenarioEntry root);

    const std::string Address; // by which error lines call it
    ScenarioEntry Root;

private:
    void Admit(const ScenarioEntry& parent, std::size_t level, std::size_t& lines);
    Reservation memory;
};

} // namespace Orvel::ToolKit::Scenario
