#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/core/OrderedMap.h"

namespace Corvane {

/// The texts of one language by their terms, as in `assets/texts/en.json`.
struct Translation final : Asset {
    FIELDS(Translation, texts)
    OrderedMap<std::string, std::string> texts;
};

/// Translates all labels, and all that is localized from now on, by the table in `texts/` that is nearest to a language
/// tag: "pt-BR", else "pt", else "en". One that can't be read is logged and passed over. Each world begins in English.
void SetTextLanguage(std::string tag);

/// The text of a term, in English if the language has none. One without any is logged, and stands for itself.
std::string Localize(const std::string& term);

} // namespace Corvane
