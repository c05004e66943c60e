/*
 * Sets up stages and does work that commands have in common: assigning variables, putting objects
 * in for their keys and widening an object to its group. Setup ties a stage to its parent, from
 * which it takes player, thread, tree and block variables. AssignVariable computes the right side
 * through Evaluate, or looks below an object through FindBelow, and stores the result for the
 * block or for all players. Evaluating and searching are charged to the scripts' budget.
 */
#include "scenario/stages/Stage.h"

#include "foundation/scene/TransformExtensions.h"
#include "foundation/text/ConversionExtensions.h"
#include "foundation/text/StringExtensions.h"
#include "scenario/player/ScenarioPlayer.h"
#include "scenario/stages/Substitution.h"
#include "scenario/text/Numbers.h"
#include "scenario/text/StringExtensions.h"
#include "scenario/tree/GameObjectGroup.h"

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

Stage& Stage::Setup(Stage* parent, ScenarioEntry* source) {
    ParentStage = parent;
    Source = source;
    IsFinished = !source;
    // Shared with the parent, not copied, so while both hold the set, what one assigns is seen by
    // the other. A stage without a parent begins a new one.
    Substitutes = parent ? parent->Substitutes : std::make_shared<VariableSet>();
    if (source) Line = source->Line;
    if (!parent) return *this;
    Depth = parent->Depth + 1;
    ScenarioPlayer = parent->ScenarioPlayer;
    ScenarioThread = parent->ScenarioThread;
    Tree = parent->Tree;
    if (source) parent->Line = Line;
    return *this;
}

/// The number that a part is or draws, written anew.
static std::optional<std::string> NumberOf(std::string_view part) {
    if (part.find('.') != part.npos) {
        if (const auto number = ParseFloat(part)) return NumberText(*number);
    } else if (const auto number = ParseInt(part)) {
        return std::to_string(*number);
    }
    return std::nullopt;
}

static std::optional<double> Combine(double a, std::string_view operation, double b) {
    if (operation == "+") return a + b;
    if (operation == "-") return a - b;
    if (operation == "*") return a * b;
    if (operation == "/") return a / b;
    return std::nullopt;
}

static std::string Evaluate(std::string_view expression) {
    constexpr std::string_view operations = "+-*/";
    const std::vector<std::string_view> parts = Split(TrimBlanks(expression), ' ');
    Budget::OfScripts().Spend(parts.size() * Budget::Word);

    std::string words;
    std::string_view operation;
    double result = 0;
    bool computed = false;
    for (std::string_view part : parts) {
        const std::optional<std::string> number = NumberOf(part);
        words.append(number ? *number : part) += ' ';
        if (operations.find(part) != operations.npos) operation = part;
        if (!number) continue;
        const double value = FromText<double>(*number); // from its text, so that 0.1 + 0.2 is 0.3
        const std::optional<double> combined = Combine(result, operation, value);
        // Strictly from left to right: "2 + 3 * 4" starts with 2, since no operation is set yet,
        // then makes 5 and then 20.
        result = combined.value_or(value);
        computed = computed || combined;
    }
    // Without a single combination the text itself is the value, with its numbers rewritten and
    // the last added blank cut off.
    return computed ? NumberText(result) : words.substr(0, words.size() - 1);
}

/// A search by path makes the path of everything below, name by name.
static void PayForSearch(const Transform& at, std::size_t pathAbove, std::size_t rounds, Budget& budget) {
    const std::size_t path = pathAbove + at.Owner().name.size() + Budget::Word;
    // Say "Root" has a child "Arm" and rounds is 2: the root's path counts 0 + 4 + 10 = 14, the
    // child's 14 + 3 + 10 = 27, so 28 + 54 = 82 are spent.
    budget.Spend(path * rounds);
    for (const Transform* child : at.Children()) PayForSearch(*child, path, rounds, budget);
}

static Ref<Object> FindBelow(Ref<Object> object, std::string_view expression) {
    auto* above = dynamic_cast<SceneObject*>(object.Get());
    std::string path(TrimBlanks(expression));
    if (!above || path.empty()) return object;
    if (!path.starts_with('/')) path.insert(0, "/");
    if (!path.ends_with('/')) path += '/';
    // Charged before the search, so that one too costly throws instead of running.
    PayForSearch(above->GetTransform(), 0, SearchRounds(path), Budget::OfScripts());
    Transform* found = FindPartial(above->GetTransform(), path);
    return found ? &found->Owner() : nullptr;
}

void Stage::AssignVariable(std::string_view sourceData, Ref<Object> object) {
    const std::size_t symbol = sourceData.find(AssignSymbol);
    if (symbol == sourceData.npos) throw InvalidOperation("Assignment without :=");
    const std::string_view left = TrimBlanks(sourceData.substr(0, symbol));
    const std::string_view expression = sourceData.substr(symbol + AssignSymbol.size());

    const bool isOfBlock = left.ends_with('$');
    const std::string name(TrimBlanks(left.substr(0, left.size() - isOfBlock)));
    if (name.empty()) throw Error("Assignment without a name");

    VariableSet& variables = isOfBlock ? *Substitutes : ScenarioPlayer::Globals();
    if (name.starts_with('{') && name.ends_with('}')) return variables.Assign(name, FindBelow(object, expression));
    // A second '=' keeps the text as it stands: "a := 1 + 2" stores 3, while "a :== 1 + 2" stores
    // " 1 + 2", blank included.
    variables.Assign(name, expression.starts_with('=') ? std::string(expression.substr(1)) : Evaluate(expression));
}

Object* Stage::SubstituteObj(const ScenarioEntry& entry) const {
    const ObjectMap* const maps[] = {&ScenarioPlayer->LocalObjectValues, &Substitutes->Objects(),
                                     &ScenarioPlayer::Globals().Objects()};
    // The first map with a key in the entry's text decides, in the order above; the entry's own
    // object is used only when no key fits.
    for (const ObjectMap* map : maps)
        for (const auto& [key, object] : *map)
            if (ContainsKey(entry.ValueData, key, Budget::OfScripts())) return object.Get();
    return entry.ObjectData.Get();
}

std::vector<std::pair<Object*, Transform*>> Stage::Targets(Object* object, bool useGroup) {
    if (!object) return {};
    auto* component = dynamic_cast<Component*>(object);
    SceneObject* owner = component ? &component->Owner() : dynamic_cast<SceneObject*>(object);
    const GameObjectGroup* group = owner && useGroup ? owner->Get<GameObjectGroup>() : nullptr;
    if (!group) return {{object, owner ? &owner->GetTransform() : nullptr}};

    std::vector<std::pair<Object*, Transform*>> members;
    // Members of a group carry no object, so callers must work with the transform.
    group->WalkFiltered([&](Transform& member) { members.emplace_back(nullptr, &member); });
    return members;
}

} // namespace Orvel::ToolKit::Scenario
