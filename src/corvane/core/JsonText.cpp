#include "corvane/core/JsonText.h"

#include "corvane/core/DataReader.h"

#include <nlohmann/json.hpp>

namespace Corvane {

Json ParseJson(const std::string& text) {
    constexpr int deepest = 64;
    return Json::parse(text, [](int depth, Json::parse_event_t, Json&) {
        if (depth > deepest) throw Error("the text is nested too deep");
        return true;
    });
}

void Detail::ReadText(const TypeInfo& type, void* record, const std::string& text) {
    DataReader refuseReferences;
    ReadFields(type, record, ParseJson(text), refuseReferences);
}

std::string ToJson(const TypeInfo& type, const void* record, JsonForm form) {
    Json json = Json::object();
    WriteFields(type, record, json);
    return json.dump(form == JsonForm::Indented ? 4 : -1);
}

} // namespace Corvane
