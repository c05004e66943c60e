#include "corvane/core/JsonText.h"

#include "corvane/core/ValueTypes.h"

#include <nlohmann/json.hpp>

namespace Corvane {

template struct ValueTypeOf<bool>;
template struct ValueTypeOf<int>;
template struct ValueTypeOf<float>;
template struct ValueTypeOf<double>;
template struct ValueTypeOf<std::string>;

Json ParseJson(const std::string& text) {
    constexpr int deepest = 64;
    try {
        return Json::parse(text, [](int depth, Json::parse_event_t, Json&) {
            if (depth > deepest) throw Error("the text is nested too deep");
            return true;
        });
    } catch (const Json::exception& error) {
        throw Error(error.what());
    }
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
