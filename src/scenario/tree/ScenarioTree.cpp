/*
 * Builds a tree of entries from the indented lines of a script, and checks a finished tree against
 * the limits. ParseLines has ParseLine reduce a line to text, object and indentation, then hangs
 * it under the nearest line before it that is indented less. The ScenarioTree constructor takes
 * over a tree and has Admit count its entries and add up their memory. In both, an error is passed
 * on with the line it belongs to.
 */
#include "scenario/tree/ScenarioTree.h"

#include "corvane/platform/Character.h"

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

namespace {

// While `isEmpty` holds, blanks count as indentation; text or an object tag ends that.
struct ParsedLine {
    std::string text;
    std::optional<std::size_t> object;
    int indentation = 0;
    bool isEmpty = true;
};

ParsedLine ParseLine(std::string_view rest, const SerializableObjectArray& objects) {
    ParsedLine line;
    while (!rest.empty()) {
        const std::string_view element = TextWithFields::TakeElement(rest);
        if (TextWithFields::IsTag(element, TextWithFields::TagObject)) {
            // An index that names no reference leaves `object` as it was, so the last valid tag
            // wins. The data can be dereferenced because the tag just matched includes the "="
            // that GetMetaData looks for.
            if (auto index = objects.IndexFrom(*TextWithFields::GetMetaData(std::string(element)))) line.object = index;
            line.isEmpty = false;
        } else if (TextWithFields::IsMeta(element)) {
            // Other meta elements add no text and do not end the indentation.
            continue;
        } else if (line.isEmpty && FirstCharacter(element).isBlank) {
            ++line.indentation;
        } else {
            // Takes all up to the next meta element in one go; blanks in it are text, since the
            // indentation is over.
            const std::string_view plain = rest.substr(0, rest.find(TextWithFields::MetaStart));
            line.text.append(element).append(plain);
            rest.remove_prefix(plain.size());
            line.isEmpty = false;
        }
    }
    return line;
}

} // namespace

void ParseLines(const TextWithFields& text, SceneObject& owner, ScenarioEntry& root, Budget& budget) {
    const TextWithFieldsAsset* script = text.textWithFieldsInstance.Get();
    if (!script) return;
    struct Level {
        ScenarioEntry* entry;
        int indentation;
    };
    // The root's -1 is below the indentation of any line, so popping stops there and the stack
    // never runs empty.
    std::vector<Level> open{{&root, -1}};
    std::map<std::size_t, Object*> found; // a search may go through the whole world

    for (std::size_t number = 0; number < script->Lines.size(); ++number) {
        try {
            Limits::Lines.Check(number + 1);
            Limits::CheckLength(script->Lines[number]);
            budget.Spend(script->Lines[number].size() + Budget::Word);
            ParsedLine line = ParseLine(script->Lines[number], script->Objects);
            if (line.isEmpty) continue;
            // A search that found nothing is remembered as null and not paid for again.
            if (line.object && !found.contains(*line.object))
                found[*line.object] = script->Objects.Get(*line.object, &owner, &budget);

            while (line.indentation <= open.back().indentation) open.pop_back();
            // With indentations 0, 2 and 1, the third line pops the second and goes under the
            // first.
            std::vector<ScenarioEntry>& siblings = open.back().entry->Subentries;
            // Growing the list may move its entries, but those still open are ancestors and lie
            // outside it, so their pointers stay valid.
            siblings.push_back({std::move(line.text), line.object ? found[*line.object] : nullptr, int(number)});
            open.push_back({&siblings.back(), line.indentation});
        } catch (const Error& error) {
            throw LineError(int(number), error.what());
        }
    }
}

ScenarioTree::ScenarioTree(std::string address, ScenarioEntry root)
    : Address(std::move(address)),
      Root(std::move(root)) {
    std::size_t lines = 0;
    Admit(Root, 0, lines);
}

// The parent itself is not checked, so the root counts neither as a line nor as a level. `lines`
// is shared by the whole recursion and numbers entries across all branches.
void ScenarioTree::Admit(const ScenarioEntry& parent, std::size_t level, std::size_t& lines) {
    for (const ScenarioEntry& entry : parent.Subentries) {
        const std::size_t bytes = sizeof entry + entry.ValueData.size();
        try {
            Limits::Lines.Check(++lines);
            Limits::Indentation.Check(level);
            Limits::CheckLength(entry.ValueData);
            Reservation::Require(bytes);
        } catch (const Error& error) {
            throw LineError(entry.Line, error.what());
        }
        // Comes after the checks, so an entry that fails them is not charged.
        memory.Change(bytes);
        // Stands outside the try, so an error from deeper down keeps its own line and does not get
        // this entry's.
        Admit(entry, level + 1, lines);
    }
}

} // namespace Orvel::ToolKit::Scenario
