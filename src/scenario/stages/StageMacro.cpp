/*
 * Stores the lines under a macro definition by name and builds the variables for a call of it.
 * `Init` runs when the definition is reached and keeps its entry with the tree; later a calling
 * block looks the name up in `Macros` and has both build functions fill a fresh set. Texts and
 * objects have separate keys, each checked by `NewKey` before it is assigned.
 */
#include "scenario/stages/StageMacro.h"

#include "corvane/core/PerWorld.h"
#include "foundation/text/StringExtensions.h"
#include "scenario/text/StringExtensions.h"

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

std::unordered_map<std::string, StageMacro::Macro>& StageMacro::Macros() {
    return PerWorld<std::unordered_map<std::string, Macro>>();
}

void StageMacro::Init(std::string_view, Arguments args) {
    IsFinished = true;
    const std::string name(ArgAt(args, 0));
    if (name.empty()) return;
    // A name that is defined again takes no new place, so it can be replaced even at the limit.
    if (!Macros().contains(name)) Limits::Macros.Check(Macros().size() + 1);
    Macros()[name] = {Tree, Source};
}

template<class Map> static std::string NewKey(std::string_view text, const Map& taken) {
    Budget::OfScripts().Spend(text.size() + Budget::Variable);
    std::string key(TrimBlanks(text));
    if (key.empty()) throw Error("Macro parameter without a name");
    if (taken.Contains(key)) throw Error("Macro parameter given twice: " + key);
    return key;
}

void StageMacro::BuildSubstitutes(const ScenarioEntry& definition, Arguments stageArgs, VariableSet& variables) {
    Budget::OfScripts().Spend(definition.ValueData.size());
    const std::vector<std::string_view> words = SplitWords(definition.ValueData);
    constexpr int first = 2; // after "macro" and the name
    for (int i = first; i < std::ssize(words); ++i) {
        const std::vector<std::string_view> pieces = Split(ArgAt(words, i), '=');
        // With "macro jump [x] [y]=0", the call "jump 5" gives [x] the 5 and [y] its default 0.
        variables.Assign(NewKey(pieces[0], variables.Texts()),
                         std::string(ArgAt(stageArgs, i - first, ArgAt(pieces, 1))));
    }
}

void StageMacro::BuildObjSubstitutes(const ScenarioEntry& call, VariableSet& variables) {
    // "{}" is taken first, so a line under the call that is itself "{}" throws.
    variables.Assign(NewKey("{}", variables.Objects()), call.ObjectData);
    for (const ScenarioEntry& line : call.Subentries)
        variables.Assign(NewKey(line.ValueData, variables.Objects()), line.ObjectData);
}

} // namespace Orvel::ToolKit::Scenario
