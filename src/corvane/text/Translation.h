#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/core/OrderedMap.h"

#include <map>

namespace Corvane {

/// The texts of one language by their terms, as in `assets/texts/en.json`.
struct Translation final : Asset {
    FIELDS(Translation, texts, isRightToLeft)
    OrderedMap<std::string, std::string> texts;
    bool isRightToLeft = false; // how the language is read
};

/// Texts that come while the program runs. They count as long as this stays loaded, but never in place of what a
/// table in `texts/` has for the same language.
class LanguageSource final : public Asset {
    FIELDS(LanguageSource)
public:
    /// Adds a table with a row for each term and a column for each language, and translates all labels again:
    ///
    ///     Key,en,pt-BR
    ///     Greeting,"Hello, cook!",Olá!
    ///
    /// Its terms are "CATEGORY/Greeting" and so on. An empty cell gives no text; the others replace those of earlier
    /// tables. Throws an Error that begins with the number of the first wrong line, and then nothing of it counts.
    void ImportCsv(const std::string& category, std::string_view csv);

    /// The text of a term in exactly this language, or null.
    const std::string* Find(const std::string& tag, const std::string& term) const;

private:
    std::map<std::pair<std::string, std::string>, std::string> texts; // by tag and term
};

/// Translates all labels, and all that is localized from now on, by the table in `texts/` that is nearest to a language
/// tag: "pt-BR", else "pt", else "en". One that can't be read is logged and passed over. Each world begins in English.
void SetTextLanguage(std::string tag);

/// The text of a term, in English if the language has none. One without any is logged, and stands for itself.
std::string Localize(const std::string& term);

/// Whether the table of the present language says that it is read from right to left.
bool IsLanguageRightToLeft();
/// Labels draw from left to right. This is the text of a term as they have to get it in such a language, too: turned
/// round, but for numbers and Latin words. It serves for one line.
std::string LocalizeInDrawingOrder(const std::string& term);

} // namespace Corvane
