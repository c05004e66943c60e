/*
 * Finds the text for a term in the present language and renews the labels when the answers may
 * have changed. SetTextLanguage picks a table and keeps the tag; ImportCsv adds sources to the
 * same state, which belongs to one world. Localize asks the language's table, then imported texts
 * from the exact tag to wider ones, then English in the same order. Labels come back to it through
 * Translate.
 */
#include "corvane/text/Translation.h"

#include "corvane/assets/Assets.h"
#include "corvane/core/PerWorld.h"
#include "corvane/core/Trim.h"
#include "corvane/platform/Character.h"
#include "corvane/scene/World.h"
#include "corvane/text/Csv.h"
#include "corvane/text/Label.h"

#include <cctype>
#include <set>

namespace Corvane {

namespace {

struct TextLanguage {
    Ref<Translation> table; // none for English
    std::string tag;
    // The latest import comes first, and the first that has a text wins.
    std::vector<Ref<LanguageSource>> sources;
};

/// "pt-BR" becomes "pt", and that becomes empty.
void Widen(std::string& tag) { tag.resize(tag.find('-') == tag.npos ? 0 : tag.rfind('-')); }

Translation* NearestTable(std::string tag) {
    Translation* table = nullptr;
    // For "pt-BR" it tries `texts/pt-BR`, then `texts/pt`. A table that fails to load leaves
    // `table` null, so the search goes on with the wider tag.
    while (!table && !tag.empty()) {
        const std::string address = "texts/" + tag;
        if (Assets::Has(address)) Guarded("SetTextLanguage", [&] { table = &Assets::Get<Translation>(address); });
        Widen(tag);
    }
    return table;
}

const std::string* FindImported(std::string tag, const std::string& term) {
    // Tags are the outer loop, so an older source with the exact language comes before a newer one
    // with only a wider one.
    for (; !tag.empty(); Widen(tag))
        for (const Ref<LanguageSource>& source : PerWorld<TextLanguage>().sources)
            if (auto* text = source ? source->Find(tag, term) : nullptr) return text;
    return nullptr;
}

void TranslateAll() {
    for (Label* label : world->FindAll<Label>(Search::InactiveToo)) label->Translate();
}

// Checks the whole table before ImportCsv stores a cell, so that a refused one changes nothing.
void CheckTable(const std::vector<CsvRow>& rows) {
    if (rows.empty()) throw CsvError(1, "the table is empty");
    const auto& [headLine, head] = rows.front();
    if (head.size() < 2 || head.front() != "Key") throw CsvError(headLine, "it has to be \"Key\" and the languages");
    std::set<std::string> tags, terms;
    for (const std::string& tag : std::span(head).subspan(1))
        if (tag.empty() || Trim(tag) != tag || !tags.insert(tag).second)
            throw CsvError(headLine, "\"" + tag + "\" is no language of its own");
    for (const auto& [line, cells] : std::span(rows).subspan(1)) {
        // Equal lengths let ImportCsv find the language of each cell in the head by the same
        // index.
        if (cells.size() != head.size())
            throw CsvError(line, std::to_string(cells.size()) + " cells in place of " + std::to_string(head.size()));
        if (cells.front().empty()) throw CsvError(line, "the term is missing");
        if (!terms.insert(cells.front()).second) throw CsvError(line, "\"" + cells.front() + "\" is there twice");
    }
}

// The bytes of characters beyond ASCII are left to FirstCharacter, which takes such a character
// whole.
bool IsLatinOrDigit(unsigned char byte) { return byte < 0x80 && std::isalnum(byte); }

/// Of what keeps its order when a text is turned round: a Latin word, a number, or one character.
std::size_t LeadingUnitLength(std::string_view text) {
    // Needs a text that isn't empty.
    if (!IsLatinOrDigit(text.front())) return FirstCharacter(text).bytes;
    return std::size_t(std::ranges::find_if_not(text, IsLatinOrDigit) - text.begin());
}

} // namespace

void LanguageSource::ImportCsv(const std::string& category, std::string_view csv) {
    const std::vector<CsvRow> rows = ReadCsv(csv);
    CheckTable(rows);
    // The category "Menu" makes "Menu/Play" of "Play"; without one the term stays as it is.
    const std::string prefix = category.empty() ? "" : category + "/";
    for (const auto& [line, cells] : std::span(rows).subspan(1))
        for (std::size_t i = 1; i < cells.size(); ++i)
            if (!cells[i].empty()) texts[{rows.front().cells[i], prefix + cells.front()}] = cells[i];

    auto& sources = PerWorld<TextLanguage>().sources;
    // Removed before it is put in front, so a source that imports again is listed once, as the
    // latest.
    std::erase(sources, Ref(this));
    sources.insert(sources.begin(), this);
    TranslateAll();
}

const std::string* LanguageSource::Find(const std::string& tag, const std::string& term) const {
    auto found = texts.find({tag, term});
    return found == texts.end() ? nullptr : &found->second;
}

void SetTextLanguage(std::string tag) {
    const Ref<Translation> table = NearestTable(tag);
    TextLanguage& language = PerWorld<TextLanguage>();
    // Kept even if no table was found, since imported texts are looked up by it.
    language.tag = std::move(tag);
    // Going from "pt-BR" to "pt-PT" may keep the table `texts/pt`, but imported texts can still
    // differ, so any source is reason enough to translate again.
    if (std::exchange(language.table, table) != table || !language.sources.empty()) TranslateAll();
}

std::string Localize(const std::string& term) {
    if (const Ref<Translation> table = PerWorld<TextLanguage>().table)
        if (auto* text = table->texts.Find(term)) return *text;
    // In a world where no language was set the tag is empty, so this finds nothing and the English
    // table is next.
    if (auto* text = FindImported(PerWorld<TextLanguage>().tag, term)) return *text;
    if (auto* text = Assets::Get<Translation>("texts/en").texts.Find(term)) return *text;
    if (auto* text = FindImported("en", term)) return *text;
    Log(LogLevel::Warning, "there is no text for the term \"" + term + "\"");
    return term;
}

bool IsLanguageRightToLeft() {
    const Ref<Translation> table = PerWorld<TextLanguage>().table;
    return table && table->isRightToLeft;
}

std::string LocalizeInDrawingOrder(const std::string& term) {
    const std::string text = Localize(term);
    if (!IsLanguageRightToLeft()) return text;
    std::string turned;
    // Puts each unit before those already taken. Two Hebrew letters, a blank and "12" become "12",
    // the blank and the letters swapped, while the digits keep their order.
    for (std::string_view rest = text; !rest.empty();) {
        const std::size_t length = LeadingUnitLength(rest);
        turned.insert(0, rest.substr(0, length));
        rest.remove_prefix(length);
    }
    return turned;
}

} // namespace Corvane
