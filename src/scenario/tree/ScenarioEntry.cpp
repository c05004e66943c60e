/*
 * Edits the children of an entry by their index and writes a tree as a table. ToText gathers the
 * rows depth first, a parent before its children, and joins them with line feeds; a row is made of
 * the object's cells, the indentation and the escaped text. Edits shift or reallocate the list, so
 * pointers to children must not be kept across them.
 */
#include "scenario/tree/ScenarioEntry.h"

#include "corvane/system/Format.h"
#include "foundation/io/FileUtils.h"
#include "foundation/scene/GameObjectExtensions.h"

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

static auto ChildAt(std::vector<ScenarioEntry>& children, std::size_t index) {
    if (index >= children.size()) throw OutOfRange(Format("the entry has no child {0}", index));
    return children.begin() + long(index);
}

void ScenarioEntry::Duplicate(std::size_t index) {
    const auto child = ChildAt(Subentries, index);
    // The vector's insert allows a source from its own elements, so no copy is needed first, even
    // when the list has to grow.
    Subentries.insert(child + 1, *child);
}

void ScenarioEntry::Remove(std::size_t index) { Subentries.erase(ChildAt(Subentries, index)); }

void ScenarioEntry::MoveUp(std::size_t index) {
    if (index == 0) return;
    const auto child = ChildAt(Subentries, index);
    std::iter_swap(child, child - 1);
}

void ScenarioEntry::MoveDown(std::size_t index) {
    // Moving down is the next child moving up: of three, child 1 trades places with child 2, and
    // child 2 has no next and stays.
    if (index + 1 < Subentries.size()) MoveUp(index + 1);
}

std::string ScenarioEntry::ToText(bool ignoreLevel0) const {
    std::vector<std::string> lines;
    ToText(lines, "", ignoreLevel0);
    std::string text;
    // A row has tabs at least, so `text` is empty only before the first one.
    for (const std::string& line : lines) text.append(text.empty() ? "" : "\n").append(line);
    return text;
}

void ScenarioEntry::ToText(std::vector<std::string>& lines, const std::string& indentation, bool ignoreLevel0) const {
    // At one level, the text "Say" without an object becomes four tabs and "Say": three empty
    // object cells, then one for the level.
    if (!ignoreLevel0) lines.push_back(ObjDataToText() + '\t' + indentation + TableProcssorEscape(ValueData));
    // Leaving out level 0 hands its own indentation to the children, so the table still starts at
    // the left edge.
    for (const ScenarioEntry& child : Subentries)
        child.ToText(lines, ignoreLevel0 ? indentation : indentation + '\t', false);
}

std::string ScenarioEntry::ObjDataToText() const {
    const Object* object = ObjectData.Get();
    // Two tabs part three empty cells, which keeps the columns in line.
    if (!object) return "\t\t";
    std::string type(object->Type() ? object->Type()->name : "Object"), folder, name = object->name;
    if (auto* sceneObject = dynamic_cast<const SceneObject*>(object)) {
        // The number is derived from the object's address, so it tells objects of the same name
        // apart within a run but need not be the same in the next.
        type = Format("SceneObject#{0}", std::hash<const Object*>()(object));
        folder = StripFilename(GetHierarchyPath(*sceneObject), false);
    } else if (auto* component = dynamic_cast<const Component*>(object)) {
        // A component is listed under the name of its owner, and its folder stays empty.
        name = component->Owner().name;
    }
    return type + '\t' + TableProcssorEscape(folder) + '\t' + TableProcssorEscape(name);
}

std::string ScenarioEntry::TableProcssorEscape(std::string_view text) {
    if (text.find_first_of("\"\r\n") == text.npos) return std::string(text);
    std::string quoted = "\"";
    // Quotes are doubled inside the enclosing ones: a"b becomes "a""b".
    for (char letter : text) quoted.append(letter == '"' ? 2 : 1, letter);
    return quoted + '"';
}

std::string ScenarioEntry::StripFilename(std::string_view path, bool normalizeSeparator) {
    return FileUtils::StripFilename(path, normalizeSeparator);
}

} // namespace Orvel::ToolKit::Scenario
