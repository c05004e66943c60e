#include "corvane/core/JsonText.h"

#include "corvane/core/ValueTypes.h"

#include <map>
#include <nlohmann/json.hpp>

namespace Corvane {

template struct ValueTypeOf<bool>;
template struct ValueTypeOf<int>;
template struct ValueTypeOf<float>;
template struct ValueTypeOf<double>;
template struct ValueTypeOf<std::string>;

namespace {

/// Puts together what the library's parser finds. Its own way to do so looks through a whole map for each new key and,
/// when it watches the depth, through a whole list for each new item: minutes for a download of a few megabytes.
class JsonBuilder final : public Json::json_sax_t {
public:
    Json Result() { return std::move(values.front()); }

    bool null() override { return Add(nullptr); }
    bool boolean(bool value) override { return Add(value); }
    bool number_integer(number_integer_t value) override { return Add(value); }
    bool number_unsigned(number_unsigned_t value) override { return Add(value); }
    bool number_float(number_float_t value, const string_t&) override { return Add(value); }
    bool string(string_t& value) override { return Add(value); }
    bool binary(binary_t&) override { throw NotSupported("a text has no binary values"); }
    bool key(string_t& name) override { return Add(name); }
    bool parse_error(std::size_t, const std::string&, const Json::exception& error) override {
        throw Error(error.what());
    }

    bool start_array(std::size_t) override { return Open(); }
    bool end_array() override {
        const std::span<Json> items = Inside();
        return Close(Json::array_t(std::move_iterator(items.begin()), std::move_iterator(items.end())));
    }

    bool start_object(std::size_t) override { return Open(); }
    /// A key that comes again keeps its place and gets the later value.
    bool end_object() override {
        const std::span<Json> keysAndValues = Inside();
        Json::object_t map;
        map.reserve(keysAndValues.size() / 2);
        std::map<std::string_view, Json*> known;
        for (std::size_t i = 0; i < keysAndValues.size(); i += 2) {
            const std::string& name = keysAndValues[i].get_ref<const std::string&>();
            Json*& value = known[name];
            if (!value) value = &map.emplace_back(name, nullptr).second;
            *value = std::move(keysAndValues[i + 1]);
        }
        return Close(std::move(map));
    }

private:
    static constexpr std::size_t Deepest = 64; // lists and maps around a value

    void CheckDepth() const {
        if (starts.size() > Deepest) throw Error("the text is nested too deep");
    }
    bool Add(Json value) {
        CheckDepth();
        values.push_back(std::move(value));
        return true;
    }
    bool Open() {
        CheckDepth();
        starts.push_back(values.size());
        return true;
    }
    std::span<Json> Inside() { return std::span(values).subspan(starts.back()); }
    bool Close(Json whole) {
        values.resize(starts.back());
        starts.pop_back();
        return Add(std::move(whole));
    }

    std::vector<Json> values;        // of all lists and maps that are open
    std::vector<std::size_t> starts; // where those of each begin
};

} // namespace

Json ParseJson(const std::string& text) {
    JsonBuilder builder;
    Json::sax_parse(text, &builder);
    return builder.Result();
}

void Detail::ReadText(const TypeInfo& type, void* record, const std::string& text, TextComparison memberNames) {
    DataReader refuseReferences(memberNames);
    if (Json json = ParseJson(text); !json.is_null()) ReadFields(type, record, json, refuseReferences);
}
void Detail::ReadText(const ValueType& type, void* value, const std::string& text, TextComparison memberNames) {
    DataReader refuseReferences(memberNames);
    type.read(value, ParseJson(text), refuseReferences);
}

/// One broken text mustn't keep back the rest.
static std::string Text(const Json& json, JsonForm form) {
    return json.dump(form == JsonForm::Indented ? 4 : -1, ' ', false, Json::error_handler_t::replace);
}
std::string ToJson(const TypeInfo& type, const void* record, JsonForm form) {
    Json json;
    WriteFields(type, record, json);
    return Text(json, form);
}
std::string ToJson(const ValueType& type, const void* value, JsonForm form) {
    Json json;
    type.write(value, json);
    return Text(json, form);
}

} // namespace Corvane
