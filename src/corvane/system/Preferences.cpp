#include "corvane/system/Preferences.h"

#include "corvane/core/JsonText.h"
#include "corvane/core/Log.h"
#include "corvane/core/ValueTypes.h"
#include "corvane/platform/Files.h"

#include <map>
#include <variant>

namespace Corvane::Preferences {

namespace {

using Preference = std::variant<int, float, std::string>;
using Values = std::map<std::string, Preference, std::less<>>;

Values values;
std::filesystem::path file; // empty: they are only in memory
bool hasChanged = false;

template<class T> T Find(std::string_view name, const T& otherwise) {
    auto found = values.find(name);
    const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : otherwise;
}

void Store(std::string_view name, Preference value) {
    auto [place, isNew] = values.try_emplace(std::string(name));
    if (!isNew && place->second == value) return;
    place->second = std::move(value);
    hasChanged = true;
}

template<class T> Preference ReadAs(const Json& from) {
    DataReader refuseReferences;
    T value{};
    Value<T>::Read(value, from, refuseReferences);
    return value;
}

Values Read(const std::string& text) {
    Json json = ParseJson(text);
    if (!json.is_object()) throw Error("no preferences");
    Values read;
    for (const auto& [name, value] : json.items()) {
        if (value.is_null()) continue; // it was infinite, or no number
        read[name] = value.is_number_integer() ? ReadAs<int>(value)
                     : value.is_number()       ? ReadAs<float>(value)
                                               : ReadAs<std::string>(value);
    }
    return read;
}

std::string Write() {
    Json json = Json::object();
    for (const auto& [name, value] : values)
        std::visit([&]<class T>(const T& each) { Value<T>::Write(each, json[name]); }, value);
    return json.dump(4, ' ', false, Json::error_handler_t::replace); // one broken text mustn't keep back the rest
}

void PutAside(const std::string& why) {
    std::filesystem::path aside = file;
    aside += ".damaged";
    Log(LogLevel::Error, "damaged preferences are put aside as " + aside.string() + ": " + why);
    Guarded("preferences", [&] { std::filesystem::rename(file, aside); });
}

} // namespace

void Open(const std::filesystem::path& folder) {
    Close();
    file = folder / "preferences.json";
    if (!std::filesystem::exists(file)) return;
    try {
        values = Read(ReadFile(file));
    } catch (const std::exception& error) {
        PutAside(error.what());
    }
}

int Get(std::string_view name, int otherwise) { return Find(name, otherwise); }
float Get(std::string_view name, float otherwise) { return Find(name, otherwise); }
std::string Get(std::string_view name, const std::string& otherwise) { return Find(name, otherwise); }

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
    hasChanged |= !values.empty();
    values.clear();
}

void Flush() {
    if (!std::exchange(hasChanged, false) || file.empty()) return;
    Guarded("preferences", [] { WriteFileAtomically(file, Write()); });
}

void Close() {
    Flush();
    values.clear();
    file.clear();
}

} // namespace Corvane::Preferences
