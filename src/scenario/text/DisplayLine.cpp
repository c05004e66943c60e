/*
 * Answers questions about a displayed line from its height and its elements.
 */
#include "scenario/text/DisplayLine.h"

#include "scenario/text/StringExtensions.h"
#include "scenario/text/TextWithFields.h"

#include <cmath>
#include <ranges>

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

bool DisplayElement::IsMeta() const { return TextWithFields::IsMeta(Text); }

bool DisplayLine::IsFolded() const { return Rect.height < 1 || !std::isfinite(Rect.height); }

std::string DisplayLine::IndentationText() const {
    std::string text;
    // The clamp matters because `take` must not be given a negative count; one above the number of
    // elements yields them all.
    for (const DisplayElement& element : Elements | std::views::take(std::max(Indentation, 0))) text += element.Text;
    return text;
}

bool DisplayLine::IsComment() const {
    // The first element that is neither empty nor a tab decides alone.
    for (const DisplayElement& element : Elements)
        if (!element.Text.empty() && element.Text != "\t") return IsScenarioComment(element.Text);
    return false;
}

} // namespace Orvel::ToolKit::Scenario
