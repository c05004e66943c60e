/*
 * Cuts script lines into elements and takes meta elements apart. TakeElement also moves the
 * caller's view past what it returns, so calling it until the view is empty walks the line;
 * ParseElements does so over a line that it owns.
 */
#include "scenario/text/TextWithFields.h"

#include "corvane/platform/Character.h"

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

Sequence<std::string> TextWithFields::ParseElements(std::string line) {
    return Sequence<std::string>([line = std::move(line)]() -> Walk<std::string> {
        for (std::string_view rest = line; !rest.empty();) co_yield std::string(TakeElement(rest));
    });
}

std::string_view TextWithFields::TakeElement(std::string_view& line) {
    std::size_t end = FirstCharacter(line).bytes;
    if (line.starts_with(MetaStart)) {
        // Looking only as far as the next start keeps an unclosed one from swallowing the meta
        // element after it; it stays a single character.
        const std::size_t metaEnd = line.substr(0, line.find(MetaStart, 1)).rfind(MetaEnd);
        if (metaEnd != line.npos) end = metaEnd + 1;
    }
    for (Character next; (next = FirstCharacter(line.substr(end))).isMark;) end += next.bytes;
    return std::exchange(line, line.substr(end)).substr(0, end);
}

std::optional<std::string> TextWithFields::TagAndData(std::string& text) {
    const std::size_t equals = text.find('=', 1);
    if (equals == text.npos) return std::nullopt;
    // With "#fold=1" between the two marks, the tag is "#fold=" and "1" is left once the closing
    // mark is popped.
    std::string tag = text.substr(1, equals);
    text.erase(0, equals + 1);
    if (!text.empty()) text.pop_back();
    return tag;
}

std::optional<std::string> TextWithFields::GetMetaData(std::string text) {
    return TagAndData(text) ? std::optional(std::move(text)) : std::nullopt;
}

} // namespace Orvel::ToolKit::Scenario
