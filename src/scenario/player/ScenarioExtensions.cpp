/*
 * Finds the objects that a script's raw lines name, by searching their text instead of running
 * them. ObjectsOfCommand picks the lines and ObjectOfLine turns each into an object, and the
 * templates in the header cast and sift the result.
 */
#include "scenario/player/ScenarioExtensions.h"

#include "foundation/text/StringExtensions.h"
#include "scenario/text/StringExtensions.h"

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

Object* Detail::ObjectOfLine(const ScenarioPlayer& player, std::string_view line) {
    constexpr std::string_view tag = "object=";
    const std::size_t begin = line.find(tag), end = line.find(TextWithFields::MetaEnd);
    if (!player.SourceCode || begin == line.npos || end == line.npos || end < begin) return nullptr;
    const SerializableObjectArray& objects = player.SourceCode->Objects;
    // The index is the text between the tag and the end mark; one that can't be read gives null.
    const auto index = objects.IndexFrom(line.substr(0, end).substr(begin + tag.size()));
    return index ? objects.Get(*index, &player.Owner()) : nullptr;
}

std::vector<Object*> Detail::ObjectsOfCommand(const ScenarioPlayer& player, std::string_view command) {
    if (!player.SourceCode) return {};
    std::vector<Object*> objects;
    bool counts = false;
    for (const std::string& line : player.SourceCode->Lines) {
        // A line that begins with an object counts only if the line before it counted, so any
        // other line ends the run.
        counts = (counts && TrimBlanks(line).starts_with("\3&object")) ||
                 (Contains(line, std::string(command) + ' ') && Contains(line, "object"));
        if (counts) objects.push_back(ObjectOfLine(player, line));
    }
    return objects;
}

} // namespace Orvel::ToolKit::Scenario
