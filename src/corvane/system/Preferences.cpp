/*
 * Holds the preferences in a sorted map and writes that whole map as one JSON object. Open has the
 * file read through Read, which cuts the text into pairs and keeps what it can't use as raw text.
 * The setters and deleters touch only the map and raise hasChanged; Flush turns that flag into one
 * save. Close has to flush before it clears the map, and Open begins with Close, so one folder's
 * values never mix with another's.
 */
#include "corvane/system/Preferences.h"

#include "corvane/core/JsonText.h"
#include "corvane/core/Log.h"
#include "corvane/core/Trim.h"
#include "corvane/system/StoredFile.h"

#include <algorithm>
#include <cctype>
#include <map>
#include <set>
#include <variant>

namespace Corvane::Preferences {

namespace {

/// What stood in the file and is of none of our kinds, letter for letter.
struct OddValue {
    std::string text;
    bool operator==(const OddValue&) const = default;
};
using Preference = std::variant<int, float, std::string, OddValue>;
using Values = std::map<std::string, Preference, std::less<>>;

Values values;
// Names already warned about, so that a getter called in every frame logs once until Close.
std::set<std::string> warnedOf;
std::optional<StoredFile> file; // none: they are only in memory
bool hasChanged = false;

template<class T> T Find(std::string_view name, const T& otherwise) {
    auto found = values.find(name);
    if (found == values.end()) return otherwise;
    // Kinds are not converted: after Set("a", 2), asking for "a" with 0.5f gives 0.5f.
    if (const T* value = std::get_if<T>(&found->second)) return *value;
    if (!warnedOf.contains(found->first)) {
        warnedOf.insert(found->first);
        Log(LogLevel::Warning, "the preference " + found->first + " is of another kind, and counts as not stored");
    }
    return otherwise;
}

void Store(std::string_view name, Preference value) {
    auto [place, isNew] = values.try_emplace(std::string(name));
    // A new entry begins as the int 0, so without isNew a first Set to 0 would look unchanged and
    // never be saved.
    if (!isNew && place->second == value) return;
    place->second = std::move(value);
    hasChanged = true;
}

/// Cuts a piece of JSON at each such mark that is in no text and in no brackets.
std::vector<std::string> Split(std::string_view json, char mark) {
    std::vector<std::string> pieces;
    std::size_t begin = 0;
    int depth = 0;
    bool isInText = false;
    // Stops once a closing bracket has no partner, so that in "}{" the later one can't bring the
    // depth back to 0.
    for (std::size_t i = 0; i < json.size() && depth >= 0; ++i) {
        const char letter = json[i];
        if (letter == '"') isInText = !isInText;
        // Skips the escaped letter, so that \" doesn't end the text.
        if (isInText && letter == '\\') ++i;
        if (isInText) continue;
        if (letter == '[' || letter == '{') ++depth;
        if (letter == ']' || letter == '}') --depth;
        if (letter != mark || depth != 0) continue;
        pieces.emplace_back(Trim(json.substr(begin, i - begin)));
        begin = i + 1;
    }
    if (isInText || depth != 0) throw Error("quotes or brackets don't match");
    pieces.emplace_back(Trim(json.substr(begin)));
    return pieces;
}

Preference ReadValue(const std::string& text) {
    try {
        // Quotes are tested first, since a text may hold dots and e's too. Then 3 is read as an
        // int and 3.5 or 3e2 as a float; what the reader refuses, and null, stays as OddValue.
        if (text.starts_with('"')) return FromJson<std::string>(text);
        if (text.find_first_of(".eE") != text.npos) return FromJson<float>(text);
        if (text != "null") return FromJson<int>(text);
    } catch (const Error&) {
    }
    return OddValue{text};
}

/// Value by value, since a reader of JSON gives up the whole text for one 1e999 or False.
Values Read(std::string_view text) {
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3); // some editors begin with this mark
    text = Trim(text);
    const bool hasHoles = text.find('\0') != text.npos; // as a power cut leaves them
    if (!text.starts_with('{') || !text.ends_with('}') || hasHoles) throw Error("these are no whole preferences");
    // Filled apart from the shared map, so that a throw halfway leaves that one untouched.
    Values read;
    std::string name, value;
    for (const std::string& piece : Split(text.substr(1, text.size() - 2), ',')) {
        // Split gives one empty piece for {} and for a comma at the end.
        if (piece.empty()) continue;
        // No name begins with a digit, so this is the rest of the value before it: 1,5 came as "1"
        // and "5", and is joined again under the same name.
        if (!read.empty() && std::isdigit(static_cast<unsigned char>(piece[0]))) { // as in 1,5
            read[name] = OddValue{value += "," + piece};
            continue;
        }
        const std::vector<std::string> sides = Split(piece, ':');
        if (sides.size() != 2) throw Error("names and values don't come in pairs");
        name = FromJson<std::string>(sides[0]);
        // The raw text stays in `value` in case the next piece continues it.
        read[name] = ReadValue(value = sides[1]);
    }
    return read;
}

std::string WriteValue(const OddValue& value) { return value.text; }
std::string WriteValue(const auto& value) { return ToJson(value); }

std::string Write() {
    std::string members;
    for (const auto& [name, value] : values) {
        members += members.empty() ? "\n    " : ",\n    ";
        members += ToJson(name) + ": " + std::visit([](const auto& each) { return WriteValue(each); }, value);
    }
    return "{" + members + "\n}\n";
}

} // namespace

void Open(const std::filesystem::path& folder) {
    Close();
    file.emplace(folder / "preferences.json", [](const std::string& text) { values = Read(text); });
}

int Get(std::string_view name, int otherwise) { return Find(name, otherwise); }
float Get(std::string_view name, float otherwise) { return Find(name, otherwise); }
std::string Get(std::string_view name, const std::string& otherwise) { return Find(name, otherwise); }
// The upper bound leaves 1,147,483,647 to add before an int overflows.
int GetCount(std::string_view name) { return std::clamp(Get(name, 0), 0, 1'000'000'000); }

void Set(std::string_view name, int value) { Store(name, value); }
void Set(std::string_view name, float value) { Store(name, value); }
void Set(std::string_view name, std::string value) { Store(name, std::move(value)); }

bool Has(std::string_view name) { return values.contains(name); }
void Delete(std::string_view name) {
    auto found = values.find(name);
    if (found == values.end()) return;
    values.erase(found);
    hasChanged = true;
}
void DeleteAll() {
    // Keeps a flag that is already up: after the last value was deleted the map is empty, yet the
    // file still has it.
    hasChanged |= !values.empty();
    values.clear();
}

void Flush() {
    // A failed write needs no flag here, since StoredFile keeps the bytes and tries again.
    if (std::exchange(hasChanged, false) && file) file->Save(Write());
}

void Close() {
    Flush();
    values.clear();
    warnedOf.clear();
    file.reset();
}

} // namespace Corvane::Preferences
