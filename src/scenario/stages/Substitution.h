#pragma once
#include "scenario/stages/VariableSet.h"

namespace Orvel::ToolKit::Scenario {

// How variables get into the text of a line. Each search is paid from the budget; an empty key is never searched for.

/// How often a search counts the text: a long key may nearly fit at every place.
inline std::size_t SearchRounds(std::string_view key) { return 1 + key.size() / 64; }
bool ContainsKey(std::string_view text, std::string_view key, Budget& budget);

/// Replaces one key after the other by its value, so a value is expanded by later keys. Throws when it grows too long.
void SubstituteTexts(std::string& text, const TextMap& variables, Budget& budget);
/// Replaces each key by a blank; `object` becomes that of the last one found.
void SubstituteObjects(std::string& text, const ObjectMap& variables, Corvane::Ref<Corvane::Object>& object,
                       Budget& budget);
/// Replaces each innermost group, such as "(a)" in "((a) b)", by a blank.
void BlankGroups(std::string& text, char open, char close);

} // namespace Orvel::ToolKit::Scenario
