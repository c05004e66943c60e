#include "storage/helpers/JsonHelper.h"

#include "storage/Debug.h"

#include <regex>

namespace Orvel::ToolKit::Storage::JsonHelper::Detail {

void LogArrayFailure(std::string_view type, const std::exception& error) {
    Debug::Log("Failed to parse json array of type:", type, " Exception message: ", error.what());
}

std::string WithoutSystemProperties(const std::string& json) {
    static const std::regex property(R"re("(id":""|(createdAt|updatedAt)":"[0-9TZ:.-]*"|version":"[A-Z0-9=]*")re"
                                     R"re(|deleted":(true|false)|ROW_NUMBER":"[0-9]*"),)re",
                                     std::regex::icase);
    return std::regex_replace(json, property, "");
}

} // namespace Orvel::ToolKit::Storage::JsonHelper::Detail
