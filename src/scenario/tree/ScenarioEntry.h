#pragma once
#include "corvane/core/Fields.h"

#include <optional>

namespace Orvel::ToolKit::Scenario {

/// A line of a script with those that are indented under it. A copy is one of the whole tree.
struct ScenarioEntry {
    FIELDS(ScenarioEntry, ValueData, ObjectData, Line, ShowSubentries, Subentries)

    std::string ValueData{};                    // without indentation and meta elements
    Corvane::Ref<Corvane::Object> ObjectData{}; // running the line may replace it
    std::optional<int> Line = 0;
    bool ShowSubentries = false; // in the editor
    std::vector<ScenarioEntry> Subentries{};

    std::size_t SubentriesCount() const { return Subentries.size(); }
    void Add(std::string text) { Subentries.push_back({.ValueData = std::move(text)}); }
    void Add(Corvane::Ref<Corvane::Object> object) { Subentries.push_back({.ObjectData = object}); }
    // These throw for a child that isn't there; at the ends of the list nothing moves.
    void Duplicate(std::size_t index);
    void Remove(std::size_t index);
    void MoveUp(std::size_t index);
    void MoveDown(std::size_t index);

    /// A table with tabs between its cells: three for the object, an empty one for each level, and the text.
    std::string ToText(bool ignoreLevel0) const;
    void ToText(std::vector<std::string>& lines, const std::string& indentation, bool ignoreLevel0) const;
    /// The object's class, folder and name.
    std::string ObjDataToText() const;
    static std::string TableProcssorEscape(std::string_view text);
    /// The folder of a path, with its closing "/"; empty when it has none.
    static std::string StripFilename(std::string_view path, bool normalizeSeparator);
};

} // namespace Orvel::ToolKit::Scenario
