#include "corvane/core/JsonText.h"

#include "corvane/core/ValueTypes.h"

namespace Corvane {

template struct ValueTypeOf<bool>;
template struct ValueTypeOf<int>;
template struct ValueTypeOf<std::string>;

/// What the JSON library throws comes out as an error of the engine.
template<class Call> static auto Translated(Call call) {
    try {
        return call();
    } catch (const Json::exception& error) {
        throw Error(error.what());
    }
}

Json ParseJson(const std::string& text) {
    constexpr int deepest = 64;
    return Translated([&] {
        return Json::parse(text, [](int depth, Json::parse_event_t, Json&) {
            if (depth > deepest) throw Error("the text is nested too deep");
            return true;
        });
    });
}

void Detail::ReadText(const TypeInfo& type, void* record, const std::string& text) {
    DataReader refuseReferences;
    ReadFields(type, record, ParseJson(text), refuseReferences);
}
void Detail::ReadText(const ValueType& type, void* value, const std::string& text) {
    DataReader refuseReferences;
    Translated([&] { type.read(value, ParseJson(text), refuseReferences); });
}

/// One broken text mustn't keep back the rest.
static std::string Text(const Json& json, JsonForm form) {
    return json.dump(form == JsonForm::Indented ? 4 : -1, ' ', false, Json::error_handler_t::replace);
}
std::string ToJson(const TypeInfo& type, const void* record, JsonForm form) {
    Json json = Json::object();
    WriteFields(type, record, json);
    return Text(json, form);
}
std::string ToJson(const ValueType& type, const void* value) {
    Json json;
    type.write(value, json);
    return Text(json, JsonForm::Compact);
}

} // namespace Corvane
