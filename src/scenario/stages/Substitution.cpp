/*
 * Puts the values of variables into the text of a line and blanks groups in it, with searches that
 * are paid for before they run.
 */
#include "scenario/stages/Substitution.h"

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

bool ContainsKey(std::string_view text, std::string_view key, Budget& budget) {
    // Paid even when nothing is found: a text of 100 bytes and a key of 128 cost 1 + 100 * 3 =
    // 301.
    budget.Spend(1 + text.size() * SearchRounds(key));
    return !key.empty() && text.find(key) != text.npos;
}

static bool ReplaceAll(std::string& text, std::string_view key, std::string_view value, Budget& budget) {
    if (!ContainsKey(text, key, budget)) return false;
    std::string result;
    std::size_t from = 0;
    // The search goes on in the old text, behind the key, so a value that contains its own key
    // isn't expanded again and the loop ends.
    for (std::size_t at; (at = text.find(key, from)) != text.npos; from = at + key.size()) {
        budget.Spend(Budget::Word + value.size());
        result.append(text, from, at - from).append(value);
        Limits::Length.Check(result.size() / 4); // no character has more bytes
    }
    Limits::CheckLength(result.append(text, from));
    text = std::move(result);
    return true;
}

void SubstituteTexts(std::string& text, const TextMap& variables, Budget& budget) {
    for (const auto& [key, value] : variables) ReplaceAll(text, key, value, budget);
}

void SubstituteObjects(std::string& text, const ObjectMap& variables, Ref<Object>& object, Budget& budget) {
    for (const auto& [key, value] : variables)
        if (ReplaceAll(text, key, " ", budget)) object = value;
}

void BlankGroups(std::string& text, char open, char close) {
    std::size_t kept = 0, group = text.npos;
    // Writes in place, as `kept` never gets ahead of the reading. In "((a) b)" the inner group
    // starts at 1, so its ")" sets `kept` back to 1 and puts the blank there; the outer ")" then
    // finds no open group and stays.
    for (char letter : text) {
        if (letter == open) group = kept;
        if (letter == close && group != text.npos) {
            kept = std::exchange(group, text.npos);
            letter = ' ';
        }
        text[kept++] = letter;
    }
    text.resize(kept);
}

} // namespace Orvel::ToolKit::Scenario
